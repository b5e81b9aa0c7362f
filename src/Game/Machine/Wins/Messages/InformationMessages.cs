using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Says on the machine's message line what happens: a greeting, a tip, what each win pays.</summary>
public partial class InformationMessages : Component
{
    public static InformationMessages? instance;

    public void ShowOutOfCoins()
    {
    }

    /// <summary>Describes a win.</summary>
    public void ShowPayline(PaylineResult win)
    {
    }

    protected override void OnCreated() => instance = this;
}
