using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A rule of one theme that its text can't express. It hooks into the model's steps of a spin.</summary>
public abstract class CustomMechanics : Component
{
    /// <summary>Notes of the theme's designers.</summary>
    public string devNotes = "";

    /// <summary>Mechanics act in ascending order.</summary>
    public int executionOrder;

    /// <summary>
    /// The machine's model, whose <see cref="SlotMachineModel._evaluation"/> says whether a board counts.
    /// </summary>
    protected SlotMachineModel _model { get; private set; } = null!;

    /// <summary>
    /// The player gets to see the board at hand, as always outside a spin. For no other may a rule change what its
    /// views read.
    /// </summary>
    protected bool IsSeen => _model._evaluation is BoardEvaluation.Played or BoardEvaluation.None;

    /// <summary>Hands the mechanic its model and lets it hook in.</summary>
    public void Init(SlotMachineModel model)
    {
        _model = model;
        Init();
    }

    /// <summary>Subscribes to the model's events. Random numbers can't be drawn yet.</summary>
    protected virtual void Init()
    {
    }

    /// <summary>Runs when every mechanic has had its <see cref="Init()"/>.</summary>
    public virtual void LateInit()
    {
    }

    /// <summary>Leaves the model's events and clears what the mechanic set in the model.</summary>
    public virtual void Unload()
    {
    }

    /// <summary>What the message line says of the mechanic's reward.</summary>
    public virtual string RewardLiteral() => "";

    /// <summary>The names of what a player can pick for this rule, so that each can be measured.</summary>
    public virtual string[] Choices => [];

    /// <summary>
    /// Does after a spin without a screen what the rule's views and the player would do, and tells the coins that this
    /// brings.
    /// </summary>
    /// <param name="choice">The player's pick among <see cref="Choices"/>.</param>
    public virtual double PlayAlone(int choice) => 0;
}
