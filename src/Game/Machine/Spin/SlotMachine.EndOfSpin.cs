using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Shows a result that has been decided and credited long before. Whatever fails on the way, the machine is free again at
// the end: each stretch runs by itself.
public sealed partial class SlotMachine
{
    private Routine? _pileCor;

    /// <summary>The record holds coins of this spin that the balance has not been told of.</summary>
    private bool _isPayoutDue;

    private bool _leveledUp;

    private IEnumerator ReelsHaveStoppedCor()
    {
        var model = _model!;
        var summary = model._currentSpinResultSummary ?? new SpinResultSummary(model);
        _isSpinning = _gotBigWin = _triedToSpin = _leveledUp = false;
        _isHandlingEndOfSpin = _bigWinBannerClosed = true;
        _freeSpinsBannerShowDelay = 0;
        _state = State.HandlingResults;
        _pileCor?.Stop();
        _pileCor = SpewManager.instance.OrNull()?._pile is { } pile
            ? StartRoutine(PileCor(pile, summary._totalPayout))
            : null;

        yield return Hooks.KeepGoing(ReceiveReels(model, summary));
        if (_themeConfig?._bonusAfterPayout != true)
            yield return Hooks.KeepGoing(MiniGameLoop(summary));
        yield return Hooks.KeepGoing(HandleFreeSpins(model));
        yield return Hooks.KeepGoing(ShowWins(model, summary));
        yield return Hooks.KeepGoing(PayOut(model, summary));
        SpewPoints(model, summary);
        yield return Hooks.KeepGoing(SumUpFreeSpins(model, summary));
        _isPayoutDue = false;
        yield return Hooks.KeepGoing(CheckProgress(model, summary));
        if (_gotBigWin
            && summary._totalPayout / model._lastBetAmount >= ReelSpinManager.instance.OrNull()?._reelSpinList?._epicWinAmount)
            yield return Hooks.KeepGoing(TellOfEpicWin(summary));
        if (UiManager.instance.OrNull() is { _slotMachineButtonsEnabled: false } frame)
            frame.SetSlotMachineButtonStatusForSpin(true);

        _isHandlingEndOfSpin = false;
        _state = State.Idle;
        OnEndOfSpinSequenceDone.Raise();
        CheckForOutOfCoins(true, true);
        yield return Hooks.KeepGoing(SpinOn(model, summary));
    }

    private IEnumerator TellOfEpicWin(SpinResultSummary summary)
    {
        WinNotification.ShowWinNotifAfterBigWin((ulong)summary._totalPayout, _themeConfig?._name ?? "",
            Protocol.NotifType.Epic);
        yield return LookAtWin();
        PromoManager.instance.OrNull()?.TriggerPromoType(Protocol.PromoInfo.TriggerType.Bigwin);
    }

    private IEnumerator ReceiveReels(SlotMachineModel model, SpinResultSummary summary)
    {
        var delay = summary._containsAnyWin ? _delayBeforeAnyWin : _delayNoWin;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        OnBeforeReelsStopped.Raise();
        OnReelsStopped.Raise();
        yield return OnReelsStopBlocking.Run();
        FadeSpinSound(0);
        UiManager.instance.OrNull()?._pendingExpManagerStars?.Invoke();

        var results = model._currentPaylineResults ?? [];
        _lastPaylineResults = [];
        _lastSpinResultSummary = null;
        OnBeforeSpinResultCalculation.Raise(results);
        _lastPaylineResults = results;
        _lastSpinResultSummary = summary;
        if (summary._totalPayout > 0)
            _lastWinResultSummary = summary;
        if (_processingDelay > 0)
        {
            yield return Wait.Seconds(_processingDelay);
            _processingDelay = 0;
        }
        OnPostProcessSpinResults.Raise(results, summary);
        OnAfterSpinResultCalculation.Raise(results, summary);
        SpewStars(model, summary);
    }

    // Each star on the board brings experience of its own.
    private static void SpewStars(SlotMachineModel model, SpinResultSummary summary)
    {
        foreach (var (reel, row) in summary._bonusXp?._realSymbolPositions ?? [])
            if (ReelManagerView.instance.OrNull()?.GetSymbols(reel, false) is { } cells)
                ExpManager.instance.OrNull()?.AddFakeExperienceWithSpewingStars(model._lastBetAmountXp,
                    cells[row].Node, model.GetExpStarAmount(), minUp: 70, maxUp: 250);
    }

