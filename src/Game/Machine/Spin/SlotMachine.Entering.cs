using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    private readonly List<Node> _extras = [];
    private Node? _themeSpecificUIObject;
    private string _lastThemeId = "Lobby";

    /// <summary>Makes what belongs to every machine of the theme's layout, among it the controls.</summary>
    public void SetupForTheme()
    {
        var extras = _themeConfig?._config._extras ?? GameSettings.instance._footprint?.machineExtras
            ?? _themeConfig?._reelsConfig?._SlotMachineExtras;
        foreach (var template in extras?.Get<SlotMachineExtras>()?._objects ?? [])
        {
            // Made in the open first: below the hidden machine it would not even be created.
            var extra = template.Spawn();
            extra.SetParent(Node, keepWorldPlace: false);
            extra.LocalPosition = new(0, 0, extra.LocalPosition.Z);
            _extras.Add(extra);
            if (extra.Get<UiManagerSlotMachine>() is { } controls)
                _uiManagerSlotMachine = controls;
        }
        if (!_uiManagerSlotMachine.Exists())
        {
            Logger.LogError("the machine's extras hold no controls");
            return;
        }
        UiManager.instance._slotMachineUi = _uiManagerSlotMachine;
        _spewCoinsTransform = _uiManagerSlotMachine._spinButton.OrNull()?.Node;
        OnLoadUi.Raise(_uiManagerSlotMachine);
    }

    /// <summary>Notes which machine the player has come to.</summary>
    public void SlotMachineIsEntered()
    {
        _spinTracking.Reset();
        var theme = _themeId ?? "";
        if (theme != _lastThemeId)
            TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.play, TrackingEventType.change_machine)
            {
                previous_machine = _lastThemeId,
            }, sendToOurTrackingSystem: true);
        _lastThemeId = theme;
    }

    /// <summary>Sets up what the theme brings; <see cref="OnLoad"/> follows at the end of the frame.</summary>
    private void LoadSlotMachine()
    {
        _themeLoaded = false;
        ShowTournamentPanel();
        _spinLockout = 0;
        _didSpin = false;
        OnEarlyLoad.Raise();
        _themeSpecificUIObject = _themeConfig?._themeSpecificUIObjectPrefab?.Spawn(Node);
        StartRoutine(WaitForLoaded());
    }

    private IEnumerator WaitForLoaded()
    {
        yield return Wait.EndOfFrame;
        _loaded = true;
        _state = State.Idle;
        // Off only while the lobby still slides: the end of the slide switches them on.
        var ui = UiManager.instance.OrNull();
        if (ui?._inStateTransition == true)
            ui.SetSlotMachineButtonStatus(false, hideBigWinMessage: true);
        PaylineController.instance.OrNull()?.AddDoneShowingResultsCallback(PaylineResultsDone, oneTime: false);
        DataPersister.instance.RemoveOnDataLoadedCallback(DataPersisterOnDataLoaded);
        DataPersister.instance.AddOnDataLoadedCallback(DataPersisterOnDataLoaded);
        OnLoad.Raise(_themeConfig!);
        // One subscriber is always the land animations, and one view may take their place.
        if (OnReelsStopBlocking?.GetInvocationList().Length > 2)
            Logger.LogError($"{_themeId}: several views hold the machine after the reels' stop, "
                + "and only the last one will be shown");
        UILobby.instance.OrNull()?._startPlayingAfterJump = false;
        StartRoutine(GoOnFromLastVisit(_model!));
        UiManager.instance.OrNull()?.TryShowEnteringHelp();
        Logger.LogDetail("SlotMachine.LoadSlotMachine: done! " + _themeId);
        _themeLoaded = true;
    }

    private IEnumerator GoOnFromLastVisit(SlotMachineModel model)
    {
        if (model.UnseenBonusGame > 0)
            yield return Hooks.KeepGoing(TellOfBonusGame(model));
        ResumeFreeSpins();
    }

    /// <summary>The machine is being left.</summary>
    public void BeforeDisable()
    {
        // A jackpot may have forced the next spin to bring its wheel, which must not follow to another machine.
        _model?._nextSpinForcedWinOverride = null;
        if (!Node.ActiveInTree)
            return;
        _themeUnlocked = null;
        _spinTracking.SendAndReset("slot machine disabled");
        SpewManager.instance.OrNull()?.StopCoinsLoop();
        UiManagerBrisbow.instance.OrNull()?.AnimateCredits(false, force: true);
        if (_isPayoutDue || _isFreeSpinningOrWonFreeSpins)
            AbandonSpin();
        RestoreForceStop();
        OffScreenCameras.instance.OrNull()?.CleanAnimations();
        FadeSpinSound(0.25f);
        DestroyEmblems();
        OnBeforeDisable.Raise();
    }

    // The machine runs on while the lobby slides in, and would show the coins a second time.
    private void AbandonSpin()
    {
        StopAllRoutines();
        ShowRecordedCoins();
    }

    /// <summary>Takes away what the theme has brought.</summary>
    private void UnloadSlotMachine()
    {
        _currentFreeSpinEffect.OrNull()?.Destroy();
        _themeSpecificUIObject?.Destroy();
        _themeSpecificUIObject = null;
        if (_uiManagerSlotMachine.Exists())
            OnUnloadUi.Raise(_uiManagerSlotMachine);
        foreach (var extra in _extras)
            extra.Destroy();
        _extras.Clear();
        _themeLoaded = false;
    }

    /// <summary>The game goes to the background: sends what was counted so far.</summary>
    public void GoToBackground() => _spinTracking.SendAndReset("game paused");

    /// <summary>Shows or hides the controls.</summary>
    public void SetUiActive(bool active) => _uiManagerSlotMachine.OrNull()?.Node.Active = active;
}
