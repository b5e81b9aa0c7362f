/*
 * Runs a banner's life as one routine, ShowCustomBannerCor, which Show starts: wait, appear, grow,
 * take taps, shrink. OnUpdate keeps counting and listening for taps while the routine yields. The
 * routine ends in HideBigWinMessage, which Show also calls before a new banner, and OnUpdate when
 * a finished routine has left one up. It alone leads to FinalizeCustomBannerAnimation, which
 * resets the flags shared with the counting and tap code.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A banner grows, settles, waits for its tap and shrinks into the balance.
public partial class BigWinText
{
    private const float GROW_TIME = 0.8f;
    private const float SETTLE_TIME = 0.2f;
    private const float PAUSE_AFTER_TAP = 0.5f;
    private const float SHRINK_TIME = 0.5f;
    private const float HIDE_TIME = 0.3f;
    private const float SMALLEST = 0.1f;

    private bool _liftedBalance;

    private static UiManagerSlotMachine? Controls => SlotMachine.instance.OrNull()?._uiManagerSlotMachine.OrNull();

    /// <summary>Takes the banner away, whatever it is doing.</summary>
    public void HideBigWinMessage(bool killImmediately)
    {
        if (_currentBigWin == null)
            return;
        // Doubles as the guard: a second call, even from an OnHide handler, finds null and does
        // nothing.
        _currentBigWin = null;
        _showBigWinCor?.Stop();
        _showBigWinCor = null;
        _customBigWin.FadeAway(killImmediately ? 0 : HIDE_TIME);
        FinalizeCustomBannerAnimation();
    }

    private IEnumerator ShowCustomBannerCor(CustomBigWin.Message message, float animationTime, BigWinType tier)
    {
        yield return Wait.Seconds(_showDelay);
        _isComing = false;
        Appear(message);
        PlayBannerSound(tier);
        if (message._summary is { } summary)
            AnimateScore(message, summary._totalPayout, animationTime);
        else
            _customBigWin.ShowLiteral(message);
        _customBigWin._t.ScaleTo(1, GROW_TIME).Ease(Ease.OutExpo);
        // In Brisbow the coins fly while the banner still grows.
        if (!GameSettings.instance._isBrisbow)
            yield return Wait.Seconds(GROW_TIME);

        if (message._summary != null)
        {
            if (!_countsDiamonds)
                StartCoins();
            // Words that grew with the amount keep the middle of the screen.
            if (message._source == CustomBigWin.Message.Source.Win && !_hasRisen)
                _customBigWin.SlideDown();
        }
        yield return Wait.Seconds(SETTLE_TIME);
        // Takes one tap if the count is over by then, two if the first tap cuts it short.
        yield return WaitForTaps();

        StopCoins();
        // A message without a summary skips BeginDiamonds, so _countsDiamonds may still hold an
        // earlier banner's value; hence the test of _summary.
        var isAboutCoins = message._summary != null && !_countsDiamonds;
        var target = isAboutCoins ? CreditBalance.instanceTotalCredits.OrNull()?._coinTarget : null;
        _customBigWin.Shrink(target, SMALLEST, SHRINK_TIME);
        AudioPlayer.instance.OrNull()?._globalAudio?._textWooshOut.Play();
        yield return Wait.Seconds(SHRINK_TIME);
        HideBigWinMessage(killImmediately: true);
    }

    private void Appear(CustomBigWin.Message message)
    {
        var machine = SlotMachine.instance.OrNull();
        // A bonus game lies on the layer of full-screen windows.
        var layer = machine?._state == SlotMachine.State.MinigGame ? "FSW" : "Default";
        Node.Require<SortGroup>().SortingLayer = layer;
        var reels = message._centerOnScreen ? null : machine?._reelsHolder.OrNull();
        // The reels' place is turned into this node's space, with Z dropped to 0.
        var place = reels == null ? Vector3.Zero : Node.ToLocal(reels.Position) with { Z = 0 };
        _customBigWin.Appear(place, SMALLEST, _customBigWinSkin);
        _bigTextBigWinGlow?.Active = !GameSettings.instance._isBrisbow;
        _hasRisen = false;
        if (_customBigWinSkin is { } skin)
        {
            var payout = message._summary?._totalPayout ?? 0;
            // A label that grows starts with the one for 0, which the first ShowAmount asks for
            // too, so the start is no rise; otherwise the label fits the full payout at once.
            var growsWithAmount = skin._risesWithCount && !message._freeSpinsSummary;
            var firstLabel = LabelFor(skin, message, growsWithAmount ? 0 : payout);
            _customBigWin.ApplyRangedLabel(skin, firstLabel);
        }
        _customBigWin.Placed?.ShowPaidBefore(message._summary?._paidBefore ?? 0);
        if (message._source == CustomBigWin.Message.Source.BonusGame)
            _customBigWin.Placed?.ShowBonusGameWords();
        else if (message._freeSpinsSummary && machine?._themeConfig?._totalWords is { } words)
            _customBigWin.Placed?.ShowOwnWords(words);
        _clickCaptureCanvas.Active = true;
        Controls?.TurnOnBlackLayers(0.2f);
        // Under a total the coins fly to the balance, which must not lie in the dark.
        _liftedBalance = message._freeSpinsSummary;
        if (_liftedBalance)
            LobbyTopBar.instance.OrNull()?.MoveCreditBalanceToTop();
        OnStart.Raise(message);
    }

    private static BigWinTextSkin.RangedLabel? LabelFor(BigWinTextSkin skin,
        CustomBigWin.Message message, double amount)
    {
        if (message._messageType == CustomBigWin.MessageType.Literal)
            return skin._specificLabel;
        // Labels go by multiples of the bet: 5000 coins at a bet of 100 look up 50. Without a bet
        // InBets gives 0.
        var bets = InBets(message._summary?.ToCoins(amount) ?? amount);
        return message._freeSpinsSummary ? skin.GetRangedFreeSpinsLabel(bets) : skin.GetRangedLabel(bets);
    }

    private void FinalizeCustomBannerAnimation()
    {
        // CompleteScoreAnimation has stopped the sound itself if it ran, so only a count cut off
        // here needs it; OnStopScoreAnimation is not raised then.
        if (_count != null)
            SpewManager.instance.OrNull()?.StopCoinLoopAudio();
        _count = null;
        _autoTapTime = double.PositiveInfinity;
        _isBlockingFlow = false;
        _isWaitingForInput = false;
        _userClicked = false;
        _clickCaptureCanvas.Active = false;
        FadeBannerSound();
        StopCoins();
        Controls?.TurnOffBlackLayers(0.25f);
        // Still false when the banner goes before Appear, so nothing is restored that was not
        // lifted.
        if (_liftedBalance)
            LobbyTopBar.instance.OrNull()?.RestoreCreditBalance();
        _liftedBalance = false;
        // Raised last, when _isBlockingFlow is down and a handler finds no banner running.
        OnHide.Raise();
    }
}