    private IEnumerator ShowWins(SlotMachineModel model, SpinResultSummary summary)
    {
        OnPayout.Raise();
        CheckFreeSpinningDone();
        _gotBigWin = model._gotBigWin;
        _bigWinBannerClosed = !_gotBigWin;
        OnBeforeShowPaylineResults.Raise();
        PaylineController.instance.OrNull()?.ShowPaylineResults(_lastPaylineResults, false,
            !_inFreeSpinMode && !_isAutoSpinning, summary._freeSpins == 0, true);
        TakeJackpot(model);
        if (JackpotWinnerDialog._blockReels)
            yield return WaitFor(() => !JackpotWinnerDialog._blockReels, () => JackpotWinnerDialog.instance);
        JackpotWinnerDialog._blockReels = false;
        yield return OnAfterShowPaylineResultsBlocking.Run();
        while (BigWinText.IsRunning)
            yield return null;
        OnBeforeCreditsAssign.Raise();
    }

    private void TakeJackpot(SlotMachineModel model)
    {
        if (_isFreeSpinningOrWonFreeSpins || TournamentDataManager.instance.OrNull() is not { } tournament
            || !tournament.IsProgressiveWinner())
            return;
        // A wheel can be ordered only where the game draws its stops itself.
        if (_themeConfig!._canOverrideJackpot && !PredefinedReelIndexController._enableIndexes)
            model._nextSpinForcedWinOverride = new ForcedWinOverride { _toWin = ForcedWinType.Bonus };
        else if (tournament.TryClaimProgressiveGift() is > 0 and var jackpot)
        {
            JackpotWinnerDialog._blockReels = true;
            UiManager.instance.ShowJackpotWinnerWindow(jackpot);
            SetAutoSpin(false);
        }
    }

    // Only now, since they would tell of a win that is still being shown. Diamonds fly with whatever brings them.
    private void SpewPoints(SlotMachineModel model, SpinResultSummary summary)
    {
        var points = summary._tournamentPoints + summary._bonusGamePoints;
        if (points <= 0 || summary._paysDiamonds)
            return;
        var view = GameSettings.instance._isBrisbow
            ? CreditBalance.instanceLastWin
            : CreditBalance.instanceTotalCredits;
        SpewManager.instance.OrNull()?.SpewTournamentPoints(points, (float)(points / (model._lastBetAmount * 10)),
            view.OrNull()?._coinTarget, null, null, null, 0.4f, true, "");
    }

    private IEnumerator SpinOn(SlotMachineModel model, SpinResultSummary summary)
    {
        var settings = GameSettings.instance;
        var delay = summary._totalPayout > 0
            ? _paylineAnimTime * (PaylineController.instance.OrNull()?._NUM_PULSES ?? 1)
                + (_triedToSpin ? 0 : _additionalAutospinDelay)
            : NO_WIN_AUTOSPIN_DELAY;
        if (_triedToSpin)
            delay = 0.4f;
        else if (!settings._isBrisbow && summary._freeSpins > 0)
            delay = _freeSpinsDelay;

        var stopsCoins = model._IsFreeSpinningOrWonFreeSpins ? _triedToSpin : _isAutoSpinning && _leveledUp;
        if (!settings._isPellham && (model._IsFreeSpinningOrWonFreeSpins || stopsCoins))
        {
            if (stopsCoins)
                SpewManager.instance.OrNull()?.StopCoinsLoop();
            while (IsCoinLoopRunning || IsCountingUp())
                yield return null;
        }
        StartRoutine(SpinAgainWithDelayCor(delay));
        if (UiManager.instance.OrNull()?._getNewestSave == true)
        {
            Logger.Log("end of spin: we need to fetch a newer save");
            UiManager.instance.ShowLobby();
        }
    }

    // Coins burst from the machine a moment after the reels have stopped, or at once when the next spin begins.
    private IEnumerator PileCor(CoinPileController pile, double payout)
    {
        if (payout <= 0)
            yield break;
        for (var left = pile._delayTime; left > 0 && !_isSpinning; left -= 0.1f)
            yield return Wait.Seconds(0.1);
        if (pile.Exists()
            && (_model!._IsFreeSpinningOrWonFreeSpins ? CreditBalance.instanceFreeSpin : CreditBalance.instanceTotalCredits).OrNull() is { } view)
        {
            pile.SetTarget((view._coinTarget.OrNull() ?? view.Node).Position);
            pile.Explode(1, "Default");
        }
        var ratio = payout / _model!._lastBetAmount;
        (ratio <= 3 ? Sounds?._coinBurstSound : _gotBigWin ? null : Sounds?._coinBurstSound2).Play();
        _pileCor = null;
    }
}
