using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The machine on the screen.</summary>
public partial class SlotMachine : Component
{
    public static SlotMachine? instance;

    /// <summary>The theme that is being played.</summary>
    public SlotMachineThemeConfig? _themeConfig { get; set; }
}
