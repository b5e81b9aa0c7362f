using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The machine on the screen.</summary>
public partial class SlotMachine : Component
{
    public static SlotMachine? instance;

    public SlotMachineModel? _model;

    /// <summary>Raised when the bet was set to the highest that the player can pay.</summary>
    public Action? OnMaxBet;

    /// <summary>The theme that is being played.</summary>
    public SlotMachineThemeConfig? _themeConfig { get; set; }

    /// <summary>Runs delayed calls that end with the machine.</summary>
    public CallAfterDelayObj? _callAfterDelay;

    public string? _themeId => _themeConfig?._id;

    protected override void OnCreated() => instance = this;

    public bool IsSpinningOrEndOfSpin => false;

    /// <summary>Sends what was counted so far.</summary>
    public void GoToBackground()
    {
    }

    /// <summary>Keeps the chosen bet for the next visit.</summary>
    public void SaveData()
    {
    }
}
