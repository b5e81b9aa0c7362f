using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    private SpriteButtonWrapper[] _uiButtons = [];

    /// <summary>Switches every button of the top and bottom bars.</summary>
    public void SetUiButtonStatus(bool status)
    {
        foreach (var button in _uiButtons)
            if (button.Exists())
                button.Enabled = status;
    }

    /// <summary>The bars take clicks; false when they have no button.</summary>
    public bool GetUiButtonStatus() => Array.Find(_uiButtons, button => button.Exists())?.Enabled == true;

    /// <summary>Switches the bars and the machine's controls on unless a window or the way to the lobby is in between.</summary>
    public void SetUiButtonsToProperStatus()
    {
        if (_isReturning)
            return;
        var free = UILobby.instance is { _loaded: true } && _currentFullScreenWindow == null;
        SetUiButtonStatus(free);
        if (IsMachineOn)
            SetSlotMachineButtonStatus(free, true);
    }

    /// <summary>A window shows or has the focus again.</summary>
    public void UpdateUIButtonStatusToWindow(iWindow window) => SetUiButtonStatus(false);

    /// <summary>False lifts the top bar above the backdrop.</summary>
    public void SetTopBarCanGreyOut(bool status) => LobbyTopBar.instance.OrNull()?.MoveAboveBlack(!status, true);
}
