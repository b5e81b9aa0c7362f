/*
 * Shows what a finished series of free spins has won, and moves it on. SumUpFreeSpins reports
 * special spins by themselves, and goes further only when _doneFreeSpinning is set.
 * ShowFreeSpinTotal lets the last win play out, shows the total on the banner, and counts coins
 * over to the balance or sends diamonds to the tournament. _freeSpinTotal carries the sum through
 * these steps and into the last-win view.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    /// <summary>The coins of the total pass here, so that they don't cross the number on the banner.</summary>
    private static readonly Vector3 AroundBanner = new(10, 300, 0);

    /// <summary>The coins of the whole series, or the diamonds that the screen has counted.</summary>
    private double _freeSpinTotal;

    private IEnumerator SumUpFreeSpins(SlotMachineModel model, SpinResultSummary summary)
    {
        // Comes before the check below, since special spins can run out while free spins are left.
        if (DoneSpecialSpinning(model, summary))
            TrackSpecialSpinResults(model);
        if (!_doneFreeSpinning)
            yield break;
        // Diamonds are reported in ShowFreeSpinTotal, where their total is read from the screen;
        // doing it here too would report the series twice.
        if (!model.PaysDiamonds)
            TrackFreeSpinResults(model, model._freeSpinTournamentPoints);
        OnBeforeFreeSpinsSummary.Raise(model._freeSpinPayout);
        _freeSpinTotal = model._freeSpinPayout;
        // Diamonds, the points of some tournaments, come with every free spin, also with those that win nothing.
        if (_freeSpinTotal > 0 || model.PaysDiamonds)
            yield return Hooks.KeepGoing(ShowFreeSpinTotal(model, summary));

        _uiManagerSlotMachine.OrNull()?.SetFreeSpinUiEnabled(false, immediate: GameSettings.instance._isPellham);
        // Reached with a total of 0 as well, so the last-win view ends on the sum of the series
        // and not on the last spin's win.
        ShowTotal(CreditBalance.instanceLastWin.OrNull(), model);
        OnAfterFreeSpinsSummary.Raise(model._freeSpinPayout);
    }

    private IEnumerator ShowFreeSpinTotal(SlotMachineModel model, SpinResultSummary summary)
    {
        // Taken before the waits, so that they count toward the banner's delay.
        var start = Time.Now;
        yield return WaitForBanner();
        _triedToSpin = false;
        if (IsCoinLoopRunning)
        {
            while (IsCoinLoopRunning)
                yield return null;
            yield return Wait.Seconds(0.75);
        }
        yield return Wait.Seconds(0.5);
        // Gives the last spin's diamonds time to arrive, longer if it won, before the total is
        // read from their view.
        if (model.PaysDiamonds)
            yield return Wait.Seconds(summary._totalPayout > 0 ? 1.5 : 0.75);
        // With a delay of 4 seconds and 2.5 gone, 1.5 are left to wait; a rest of 6 would be cut
        // to 3. After a big win no rest is added.
        var rest = start + _freeSpinsBannerShowDelay - Time.Now;
        if (rest > 0 && !_gotBigWin)
            yield return Wait.Seconds(Math.Min(rest, 3));

        _state = State.FreeSpinsSummary;
        if (model.PaysDiamonds)
        {
            _freeSpinTotal = CreditBalance.instanceFreeSpin.OrNull()?.GetCredits() ?? 0;
            TrackFreeSpinResults(model, _freeSpinTotal);
        }
        OnEndFreeSpins.Raise(model._freeSpinPayout);
        var countTime = ShowTotalOnBanner(model, summary);
        yield return UntilBannerCounts();
        var view = CreditBalance.instanceFreeSpin.OrNull();
        if (model.PaysDiamonds)
            view?.AddCredits(-_freeSpinTotal, immediately: false, timeOverride: countTime);
        else
            MoveCoinsToBalance(model, countTime);
        // Goes on as soon as either the banner or the count ends. The number need not have reached
        // its end, as ShowTotal sets it outright.
        while (BigWinText.IsRunning && view?._uiIsUpdating == true)
            yield return null;
        // The last win fades in over it, and must find the same number.
        ShowTotal(view, model);
        yield return WaitForBanner();
        if (model.PaysDiamonds)
            MovePointsToTournament();
        _triedToSpin = false;
        // Undoes the lower volume that MoveCoinsToBalance sets for the total's coins.
        SpewManager.instance.OrNull()?._coinHitVolume = 1;
    }

    // Answers how long the banner will count, or 0 without one.
    private float ShowTotalOnBanner(SlotMachineModel model, SpinResultSummary summary)
    {
        var banner = BigWinText.Available;
        if (banner == null || !GameSettings.instance._animationSettings._hasFreeSpinSummaryBanner)
            return 0;
        var total = new SpinResultSummary(_freeSpinTotal)
        {
            _paysDiamonds = summary._paysDiamonds,
            _diamondsPerCoin = summary._diamondsPerCoin,
            _paidBefore = model._freeSpinPayoutBefore,
        };
        return banner.ShowFreeSpinsSummary(total, fromMinigame: false);
    }

    private void MoveCoinsToBalance(SlotMachineModel model, float leastTime)
    {
        var total = model._freeSpinPayout;
        var isPellham = GameSettings.instance._isPellham;
        var from = CreditBalance.instanceFreeSpin.OrNull();
        var to = CreditBalance.instanceTotalCredits.OrNull();
        var spew = SpewManager.instance.OrNull();
        // The tier follows the win as a multiple of the last bet: 5000 coins at a bet of 100 give
        // 50.
        var tier = BigWinText.GetBigWinType((float)(total / model._lastBetAmount));
        var time = isPellham
            ? CreditBalance.AnimationTimeForWinAmountSpew((float)total, overrideBetAmount: 0, tag: "")
            : CreditBalance.AnimationTimeForWinAmountCountUp(tier, tag: "");
        // Never shorter than the banner: a count of 4 seconds beside a banner of 6 takes 6.
        // Without a banner leastTime is 0 and changes nothing.
        time = Math.Max(time, leastTime);
        // Both views take the same amount and time, so one falls as the other rises. This also
        // happens when there are no coins to fly.
        to?.AddCredits(total, immediately: false, timeOverride: time);
        from?.AddCredits(-total, immediately: false, timeOverride: time);
        if (spew == null)
            return;
        // Pellham has only the sound of the coins here; none fly.
        if (isPellham)
        {
            spew.StopCoinsLoop();
            spew.LoopCoinAudio(time);
            return;
        }
        spew._coinHitVolume = 0.3f;
        // The balance has been given the total above, so the flying coins add 0; otherwise it
        // would show the win twice.
        spew.SpewCoinsLoop(time, from?._coinTarget, startPosMod: Vector3.Zero, to, AroundBanner, coinsToAddToView: 0);
    }

    private void MovePointsToTournament() =>
        SpewManager.instance.OrNull()?.SpewTournamentPoints(_freeSpinTotal, SYMBOLS_OF_TOTAL,
            CreditBalance.instanceFreeSpin.OrNull()?._coinTarget, end: null, onHitCb: null, creditBalance: null,
            oppositeCurve: GameLoadingManager._tabletSlotMachine);

    private void ShowTotal(CreditBalance? view, SlotMachineModel model)
    {
        // Emptied first, because AddCredits adds to what the view holds.
        view?.Reset();
        view?.AddCredits(_freeSpinTotal, immediately: true, preText: model.PaysDiamonds ? Label.Icon : "");
    }

    // Special spins were played, none is left, and this one has won no more.
    private static bool DoneSpecialSpinning(SlotMachineModel model, SpinResultSummary summary) =>
        model._specialSpinCount > 0 && model._numSpecialSpins == 0 && summary._specialSpins == 0;

    private void TrackSpecialSpinResults(SlotMachineModel model) =>
        TrackFeature("special_spins", model._specialSpinCount, reTriggers: 0, model._specialSpinPayout,
            model._specialSpinTournamentPoints, model._specialSpinXp);

    private void TrackFreeSpinResults(SlotMachineModel model, double points) =>
        TrackFeature("free_spins", model._freeSpinCnt, model._freeSpinReTriggers, model._freeSpinPayout,
            points, model._freeSpinXp);

    /// <summary>
    /// The casts drop fractions, so 12.7 coins are reported as 12.
    /// </summary>
    private void TrackFeature(string feature, int spins, int reTriggers, double coins, double points, double xp) =>
        _spinTracking.AddFeatureWin(new TrackingEvent(TrackingEventCategory.play, TrackingEventType.feature_win)
        {
            feature = feature,
            val = spins,
            val2 = reTriggers,
            coin_source = (ulong)coins,
            tournament_gems_source = (ulong)points,
            exp_source = (ulong)xp,
        });
}
