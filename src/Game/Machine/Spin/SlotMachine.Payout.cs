using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The coins are the player's already: here they pop up, fly, and are counted on the screen.
public sealed partial class SlotMachine
{
    /// <summary>Stands before amounts that are counted in tournament points.</summary>
    private const string POINTS = "<sprite=0>";

    /// <summary>From the free spins' total to where a win's amount is clear of message line and praise.</summary>
    private static readonly Vector3 AboveMessages = new(0, 196, 0);

    private IEnumerator PayOut(SlotMachineModel model, SpinResultSummary summary)
    {
        // Their total has begun with it, behind the screen that opens them.
        if (WonFreeSpins())
            PopUpAmount(model, model._freeSpinPayout);
        var view = CreditBalance.instanceLastWin.OrNull();
        var hasWon = summary._totalPayout > 0 || _bonusGameWinnings > 0;
        if (hasWon)
        {
            // Over free spins the wins add up.
            if (GameSettings.instance._isPellham || !_isFreeSpinningOrWonFreeSpins)
                view?.Reset();
            var bannerTime = ShowAmount(model, summary);
            yield return UntilBannerCounts();
            view = CountUp(model, summary, bannerTime);
            yield return WaitForBanner();
            _bigWinBannerClosed = true;
        }
        if (_themeConfig?._bonusAfterPayout != true || !hasWon && summary._freeSpins > 0)
            yield break;
        yield return Hooks.KeepGoing(MiniGameLoop(summary));
        if (_bonusGameWinnings <= 0)
            yield break;
        if (!hasWon)
            view?.Reset();
        AddBonusWinnings(view, immediately: false);
    }

    // Answers how long a banner will count, or 0 without one.
    private float ShowAmount(SlotMachineModel model, SpinResultSummary summary)
    {
        if (!_gotBigWin)
            PopUpAmount(model, summary._totalPayout);
        if (!_gotBigWin || !shouldShowBigTextAnimation || summary._freeSpins > 0 && _prevNumFreeSpins == 0)
            return 0;
        _triedToSpin = false;
        return BigWinText.instance.OrNull() is { _customBigWinSkin: not null } banner
            ? banner.ShowBigWinBigWinCustom(summary)
            : 0;
    }

    private void PopUpAmount(SlotMachineModel model, double amount)
    {
        if (amount <= 0 || !GameSettings.instance._animationSettings._hasCoinsTextAnimations
            || !_regularWinMessages.Exists())
            return;
        if (model._IsFreeSpinningOrWonFreeSpins && CreditBalance.instanceFreeSpin.OrNull()?._coinTarget is { } place)
            _regularWinMessages.ShowWinAmount(amount, place.Position + AboveMessages, 1.6f, 1);
        else
            _regularWinMessages.ShowWinAmount(amount, 1.6f, 1);
    }

    // Diamonds make no sum with coins, and the total of free spins must not bring them a second time.
    private void AddBonusWinnings(CreditBalance? view, bool immediately)
    {
        if (!_model!.PaysDiamonds)
            view?.AddCredits(_bonusGameWinnings, immediately);
        else if (view?.GetCredits() == 0)
            view.AddCredits(_bonusGameWinnings, immediately, preText: POINTS);
    }

    private CreditBalance? CountUp(SlotMachineModel model, SpinResultSummary summary, float leastTime)
    {
        var isPellham = GameSettings.instance._isPellham;
        var payout = summary._totalPayout;
        if (!_gotBigWin && _themeConfig?._showRegularMessages == true)
            _regularWinMessages.OrNull()?.ShowRandom();
        var ofFreeSpins = _doneFreeSpinning && !_gotBigWin;
        var view = (ofFreeSpins ? CreditBalance.instanceFreeSpin : CreditBalance.instanceLastWin).OrNull();
        var time = Math.Max(leastTime,
            CreditBalance.AnimationTimeForWinAmountSpew((float)payout, 0, _gotBigWin ? "big_win" : ""));
        view?.AddCredits(payout, immediately: ofFreeSpins || isPellham && _doneFreeSpinning,
            giver: CreditBalanceModel.Giver.SlotMachineWin, timeOverride: time);
        if ((isPellham || !_isFreeSpinningOrWonFreeSpins) && _bonusGameWinnings > 0)
            AddBonusWinnings(view, immediately: true);
        if (_doneFreeSpinning && _gotBigWin)
            CreditBalance.instanceFreeSpin.OrNull()?.AddCredits(payout, immediately: false, timeOverride: time);
        if (payout > 0)
        {
            UiManagerBrisbow.instance.OrNull()?.AnimateCreditsFor(time);
            SendPayout(payout, time, model._IsFreeSpinningOrWonFreeSpins, summary._paysDiamonds);
        }
        return view;
    }

    // To the balance, or to the total of free spins, which has the last one's win already.
    private void SendPayout(double payout, float time, bool freeSpinning, bool inDiamonds)
    {
        if (_doneFreeSpinning || SpewManager.instance.OrNull() is not { } spew)
            return;
        var target = (freeSpinning ? CreditBalance.instanceFreeSpin : CreditBalance.instanceTotalCredits).OrNull();
        var flies = !_gotBigWin || _themeConfig?._alwaysSpewCoinsOnWin == true;
        if (inDiamonds && freeSpinning)
        {
            if (flies)
                spew.SpewTournamentPoints(payout, 0.3f, _spewCoinsTransform, target?._coinTarget, null,
                    target, 0, false, POINTS);
        }
        else if (flies && !GameSettings.instance._isPellham)
            spew.SpewCoinsLoop(time, _spewCoinsTransform, freeSpinning ? new Vector3(-95, 58, 0) : Vector3.Zero, target,
                freeSpinning ? new Vector3(512, 300, _spewCoinsTransform.OrNull()?.Position.Z ?? 0) : Vector3.Zero,
                payout, false, true, "");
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
        while (BigWinText.instance.OrNull() is { _isBlockingFlow: true, _isComing: true })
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
