using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The central object of a run: shared models, random generators, saves, keys, and the gate that opens the game once
/// all that it needs is there.
/// </summary>
public partial class Brain : Component
{
    public static Brain instance = null!;

    /// <summary>Set once the first frame's preparations are done.</summary>
    public static bool _loaded;

    /// <summary>A scene of its own tries something out; the screen is not measured.</summary>
    public bool _fakeBrain;

    protected override void OnCreated()
    {
        instance = this;
        _rnd = new MersenneTwister(Dice.Shared.Next());
        Time.MaxDelta = PHYSICS_MAXDELTA_DISABLED;
        Time.FixedStep = PHYSICS_TIMESTEP_DISABLED;
    }

    protected override void OnStart()
    {
        if (!_fakeBrain) GetScreenSize();
        _loaded = true;
    }

    protected override void OnUpdate()
    {
        HandleKeys();
        Autosave();
        WatchMemory();
    }
}
