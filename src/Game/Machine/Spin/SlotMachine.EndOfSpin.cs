using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Shows a result that has been decided and credited long before. Whatever fails
// on the way, the machine is free again at the end: each stretch runs by itself.
public sealed partial class SlotMachine
{
    private Routine? _coinBurst;

    /// <summary>The record holds coins of this spin that the balance has not been told of.</summary>
    private bool _isPayoutDue;

    private bool _leveledUp;

    /// <summary>Where wins are counted: in the balance, or in the total of free spins.</summary>
    private CreditBalance? WinsTarget => _model!._IsFreeSpinningOrWonFreeSpins
        ? CreditBalance.instanceFreeSpin.OrNull()
        : CreditBalance.instanceTotalCredits.OrNull();

    private IEnumerator ReelsHaveStoppedCor()
    {
        var model = _model!;
        var summary = model._currentSpinResultSummary ?? new SpinResultSummary(model);
        _state = State.HandlingResults;
        _isSpinning = false;
        _isHandlingEndOfSpin = true;
        _triedToSpin = false;
        _gotBigWin = false;
        _leveledUp = false;
        _freeSpinsBannerShowDelay = 0;
        _toldAmount = 0;
        _coinBurst?.Stop();
        if (summary._totalPayout > 0 && SpewManager.instance.OrNull()?._pile is { } pile)
            _coinBurst = StartRoutine(BurstCoins(pile, summary._totalPayout));

        yield return Hooks.KeepGoing(ReceiveReels(model, summary));
        if (_themeConfig?._bonusAfterPayout != true)
            yield return Hooks.KeepGoing(TryPlayBonusGame(summary));
        yield return Hooks.KeepGoing(HandleFreeSpins(model));
        yield return Hooks.KeepGoing(ShowWins(model, summary));
        yield return Hooks.KeepGoing(PayOut(model, summary));
        SpewPoints(model, summary);
        yield return Hooks.KeepGoing(SumUpFreeSpins(model, summary));
        _isPayoutDue = false;
        yield return Hooks.KeepGoing(CheckProgress(model, summary));
        var epicBets = ReelSpinManager.instance.OrNull()?._reelSpinList?._epicWinAmount;
        var isEpicWin = _gotBigWin && summary._totalPayout / model._lastBetAmount >= epicBets;
        if (isEpicWin)
            yield return Hooks.KeepGoing(TellOfEpicWin(summary));
        var ui = UiManager.instance.OrNull();
        if (ui?._slotMachineButtonsEnabled == false)
            ui.SetSlotMachineButtonStatusForSpin(true);

        _isHandlingEndOfSpin = false;
        _state = State.Idle;
        // Further free spins may begin at once, and pay coins when the round is over.
        TournamentDataManager.instance.OrNull()?.EndTournamentWhenDue();
        OnEndOfSpinSequenceDone.Raise();
        CheckForOutOfCoins(showDialog: true, processOutOfCoinsEvent: true);
        yield return Hooks.KeepGoing(SpinOn(model, summary));
    }

    // Coins burst from the machine a moment after the reels have stopped, or at once when the next spin begins.
    private IEnumerator BurstCoins(CoinPileController pile, double payout)
    {
        for (var left = pile._delayTime; left > 0 && !_isSpinning; left -= 0.1f)
            yield return Wait.Seconds(0.1);
        if (pile.Exists() && WinsTarget is { } view)
        {
            pile.SetTarget((view._coinTarget.OrNull() ?? view.Node).Position);
            pile.Explode(power: 1, layer: "Default");
        }
        var isSmallWin = payout / _model!._lastBetAmount <= 3;
        if (isSmallWin)
            Sounds?._coinBurstSound.Play();
        else if (!_gotBigWin)
            Sounds?._coinBurstSound2.Play();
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
        // Whoever hears of the new results before they stand here must not find those of the last spin.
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
            if (ReelManagerView.instance.OrNull()?.GetSymbols(reel, includeExtra: false) is { } cells)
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
        PaylineController.instance.OrNull()?.ShowPaylineResults(_lastPaylineResults,
            loop: !_inFreeSpinMode && !_isAutoSpinning, showAllWins: summary._freeSpins == 0, playFirstSound: true);
        TakeJackpot(model);
        if (JackpotWinnerDialog._blockReels)
            yield return WaitFor(finished: () => !JackpotWinnerDialog._blockReels,
                window: () => JackpotWinnerDialog.instance);
        JackpotWinnerDialog._blockReels = false;
        yield return OnAfterShowPaylineResultsBlocking.Run();
        while (BigWinText.IsRunning)
            yield return null;
        OnBeforeCreditsAssign.Raise();
    }

