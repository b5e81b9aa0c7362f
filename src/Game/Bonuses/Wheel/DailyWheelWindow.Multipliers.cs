/*
 * Runs the stage between the wheel's arrival and the spin. DescribeMultipliers fills both tiles
 * while the window is set up, and OnShowComplete then starts ShowMultipliers, which brings in one
 * tile after the other and raises the slices through Raise. Whether the routine runs out or the
 * player cuts it short, SkipToSpin brings tiles, wheel and top prize to the same end state. The
 * window's click handlers read _multiplierCor to tell whether this stage is still running.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Before the spin, coming back and the VIP level raise the slices in front of the player, one after the other.
public sealed partial class DailyWheelWindow
{
    public DailyWheelMultiplier _returnTile = null!;
    public DailyWheelMultiplier _vipTile = null!;

    /// <summary>Stands in the spin button's place while the multipliers come, for whoever won't watch.</summary>
    public Node? _earlySpin;

    /// <summary>Names the greatest prize on the wheel.</summary>
    public Label? _topPrizeText;
    public SoundClip? _multiplierAppear;
    public SoundClip? _prizesIncrease;
    public float _increasePrizesAnimTime = 2;
    public float _increasePrizesDelayBetweenSlices = 0.1f;
    public float _minWaitTimeForMultipliers = 1.5f;
    public float _multiplierFadeOutTime = 0.5f;

    private Routine? _multiplierCor;
    private Tween? _topPrizeRise;

    private float ReturnMultiplier { get; set; }

    private float VipMultiplier { get; set; }

    /// <summary>
    /// Worked out from the slices at each read, so it follows every raise; it needs at least one
    /// slice.
    /// </summary>
    private double TopPrize => _wheel.Slices.Max(slice => slice.Value);

    /// <summary>Shows both multipliers and the raised slices at once, and offers the spin.</summary>
    public void SkipToSpin()
    {
        _multiplierCor?.Stop();
        _multiplierCor = null;
        _earlySpin?.Active = false;
        _returnTile.Settle(seconds: 0);
        _vipTile.Settle(seconds: 0);
        // The wheel gets the whole product, however many tiles have had their turn: 2 and 1.5 give
        // 3.
        _wheel.SkipToSpin(ReturnMultiplier * VipMultiplier);
        // The rise is stopped before the label is written, or its next step would put an older
        // number back.
        _topPrizeRise?.Kill();
        _topPrizeText?.SetNumber(TopPrize, DailyWheelPopup.COIN_AMOUNT_PREFIX);
    }

    /// <summary>Cuts the multipliers short, and spins.</summary>
    [Bindable]
    public void SpinAlready()
    {
        SkipToSpin();
        _wheel.Spin();
    }

    private void DescribeMultipliers()
    {
        var vip = Brain.instance._vipManagerModel!;
        var forReturning = Brain.instance._tuningData!.dailyReturningMultiplier;
        var hasReturned = _controller._gotReturnBonus;
        // A missed bonus counts as 1, which leaves product and slices alone, though its tile still
        // names what returning would have brought.
        ReturnMultiplier = hasReturned ? forReturning : 1;
        VipMultiplier = vip.GetCurrentDailyGiftMultiplier();
        // The record counts the days after the first.
        var days = DataPersister.instance._data!.daysPlayedInARow + 1;
        _returnTile.Describe(forReturning, isMissed: !hasReturned,
            hasReturned ? $"{days} DAYS IN A ROW" : "COME BACK TOMORROW");
        _vipTile.Describe(VipMultiplier, isMissed: false, vip.GetCurrentVipLevelName().ToUpperInvariant());
        _vipTile._picture.Sprite = VipManagerView.GetBigSpriteForVipLevel(vip.GetCurrentLevel());
        // Reads the wheel's slices, so the wheel must have its prizes before this method runs.
        _topPrizeText?.SetNumber(TopPrize, DailyWheelPopup.COIN_AMOUNT_PREFIX);
    }

    private void OnShowComplete()
    {
        if (GameSettings.instance._isVendrick)
        {
            SkipToSpin();
            return;
        }
        _earlySpin?.Active = true;
        _multiplierCor = StartRoutine(ShowMultipliers());
    }

    private IEnumerator ShowMultipliers()
    {
        foreach (var (tile, multiplier) in new[] { (_returnTile, ReturnMultiplier), (_vipTile, VipMultiplier) })
        {
            _multiplierAppear.Play();
            yield return tile.Appear();
            if (multiplier > 1)
            {
                Raise(multiplier);
                yield return Wait.Seconds(_increasePrizesAnimTime);
            }
            // Appear has used up part of the minimum time, so only the rest is waited: 1.5 - 0.5 =
            // 1 second by default. The minimum must therefore not be below APPEAR_TIME.
            yield return Wait.Seconds(_minWaitTimeForMultipliers - DailyWheelMultiplier.APPEAR_TIME);
            tile.Settle(_multiplierFadeOutTime);
            yield return Wait.Seconds(_multiplierFadeOutTime);
        }
        // Cleared first, so that SkipToSpin does not stop the very routine that is calling it.
        _multiplierCor = null;
        SkipToSpin();
    }

    private void Raise(float multiplier)
    {
        // Must be read before MultiplyPrizes; the tween's end value is read after it, so the label
        // climbs from the old top prize to the raised one.
        var before = TopPrize;
        _prizesIncrease.Play();
        _wheel.MultiplyPrizes(multiplier, _increasePrizesDelayBetweenSlices, _increasePrizesAnimTime, OnComplete: null);
        _topPrizeRise = Tweens.Number(this, before, TopPrize, _increasePrizesAnimTime,
            coins => _topPrizeText?.SetNumber(coins, DailyWheelPopup.COIN_AMOUNT_PREFIX));
    }
}
