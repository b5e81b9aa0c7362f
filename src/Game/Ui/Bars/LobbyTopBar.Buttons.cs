using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Each button only asks the frame, which knows whether now is the time.
public partial class LobbyTopBar
{
    [Bindable]
    public void BackButtonPressed() => UiManager.instance.OrNull()?.BackButtonPressed();

    [Bindable]
    public void AddCreditsButton() => UiManager.instance.OrNull()?.AddCreditsButton(_addCreditsButton, false);

    [Bindable]
    public void OptionsButtonPressed() => UiManager.instance.OrNull()?.OptionsButtonPressed();

    [Bindable]
    public void SidebarButtonPressed() => UiManager.instance.OrNull()?.SidebarButtonPressed();

    [Bindable]
    public void QuitButtonPressed() => UiManager.instance.OrNull()?.QuitButtonPressed();

    [Bindable]
    public void ShowPaytable()
    {
        FullScreenWindow._sExpandFromPosition = _paytableButton;
        UiManager.instance.OrNull()?.ShowPaytable(PaytablePage.Layout.None, 0, false);
    }

    [Bindable]
    public void ShowVIPMainWindow() => UiManager.instance.OrNull()?.ShowVIPMainWindow(null, TransitionType.scale);

    [Bindable]
    public void VipButtonPressed(Node button) => UiManager.instance.OrNull()?.ShowVIPMainWindow(button, TransitionType.scale);

    [Bindable]
    public void MysteryGiftButtonPressed() => UiManager.instance.OrNull()?.MysteryGiftButtonPressed();

    [Bindable]
    public void DebugTournamentButtonPressed() => TournamentDataManager.instance.OrNull()?.LoadTournaments(false);
}
