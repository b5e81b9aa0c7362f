using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The player's buttons only ask UiManager, which knows whether now is the time.
public partial class LobbyTopBar
{
    /// <summary>Goes one step back.</summary>
    [Bindable]
    public void BackButtonPressed() => UiManager.instance.OrNull()?.BackButtonPressed();

    /// <summary>Opens the coin store.</summary>
    [Bindable]
    public void AddCreditsButton() =>
        UiManager.instance.OrNull()?.AddCreditsButton(_addCreditsButton, fromOutOfCoins: false);

    /// <summary>Opens the options.</summary>
    [Bindable]
    public void OptionsButtonPressed() => UiManager.instance.OrNull()?.OptionsButtonPressed();

    /// <summary>Opens the side menu.</summary>
    [Bindable]
    public void SidebarButtonPressed() => UiManager.instance.OrNull()?.SidebarButtonPressed();

    /// <summary>Asks whether to quit.</summary>
    [Bindable]
    public void QuitButtonPressed() => UiManager.instance.OrNull()?.QuitButtonPressed();

    /// <summary>Opens the paytable, out of its button.</summary>
    [Bindable]
    public void ShowPaytable()
    {
        FullScreenWindow._sExpandFromPosition = _paytableButton;
        UiManager.instance.OrNull()?.ShowPaytable(PaytablePage.Layout.None, numPageSkips: 0, themeStart: false);
    }

    /// <summary>Opens the VIP ladder, out of the screen's middle.</summary>
    [Bindable]
    public void ShowVIPMainWindow() =>
        UiManager.instance.OrNull()?.ShowVIPMainWindow(fromPos: null, TransitionType.scale);

    /// <summary>Opens the VIP ladder, out of the given button.</summary>
    [Bindable]
    public void VipButtonPressed(Node button) =>
        UiManager.instance.OrNull()?.ShowVIPMainWindow(button, TransitionType.scale);

    /// <summary>For developers: asks for the tournaments at once.</summary>
    [Bindable]
    public void DebugTournamentButtonPressed() =>
        TournamentDataManager.instance.OrNull()?.LoadTournaments(resetFirstLoad: false);
}
