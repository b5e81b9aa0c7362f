/*
 * Takes the player from a machine back to the lobby, either at once or with a slide. ShowLobby
 * refuses while free or special spins are left, and ReturnToLobby skips that check but still
 * refuses during a level-up. ReturnToLobby saves, switches the screen and then picks PutLobbyBack
 * or SlideLobbyIn. Both end in StandInLobby, which switches the machine off and frees
 * _inStateTransition. _isReturning tells StandInLobby whether a slide came before it.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>
    /// Seconds: the veil stays dark for 0.12, then fades for 0.45, so it is gone after 0.57.
    /// </summary>
    private const float VEIL_STAYS = 0.12f, VEIL_LIFTS = 0.45f;

    /// <summary>Night under the bars, out of which a lobby comes that does not slide in.</summary>
    public Picture? _veil;

    /// <summary>Returns to the lobby in the edition's own manner.</summary>
    [Bindable]
    public void ShowLobby() => ShowLobby(GameSettings.instance._useInfiniteLobby, onFirstLoad: false);

    /// <summary>Returns to the lobby, unless free spins are left to play or a level-up is under way.</summary>
    public void ShowLobby(bool immediately, bool onFirstLoad)
    {
        // With three free spins left this returns without a word, and the machine stays. The count
        // matters only while the machine exists and its model has a theme.
        var model = _slotMachineModel;
        if (_slotMachine.Exists() && model?._themeConfig != null
            && (model._numFreeSpins > 0 || model._numSpecialSpins > 0))
            return;
        ReturnToLobby(immediately, onFirstLoad);
    }

    /// <summary>Returns to the lobby; spins that are left wait in the record for the next visit.</summary>
    internal void ReturnToLobby(bool immediately, bool onFirstLoad)
    {
        Logger.Log("UiManager.ShowLobby: " + GetCurrentStateDebugInfo());
        if (ExpManager._levelingUp)
        {
            Logger.Log("Cannot return to the lobby because we are leveling up!");
            return;
        }
        // Delayed calls and remembered clicks belong to the machine being left, so they are
        // dropped before the screen changes.
        _slotMachine.OrNull()?._callAfterDelay.OrNull()?.StopAllRoutines();
        ForgetMachineClicks();
        if (!onFirstLoad)
        {
            DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: false);
            IAPManager.instance.OrNull()?.RefreshPurchaseData("", force: false);
        }
        var bar = LobbyTopBar.instance.OrNull();
        bar?.SetupForLobby(immediately);
        CreditBalance.instanceTotalCredits.OrNull()?.StopCreditsAnimation();

        SetScreen(UiState.Lobby);
        _slotMachine.OrNull()?.BeforeDisable();
        PaylineController.instance.OrNull()?.Hide();
        SliderFreeSpins.instance.OrNull()?.Hide();
        if (UILobby.instance?._instantShow == true)
            UILobby.instance.Show();
        // The machine to enter next is entered from its card.
        else if (UILobby.instance?.HasNextTheme == true)
            UILobbyContainer.ShowIfAny();
        UILobbyMap.Show();
        // The middle screen stands in when the lobby has no scroll area. With no lobby at all the
        // test compares null with null, so it is shown then too.
        _mainScreenMiddle.OrNull()?.Node.Active = UILobby.instance?._scrollRectTransform == null;
        PlayFirstMusic();
        if (LobbyBottomBar.instance is { } bottomBar)
        {
            bottomBar.Node.Active = true;
            if (!onFirstLoad)
                bottomBar.Show();
        }

        if (immediately)
            PutLobbyBack(onFirstLoad);
        else
            SlideLobbyIn();
        // With a slide, the steps from here on run while the lobby is still moving.
        TournamentDataManager.instance.OrNull()?.EndTournament(endOfTournament: false);
        RemoteSaves.instance?.CheckConnection();
        // The two seconds outlast the longest slide, which takes one, so the release does not fall
        // into the movement. Ignoring the timer lets it run even right after another release.
        UnloadAssets(delay: 2, ignoreTimer: true);
    }

    private void PutLobbyBack(bool onFirstLoad)
    {
        if (UILobby.instance is { } lobby)
        {
            // A slide still under way would go on moving the lobby after it has been put in its
            // place.
            Tween.Kill(lobby._scrollRectTransform ?? lobby.Node);
            lobby._scrollRectTransform?.LocalPosition = LobbyPlace(lobby);
        }
        else if (_mainScreenMiddle.Exists())
            _mainScreenMiddle.Node.LocalPosition = _mainScreenMiddle._startPosition;
        SetSlotMachineButtonStatus(false, hideBigWinMessage: true);
        LobbyTopBar.instance.OrNull()?._backButton?.Show(false, animationTime: 0);
        TournamentDataManager.instance.OrNull()?.LoadTournaments(resetFirstLoad: false);
        if (!onFirstLoad)
        {
            ShowSideBar();
            LiftVeil();
        }
        // Here the event is raised after the lock is free; SlideLobbyIn raises it while its slide
        // may still be running.
        StandInLobby(playIntro: !onFirstLoad);
        _onLobbyShow.Raise();
    }

    private void LiftVeil()
    {
        if (_veil.OrNull() is not { } veil)
            return;
        // Stops an earlier fade, so that two do not work on the same veil when returns follow
        // closely.
        Tween.Kill(veil);
        veil.Node.Active = true;
        veil.Color = veil.Color.WithAlpha(1);
        veil.FadeTo(0, VEIL_LIFTS).Delay(VEIL_STAYS).Ease(Ease.InOutQuad).OnDone(() => veil.Node.Active = false);
    }

    private void SlideLobbyIn()
    {
        SetSlotMachineButtonStatus(false, hideBigWinMessage: true);
        SetUiButtonStatus(false);
        _isReturning = true;
        // Held until StandInLobby runs: after 1 second with a scroll area, after 0.5 with the
        // middle screen, or within this call when there is neither.
        _inStateTransition = true;
        GlobalSounds.Play(sounds => sounds._menuSlideClosedOut);
        SpewManager.instance.OrNull()?.StartDisabling();
        ShowSideBar();
        var lobby = UILobby.instance;
        if (lobby?._scrollRectTransform != null)
        {
            lobby.FadeInWithSlide(1, Ease.InOutQuint);
            lobby._scrollRectTransform.MoveLocalTo(LobbyPlace(lobby), 1).Ease(Ease.InOutQuint)
                .OnDone(() => StandInLobby(playIntro: true));
        }
        else if (_mainScreenMiddle.Exists())
            _mainScreenMiddle.Node.MoveLocalTo(_mainScreenMiddle._startPosition, 0.5f).Ease(Ease.OutCubic)
                .OnDone(() => StandInLobby(playIntro: false));
        else
            StandInLobby(playIntro: false);
        LobbyTopBar.instance.OrNull()?._backButton?.Show(false, animationTime: 0.5f);
        _onLobbyShow.Raise();
        TournamentDataManager.instance.OrNull()?.LoadTournaments(resetFirstLoad: false);
    }

    private void StandInLobby(bool playIntro)
    {
        // Read and cleared together, so a later immediate return does not count as a slide. One
        // that cuts a slide short still finds it set.
        var hasSlidIn = _isReturning;
        _isReturning = false;
        if (_slotMachine.Exists())
        {
            // Raised while the machine is still enabled and active, so listeners meet it before it
            // is switched off.
            _slotMachine.OnLeft.Raise();
            _slotMachine.Enabled = false;
            _slotMachine.Node.Active = false;
        }
        SetUiButtonsToProperStatus();
        _inStateTransition = false;
        UILobby.instance.OrNull()?.SetLockStatus(locked: false);
        SpewManager.instance.OrNull()?.FinishDisabling();
        if (playIntro && GameSettings.instance._useInfiniteLobby)
            UILobby.instance.OrNull()?.InfiniteLobbyIntroAnimation();
        // Pop-ups are asked for last, when the lock is free and the lobby unlocked.
        if (hasSlidIn)
            PromoManager.instance.OrNull()?.TryShowingLobbyPopUps();
    }

    private static void ShowSideBar()
    {
        if (TournamentLobbySideBar.instance is not { } sideBar)
            return;
        sideBar.Reset();
        sideBar.ShowCollapsed(force: true);
    }

    /// <summary>
    /// Takes X and Y from the shown position and keeps the present depth: a shown position of (0,
    /// -40) at depth 5 gives (0, -40, 5).
    /// </summary>
    private static Vector3 LobbyPlace(UILobby lobby) =>
        new(lobby._scrollRectShownPos, lobby._scrollRectTransform?.LocalPosition.Z ?? 0);
}
