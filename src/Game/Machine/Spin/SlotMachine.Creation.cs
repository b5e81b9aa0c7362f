/*
 * Builds the machine's model once, wires its events to the screen, and resets the machine at each
 * visit. OnCreated must run first, since the later stages use the model it makes; OnStart hides
 * the machine and notes where the reels stand. From there OnEnabled clears what the last visit
 * left, and OnDisabled drops the busy flags, saves the bet and unloads the theme. The handlers
 * that Follow adds serve all themes.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Made once with the scene, the machine serves every theme in turn and hides in between.
public sealed partial class SlotMachine
{
    /// <summary>
    /// Taken in world space by OnStart; PlaceReels adds each step of the machine to it, so the home
    /// moves along.
    /// </summary>
    private Vector3 _reelsHome;

    protected override void OnCreated()
    {
        instance = this;
        var settings = GameSettings.instance;
        _callAfterDelay = new Node("CallAfterDelay", Node).Add<CallAfterDelayObj>();
        if (settings._useInformationMessages && !InformationMessages.instance.Exists())
            Node.Add<InformationMessages>();
        _symbolCollectionManager = _symbolCollectionManagerPrefab?.Spawn(Node).Get<SymbolCollectionManager>();
        _symbolLandAnimationPrefab?.Spawn(Node);
        _paylineAnimTime = settings._animationSettings._paylineAnimationTime;
        // DelayBeforeNextSpin adds this to the pulses of a win: at 1 s per pulse, two pulses give
        // 2 + 1 = 3 s.
        _additionalAutospinDelay = _paylineAnimTime;

        Brain.instance._slotMachine = this;
        _model = new SlotMachineModel(Brain.instance);
        _spinResolver = _model._spinResolver;
        // Null without a prefab; the spawn above has to come first.
        _model._symbolCollectionManagerModel._shared = _symbolCollectionManager;
        Follow(_model);
        UiManager.instance._slotMachine = this;
        UiManager.instance._slotMachineModel = _model;
    }

    protected override void OnStart()
    {
        Enabled = false;
        Node.Active = false;
        CreateRegularWinMessages();
        LobbyTopBar.instance.OrNull()?.AddSlotMachineCallbacks();
        if (_reelsHolder.Exists())
            _reelsHome = _reelsHolder.Position;
    }

    protected override void OnEnabled()
    {
        instance = this;
        // A press that was kept would take a bet unasked.
        _triedToSpin = false;
        _hasOfferedCoins = false;
        _doneFreeSpinning = false;
        _model!._IsFreeSpinningOrWonFreeSpins = false;
        _prevNumFreeSpins = 0;
        // With false this only refreshes the spin button and starts no spin.
        SetAutoSpin(false);
    }

    protected override void OnDisabled()
    {
        // Its routines have ended with it, and saves, tuning and windows wait for as long as it says that it is busy.
        _isSpinning = false;
        _isStarting = false;
        _isHandlingEndOfSpin = false;
        _isWaitingToSpinFromLockout = false;
        _isPayoutDue = false;
        _inFreeSpinMode = false;
        _inFreeSpinsStartScreen = false;
        _processOutOfCoinsEventRunning = false;
        _state = State.Idle;
        Device.Current.KeepsAwake = false;
        // Without a loaded theme, as when OnStart hides the machine, there is no bet to save and
        // nothing to unload.
        if (!_loaded)
            return;
        Logger.LogDetail($"OnDisable: {_themeId} => {_model!._currentBetAmountIndex}");
        // Reads the theme and the bet index, so it must precede UnloadSlotMachine.
        SaveData();
        PaylineController.instance.OrNull()?.RemoveDoneShowingResultsCallback(PaylineResultsDone);
        SymbolPoolManager.DestroyPools();
        _model.UnloadSlotMachine();
    }

    private void CreateRegularWinMessages() =>
        _regularWinMessages = _regularWinMessagesPrefab?.Spawn().Get<RegularWinMessages>();

    // The model knows nothing of the screen, so the machine carries its news there.
    private void Follow(SlotMachineModel model)
    {
        // Runs once, from OnCreated; a second call would double the handlers, and one bet would
        // then bring its experience twice.
        model._mechanicsParent = Node;
        model.OnThemeLoaded += LoadSlotMachine;
        model.OnThemeUnloaded += UnloadSlotMachine;
        model.OnBetUsed += SaveData;
        model.OnBeforePaying += left => _prevNumFreeSpins = left;
        model.OnFreeSpinWin += total => _lastFreeSpinPayout = total;
        model.OnBetExperience += static xp => ExpManager.instance.OrNull()?.AddExperienceToView(xp);
        model.OnPaidSpin += static bet => Brain.instance._piggyBankModel?.GivePiggyBankCoinsForBet((float)bet);
        model.OnPaidSpin += static _ => WinnerBonusModel.IncreaseWinnerBonusSpins();
        model.OnWon += static (coins, _) => WinnerBonusModel.CountWin(coins);
        // The theme is read when the win comes, so one handler serves every theme.
        model.OnWon += (_, soFar) => MasteryStarsModel.CheckForMasteryStars(soFar, _themeId ?? "");
        model.OnFullBonusGameForced += static () => ProgressivePickGameModel._fullGameTrigger = true;
        OnLoad += PredefinedReelIndexController.OnSlotMachineLoad;
        OnReelStop += reel => model._symbolCollectionManagerModel.OnSlotMachineReelStop(reel,
            ReelSpinManager.instance.OrNull()?._currentReelSpinStatsName);
    }
}
