using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    /// <summary>Makes what the theme's kind of machine needs, the controls among it.</summary>
    public void SetupForTheme()
    {
    }

    public void SlotMachineIsEntered()
    {
    }

    /// <summary>The machine is being left.</summary>
    public void BeforeDisable() => OnBeforeDisable.Raise();
}
