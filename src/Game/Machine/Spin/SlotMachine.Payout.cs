using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The coins are the player's already: here they pop up, fly, and are counted on the screen.
public sealed partial class SlotMachine
{
    /// <summary>The share of all tournament symbols that fly for a bet, a win, and the total of free spins.</summary>
    private const float SYMBOLS_OF_BET = 0.1f, SYMBOLS_OF_WIN = 0.3f, SYMBOLS_OF_TOTAL = 0.6f;

    /// <summary>From the free spins' total to where a win's amount is clear of message line and praise.</summary>
    private static readonly Vector3 AboveMessages = new(0, 196, 0);

    /// <summary>Each win is counted from 0. Over free spins they add up, except in Pellham.</summary>
    private bool CountsFromZero => GameSettings.instance._isPellham || !_isFreeSpinningOrWonFreeSpins;

    private IEnumerator PayOut(SlotMachineModel model, SpinResultSummary summary)
    {
        // A win that brings free spins has moved into their total, and is no payout of its own any more.
        if (WonFreeSpins())
            PopUpAmount(model, model._freeSpinPayout);
        var view = CreditBalance.instanceLastWin.OrNull();
        var hasWon = summary._totalPayout > 0 || _bonusGameWinnings > 0;
        var hasJackpot = _jackpotWinnings > 0;
        if (CountsFromZero && (hasWon || hasJackpot))
            view?.Reset();
        // A jackpot has had its own window; what the spin wins besides is counted up from there.
        if (hasJackpot)
            view?.AddCredits(_jackpotWinnings, immediately: true);
        if (hasWon)
        {
            var bannerTime = ShowAmount(model, summary);
            yield return UntilBannerCounts();
            view = CountUp(model, summary, bannerTime);
            yield return WaitForBanner();
            _bigWinBannerClosed = true;
        }
        var wonOnlyFreeSpins = !hasWon && summary._freeSpins > 0;
        if (_themeConfig?._bonusAfterPayout != true || wonOnlyFreeSpins)
            yield break;
        yield return Hooks.KeepGoing(TryPlayBonusGame(summary));
        if (_bonusGameWinnings <= 0)
            yield break;
        if (!hasWon && !hasJackpot)
            view?.Reset();
        AddBonusWinnings(view, immediately: false);
    }

    // Answers how long a banner will count, or 0 without one.
    private float ShowAmount(SlotMachineModel model, SpinResultSummary summary)
    {
        if (!_gotBigWin)
        {
            PopUpAmount(model, summary._totalPayout - _toldAmount);
            return 0;
        }
        var startsFreeSpins = summary._freeSpins > 0 && _prevNumFreeSpins == 0;
        if (startsFreeSpins || !shouldShowBigTextAnimation)
            return 0;
        _triedToSpin = false;
        return BigWinText.Available?.ShowBigWinBigWinCustom(summary) ?? 0;
    }

    private void PopUpAmount(SlotMachineModel model, double amount)
    {
        if (amount < 1 || !GameSettings.instance._animationSettings._hasCoinsTextAnimations
            || !_regularWinMessages.Exists())
            return;
        if (model._IsFreeSpinningOrWonFreeSpins && CreditBalance.instanceFreeSpin.OrNull()?._coinTarget is { } place)
            _regularWinMessages.ShowWinAmount(amount, place.Position + AboveMessages,
                particleDestroyTime: 1.6f, destroyTime: 1);
        else
            _regularWinMessages.ShowWinAmount(amount, particleDestroyTime: 1.6f, destroyTime: 1);
    }

    // Diamonds make no sum with coins, and the total of free spins must not bring them a second time.
    private void AddBonusWinnings(CreditBalance? view, bool immediately)
    {
        if (!_model!.PaysDiamonds)
            view?.AddCredits(_bonusGameWinnings, immediately);
        else if (view?.GetCredits() == 0)
            view.AddCredits(_bonusGameWinnings, immediately, preText: Label.Icon);
    }

