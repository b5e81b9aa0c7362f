/*
 * Counts a banner's amount up by the clock. AnimateScore starts a Count, OnUpdate drives CountOn,
 * and CompleteScoreAnimation ends it, when the time is up or a tap cuts in. A non-null _count
 * means that counting runs; the tap and hide steps read it too.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class BigWinText
{
    private Count? _count;
    private bool _hasRisen;

    /// <summary>The number that counts up.</summary>
    public double _currentTextAmount { get; private set; }

    private sealed record Count(CustomBigWin.Message Message, double Amount, double Start, float Seconds);

    /// <summary>Lets a running count-up jump to its end.</summary>
    public void CompleteScoreAnimation()
    {
        if (_count is not { } count)
            return;
        ShowAmount(count, count.Amount);
        // Cleared before the event, so a handler that calls this method again returns at once.
        _count = null;
        SpewCountedDiamonds(count);
        _customBigWin.Beat();
        _customBigWin.Placed?.ShowCounted();
        SpewManager.instance.OrNull()?.StopCoinLoopAudio();
        AskForTap();
        OnStopScoreAnimation.Raise();
    }

    private void AnimateScore(CustomBigWin.Message message, double amount, float seconds)
    {
        _count = new Count(message, amount, Time.Now, seconds);
        // Goes before ShowAmount, since it decides _countsDiamonds and with it the icon.
        BeginDiamonds(message);
        SpewManager.instance.OrNull()?.LoopCoinAudio(seconds);
        ShowAmount(_count, 0);
    }

    private void CountOn()
    {
        if (_count is not { } count)
            return;
        // Squaring the share makes a slow start: 1000 shows 250 at half time. Zero seconds give no
        // share below 1, so the count completes at once.
        var share = (Time.Now - count.Start) / count.Seconds;
        if (share < 1)
            ShowAmount(count, Math.Floor(count.Amount * share * share));
        else
            CompleteScoreAnimation();
    }

    /// <summary>
    /// The label changes first, so the number lands on the one now placed.
    /// </summary>
    private void ShowAmount(Count count, double amount)
    {
        _currentTextAmount = amount;
        if (_customBigWinSkin?._risesWithCount == true && !count.Message._freeSpinsSummary)
            RiseTo(LabelFor(_customBigWinSkin, count.Message, amount), _customBigWinSkin);
        _customBigWin.Placed?._creditText?.SetNumber(amount, _countsDiamonds ? Label.Icon : "");
    }

    private void RiseTo(BigWinTextSkin.RangedLabel? label, BigWinTextSkin skin)
    {
        if (label == null || label == _customBigWin.PlacedLabel)
            return;
        _hasRisen = true;
        _customBigWin.Rise();
        _customBigWin.ApplyRangedLabel(skin, label);
        ShowBonusDiamonds();
    }
}
