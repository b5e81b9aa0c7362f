/*
 * Turns a press into a running spin, or into a quick stop if the reels already turn. SpinReels
 * filters the request and starts SpinReelsRoutine, which asks MaySpin and then runs StartSpin:
 * pay, draw the final board, wait out a lockout and a blocking hook, and only then set the reels
 * going. The flags _isSpinning and _isStarting tell later presses how far this has come, and
 * _numReelsSpinning is left for ReelHasStopped to count down. If StartSpin ends early,
 * SpinReelsRoutine puts the flags back.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// From the request to the moment when the reels turn. The model decides and credits the spin before any of them moves.
public sealed partial class SlotMachine
{
    private AudioSource? _reelSpinSound;
    private bool _isStarting;
    /// <summary>
    /// True while a paid spin with a drawn board waits for _spinLockout to reach zero; SpinReels
    /// refuses presses during that time.
    /// </summary>
    private bool _isWaitingToSpinFromLockout;
    /// <summary>
    /// The value of _allowForceStop from before the blocking hook; null means that no hook has
    /// suspended it.
    /// </summary>
    private bool? _allowForceStopAfterHook;
    private int _numReelsSpinning;

    /// <summary>Starts a spin, or stops the running one quickly.</summary>
    public void SpinReels(bool alsoStopReels)
    {
        // Set before the checks, so a refused press counts too.
        _didSpin = true;
        if (!TuningDataManager.HasTuning)
        {
            Refuse("waiting for tuning data");
            ShowLoadingDialog("trying to spin without tuning data");
            return;
        }
        if (LevelUpAnimationBase._block)
        {
            Refuse("LevelUpAnimationBase._block");
            return;
        }
        SpewManager.instance.OrNull()?.StopCoinLoopAudio();
        // This has to come before the check of _isSpinning, which is already true during a
        // lockout. Otherwise the press would reach DoQuickStop, be remembered in
        // _shouldStopAfterStart, and stop the reels as soon as they start.
        if (_isWaitingToSpinFromLockout)
        {
            Refuse("_isWaitingToSpinFromLockout");
            return;
        }
        // A count-up that is cut short does not cost the player a second press.
        if (IsCoinLoopRunning || IsCountingUp())
            StopCountUp();

        if (_isHandlingEndOfSpin)
            Refuse("_isHandlingEndOfSpin");
        else if (UiManager.instance.OrNull()?._getNewestSave == true)
        {
            Refuse("_getNewestSave");
            UiManager.instance.ShowLobby();
        }
        else if (!_isSpinning)
            StartRoutine(SpinReelsRoutine());
        else if (alsoStopReels)
        {
            Refuse("already spinning");
            DoQuickStop();
            Sounds?._uiButtonClick.Play();
        }
        else
            Refuse("everything failed");
    }

    private IEnumerator SpinReelsRoutine()
    {
        // A refusal leaves before any state of the spin has changed, so there is nothing to undo.
        if (!MaySpin(_model!))
            yield break;
        yield return Hooks.KeepGoing(StartSpin(_model!));
        // StartSpin clears _isStarting only once the reels turn and the start events are raised.
        // If it is still set here, the start broke off and the lines below undo it.
        if (!_isStarting)
            yield break;
        // Something failed between the bet and the reels:
        // what the spin brought is credited, and the next one can begin.
        _isSpinning = false;
        _isStarting = false;
        _isWaitingToSpinFromLockout = false;
        _isPayoutDue = false;
        _state = State.Idle;
        if (!_isFreeSpinningOrWonFreeSpins)
            ShowRecordedCoins();
        UiManager.instance.OrNull()?.SetSlotMachineButtonStatusForSpin(true);
    }

    /// <summary>
    /// The checks run in order and the first that fails ends the attempt; only the last branch
    /// allows the spin.
    /// </summary>
    private bool MaySpin(SlotMachineModel model)
    {
        if (_uiManagerSlotMachine.OrNull()?._spinButton?.Enabled == false)
            Logger.Log("not spinning: spin button is not enabled");
        else if (ExpManager._levelingUp)
            Logger.Log("not spinning: we are leveling up");
        else if (!model.CanPayForSpin())
        {
            CheckForOutOfCoins(showDialog: true, processOutOfCoinsEvent: false);
            SetAutoSpin(false);
            OfferCoins(model);
            Logger.Log("not spinning: out of coins");
            // The press is forgotten, because waits such as LookAtWin end early while _triedToSpin
            // is set.
            _triedToSpin = false;
        }
        else if (model.OutOfServerSpins())
            ShowLoadingDialog("using server spins but no more left");
        else
            return true;
        return false;
    }

    /// <summary>
    /// The order matters: old results are cleared first, then the bet is paid, then the board is
    /// drawn, and the reels move last. Each yield lets other code run in between, so the flags must
    /// already describe the spin by then.
    /// </summary>
    private IEnumerator StartSpin(SlotMachineModel model)
    {
        _state = State.Spinning;
        model.InitSpin();
        GreyBetButtons(model._numFreeSpins > 0);
        _doneFreeSpinning = false;
        _stoppedAnimatingSymbols = false;
        ResetSymbolsAndPaylineForSpin();
        model.DisableFreeSpinMode();
        UiManager.instance.OrNull()?.SetSlotMachineButtonStatusForSpin(false);
        // Counted before the new board is drawn, so a paid spin that is about to win free spins
        // does not count itself.
        if (model._IsFreeSpinningOrWonFreeSpins)
            _totalFreeSpins++;
        var paidWith = model.PayCreditsToSpin();
        LogPayment(model, paidWith);

        model.IncrementSpinCounter();
        _didQuickStop = false;
        _shouldStopAfterStart = false;
        _isStopping = false;
        _isSpinning = true;
        // From here until the reels turn, DoQuickStop only notes the wish to stop in
        // _shouldStopAfterStart.
        _isStarting = true;
        _isPayoutDue = true;
        _bonusGameWinnings = 0;
        _jackpotWinnings = 0;
        _tripleJackpotEffect.OrNull()?.StopAnimation();

        // An outcome that was asked for goes before a new player's scripted one.
        if (model._nextSpinForcedWinOverride != null)
            model._symbolCollectionManagerModel._forcedWin = false;
        model.ActivateOverridedForcedWin();
        model.GenerateAndApplyFinalBoard();

        // Only now, so that a game that ends while a finger holds a reel has not taken a bet for nothing.
        _isWaitingToSpinFromLockout = _spinLockout > 0;
        if (_isWaitingToSpinFromLockout)
            Logger.Log("spin lockout: " + _spinLockout);
        while (_spinLockout > 0)
            yield return null;
        _isWaitingToSpinFromLockout = false;

        ReelSpinManager.instance!.SetupSpin();
        var startsFreeSpins = model.EnableFreeSpinMode();
        if (startsFreeSpins)
            ActivateFreeSpinMode();
        // The spin that wins free spins is in their mode already, and still counts as paid.
        var isPaid = !model._IsFreeSpinningOrWonFreeSpins && model._specialSpinCount == 0;
        // An ordinary free spin passes false here. A paid spin that has just won free spins has
        // isPaid false but startsFreeSpins true, so it passes true.
        AddSpinResult(model, isPaid || startsFreeSpins);
        // Must be set before Spin, since each reel that stops takes one off and the end of the
        // spin begins at exactly zero.
        _numReelsSpinning = model._reelsConfig!._NumReels;

        if (OnBeforeSpinReelsBlocking != null)
        {
            // While the hook runs, presses can't stop the reels. If stopping was allowed before,
            // it is allowed again afterwards; if it was forbidden, it stays forbidden.
            _allowForceStopAfterHook = _allowForceStop;
            _allowForceStop = false;
            yield return OnBeforeSpinReelsBlocking.Run();
            RestoreForceStop();
        }
        OnBeforeSpinReels.Raise();
        (_themeConfig!._reelStart ?? Sounds?._defaultReelStart).Play();
        TryPlaySpinLoopSound();
        ReelSpinManager.instance.Spin();
        OnSpinStart.Raise();
        OnSpinStarted.Raise();
        // Cleared before the check below, because DoQuickStop would otherwise just set
        // _shouldStopAfterStart again and return.
        _isStarting = false;
        // Carries out a stop that was asked for during the start. DoQuickStop stops the machine's
        // routines, possibly this one too, so no yield may come between here and the end, or the
        // steps below could be lost.
        if (_shouldStopAfterStart && _allowForceStop)
            DoQuickStop();
        SpewPointsOfBet(model);
        // The model's part of the spin ends here.
        model.RunOnEndOfSpin();
    }

    /// <summary>Lets a press stop the reels again, if a hook before the spin has suspended that.</summary>
    private void RestoreForceStop()
    {
        // With nothing saved the current value stays, so a second call changes nothing.
        _allowForceStop = _allowForceStopAfterHook ?? _allowForceStop;
        _allowForceStopAfterHook = null;
    }

    /// <summary>
    /// Paid spins are recorded with their whole summary, others only with their payout against the
    /// last bet.
    /// </summary>
    private void AddSpinResult(SlotMachineModel model, bool isPaid)
    {
        var summary = model._currentSpinResultSummary!;
        if (isPaid)
            _spinTracking.AddSpinResult((float)model._lastBetAmount, summary);
        else
            _spinTracking.AddWinFrequency((float)model._lastBetAmount, summary._totalPayout);
    }

    private void LogPayment(SlotMachineModel model, SlotMachineModel.SpinType type)
    {
        var bet = $"{model._lastBetAmount:N0}";
        var theme = _themeId ?? "null";
        Logger.Log(type switch
        {
            SlotMachineModel.SpinType.Special =>
                $"SpinReelsRoutine: SPECIAL Spinning slot machine for {bet}. "
                + $"Special Spin Count: {model._specialSpinCount} Theme: {theme}",
            SlotMachineModel.SpinType.FreeSpin =>
                $"SpinReelsRoutine: FREE Spinning slot machine for {bet}. "
                + $"Free spins remaining: {model._numFreeSpins} Theme: {theme}",
            _ =>
                $"SpinReelsRoutine: Spinning slot machine for {bet}. "
                + $"Current balance before spin: {model._data.numCoins:N0} Autospin: {_isAutoSpinning} Theme: {theme}",
        });
    }

    private void TryPlaySpinLoopSound()
    {
        var loops = Sounds?._defaultReelSpinLoops;
        if (loops == null || loops.Length == 0)
            return;
        var loop = _themeConfig!._reelSpinLoop ?? loops[Dice.Shared.Next(loops.Length)];
        // The callback keeps the source that plays the loop, so that FadeSpinSound can fade it
        // when the reels are stopped.
        if (loop._audioClip != null)
            AudioPlayer.instance!.PlaySoundEffect(loop, sourceCb: source => _reelSpinSound = source);
    }

    // In tournaments that pay diamonds each bet brings points as well.
    private void SpewPointsOfBet(SlotMachineModel model)
    {
        if (!model.PaysDiamonds)
            return;
        var points = model._currentSpinResultSummary!._betPoints;
        var spew = SpewManager.instance.OrNull();
        var total = CreditBalance.instanceFreeSpin.OrNull();
        // While _totalFreeSpins is zero the points take the other path, even if the model already
        // reports won free spins.
        if (total != null && model._IsFreeSpinningOrWonFreeSpins && _totalFreeSpins != 0)
            spew?.SpewTournamentPoints(points, SYMBOLS_OF_BET, _spewCoinsTransform, total._coinTarget,
                onHitCb: null, creditBalance: total, preText: Label.Icon);
        else
            spew?.SpewTournamentPoints(points, SYMBOLS_OF_BET, _spewCoinsTransform, end: null,
                onHitCb: null, creditBalance: null, oppositeCurve: !GameLoadingManager._tabletSlotMachine);
    }

    /// <summary>
    /// Only writes to the log; the caller itself has to leave or go on.
    /// </summary>
    private static void Refuse(string reason) => Logger.LogDetail("SpinReels: not spinning because " + reason);

    private static void ShowLoadingDialog(string internalError) =>
        Brain.instance.OrNull()?.ShowDownloadingAndErrorDialog(
            DownloadingAndErrorDialog.DialogState.DownloadingTuningData, internalError, onOneButtonCb: null,
            oneButtonText: null, genericError: null, customTitle: null, stillShowTopBar: false, closeFromBlack: false);
}