    private CreditBalance? CountUp(SlotMachineModel model, SpinResultSummary summary, float leastTime)
    {
        var payout = summary._totalPayout;
        if (!_gotBigWin && _themeConfig?._showRegularMessages == true)
            _regularWinMessages.OrNull()?.ShowRandom();
        var time = CreditBalance.AnimationTimeForWinAmountSpew((float)payout, overrideBetAmount: 0,
            tag: _gotBigWin ? "big_win" : "");
        time = Math.Max(time, leastTime);

        // What the last free spin has won joins the total: at once, or counted up along with its banner.
        var joinsTotal = _doneFreeSpinning && !_gotBigWin;
        var view = (joinsTotal ? CreditBalance.instanceFreeSpin : CreditBalance.instanceLastWin).OrNull();
        // Where a big win counts up in the total, Pellham shows it at once as the last win.
        var immediately = joinsTotal || (_doneFreeSpinning && GameSettings.instance._isPellham);
        view?.AddCredits(payout, immediately, giver: CreditBalanceModel.Giver.SlotMachineWin, timeOverride: time);
        if (_bonusGameWinnings > 0 && CountsFromZero)
            AddBonusWinnings(view, immediately: true);
        if (_doneFreeSpinning && _gotBigWin)
            CreditBalance.instanceFreeSpin.OrNull()?.AddCredits(payout, immediately: false, timeOverride: time);
        if (payout > 0)
        {
            UiManagerBrisbow.instance.OrNull()?.AnimateCreditsFor(time);
            SendPayout(model, summary, time);
        }
        return view;
    }

    // To the balance, or to the total of free spins, which has the last one's win already.
    private void SendPayout(SlotMachineModel model, SpinResultSummary summary, float time)
    {
        if (_doneFreeSpinning || SpewManager.instance.OrNull() is not { } spew)
            return;
        var payout = summary._totalPayout;
        var target = WinsTarget;
        var flies = !_gotBigWin || _themeConfig?._alwaysSpewCoinsOnWin == true;
        if (summary._paysDiamonds && model._IsFreeSpinningOrWonFreeSpins)
        {
            // Those of a big win fly from its banner.
            if (flies)
                spew.SpewTournamentPoints(payout, SYMBOLS_OF_WIN, _spewCoinsTransform, target?._coinTarget,
                    onHitCb: null, creditBalance: target, preText: Label.Icon);
        }
        else if (flies && !GameSettings.instance._isPellham)
        {
            // Straight from the button, on a way that the coins choose.
            var startOffset = Vector3.Zero;
            var middle = Vector3.Zero;
            if (model._IsFreeSpinningOrWonFreeSpins)
            {
                // From beside the button's upper left, and through the middle of the screen.
                startOffset = new Vector3(-95, 58, 0);
                middle = new Vector3(512, 300, _spewCoinsTransform.OrNull()?.Position.Z ?? 0);
            }
            spew.SpewCoinsLoop(time, _spewCoinsTransform, startOffset, target, middle, payout);
        }
        else
        {
            if (flies && !GameSettings.instance._isBrisbow)
                spew.LoopCoinAudio(time);
            target?.AddCredits(payout, immediately: false,
                giver: CreditBalanceModel.Giver.SlotMachineWin, timeOverride: time);
        }
    }

    // For a spin that is never shown to its end.
    private void ShowRecordedCoins()
    {
        SpewManager.instance.OrNull()?.CountCoinsInFlight();
        if (CreditBalance.instanceTotalCredits.OrNull() is { } view)
            view.AddCredits(_model!._data.numCoins - view.GetCredits(), immediately: true);
        MasteryStarsView.instance.OrNull()?.Forget();
    }

    // Ahead of the banner, the balance would give away how far it will count.
    private static IEnumerator UntilBannerCounts()
    {
        while (BigWinText.IsRunning && BigWinText.instance!._isComing)
            yield return null;
    }

    // A tap on the banner ends the coins as well, and is no wish for the next spin.
    private IEnumerator WaitForBanner()
    {
        while (BigWinText.IsRunning)
        {
            if (BigWinText.instance!._interrupted)
                SpewManager.instance.OrNull()?.StopCoinsLoop();
            yield return null;
            _triedToSpin = false;
        }
    }
}