    private void TakeJackpot(SlotMachineModel model)
    {
        var tournament = TournamentDataManager.instance.OrNull();
        if (_isFreeSpinningOrWonFreeSpins || tournament?.IsProgressiveWinner() != true)
            return;
        // The next spin can be told to bring the wheel that pays the jackpot, unless the server decides the stops.
        if (_themeConfig!._canOverrideJackpot && !PredefinedReelIndexController._enableIndexes)
        {
            model._nextSpinForcedWinOverride = new ForcedWinOverride { _toWin = ForcedWinType.Bonus };
            return;
        }
        var jackpot = tournament.TryClaimProgressiveGift();
        if (jackpot <= 0)
            return;
        JackpotWinnerDialog._blockReels = true;
        UiManager.instance.ShowJackpotWinnerWindow(jackpot);
        SetAutoSpin(false);
    }

    // Points fly after the show of the win, which they would give away. Diamonds fly with whatever brings them.
    private void SpewPoints(SlotMachineModel model, SpinResultSummary summary)
    {
        var points = summary._tournamentPoints + summary._bonusGamePoints;
        if (points <= 0 || summary._paysDiamonds)
            return;
        var view = GameSettings.instance._isBrisbow
            ? CreditBalance.instanceLastWin
            : CreditBalance.instanceTotalCredits;
        // Points worth ten bets send the most symbols.
        var amount = (float)(points / (model._lastBetAmount * 10));
        SpewManager.instance.OrNull()?.SpewTournamentPoints(points, amount, view.OrNull()?._coinTarget, end: null,
            onHitCb: null, creditBalance: null, delay: 0.4f, oppositeCurve: true);
    }

    private IEnumerator TellOfEpicWin(SpinResultSummary summary)
    {
        var isInDiamonds = summary._paysDiamonds && _model!._IsFreeSpinningOrWonFreeSpins;
        WinNotification.ShowWinNotifAfterBigWin((ulong)summary._totalPayout, _themeConfig?._name ?? "",
            Protocol.NotifType.Epic, preText: isInDiamonds ? Label.Icon : "");
        yield return LookAtWin();
        PromoManager.instance.OrNull()?.TriggerPromoType(Protocol.PromoInfo.TriggerType.Bigwin);
    }

    private IEnumerator SpinOn(SlotMachineModel model, SpinResultSummary summary)
    {
        var delay = DelayBeforeNextSpin(summary);
        var isFreeSpinning = model._IsFreeSpinningOrWonFreeSpins;
        // Automatic spins that a level-up has held up don't wait until all coins have set out.
        var spinsOnAfterLevelUp = _isAutoSpinning && _leveledUp;
        var stopsCoins = isFreeSpinning ? _triedToSpin : spinsOnAfterLevelUp;
        var waitsForCoins = isFreeSpinning || stopsCoins;
        if (waitsForCoins && !GameSettings.instance._isPellham)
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

    private float DelayBeforeNextSpin(SpinResultSummary summary)
    {
        if (_triedToSpin)
            return 0.4f;
        if (summary._freeSpins > 0 && !GameSettings.instance._isBrisbow)
            return _freeSpinsDelay;
        if (summary._totalPayout <= 0)
            return NO_WIN_AUTOSPIN_DELAY;
        var pulses = PaylineController.instance.OrNull()?._NUM_PULSES ?? 1;
        return _paylineAnimTime * pulses + _additionalAutospinDelay;
    }
}
