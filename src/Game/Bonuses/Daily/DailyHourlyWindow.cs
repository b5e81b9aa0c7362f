using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bonus of the day, counted out in front of the player. Every way to close it collects.</summary>
public partial class DailyHourlyWindow : FullScreenWindow
{
    public static DailyHourlyWindow? instance;

    public DailyBonusBar _dailyBonusBar = null!;
    public DailyBonusBar _playedYesterdayBar = null!;
    public DailyBonusBar _vipLevelBar = null!;
    public DailyBonusBar _totalBar = null!;

    /// <summary>Where the collected coins set out.</summary>
    public Node _coinSpew = null!;

    public string _returnText = "Play tomorrow to %MULTIPLIER% your Bonus!";
    public string _vipBonusText = "Level up VIP to MULTIPLY your Bonus!";

    private DateTime _day;
    private bool _isClosing;

    /// <summary>Fills the lines with a day's bonus and lets them come in.</summary>
    public void SetValues(DateTime day)
    {
        _day = day;
        var amounts = DailyGiftController.AmountsOn(day);
        (_dailyBonusBar.Amount, _playedYesterdayBar.Amount, _vipLevelBar.Amount, _totalBar.Amount) = (amounts.Base, amounts.Returning, amounts.Vip, amounts.Total);
        DescribeReturning(amounts.Returning > 0);
        DescribeVip(Brain.instance._vipManagerModel!);
        StartRoutine(Intro());
    }

    /// <summary>Takes the coins; the window closes when they have set out.</summary>
    [Bindable]
    public void CloseDailyHourlyWindow()
    {
        if (_isClosing)
        {
            Logger.Log("DailyHourlyWindow: Already closing!");
            return;
        }
        if (DailyGiftController.instance.OrNull()?.GetGift(_coinSpew, CloseDHWindow, _day) != true)
        {
            Hide(true);
            return;
        }
        _isClosing = true;
        LobbyTopBar.instance.OrNull()?.MoveCreditBalanceToTop();
        GlobalSounds.Play(sounds => sounds._dailyBonusCollect);
        ShowCollecting();
    }

    public override bool Advance()
    {
        if (_isClosing)
            return base.Advance();
        CloseDailyHourlyWindow();
        return true;
    }

    protected override void OnCreated()
    {
        instance = this;
        _sExpandFromPosition = null;
        base.OnCreated();
        GlobalSounds.Play(sounds => sounds._dailyBonusTrigger);
        UiManager.instance.OrNull()?.StopLobbyAmbience();
        MusicController.instance.OrNull()?.Play(AudioPlayer.instance?._globalAudio?._dailyBonusMusic, false, 0, 100, 1);
    }

    // Here and not after the coins, since the window may be closed before they are through.
    protected override void BeforeClose()
    {
        UiManager.instance.OrNull()?.PlayFirstMusic();
        LobbyTopBar.instance.OrNull()?.RestoreCreditBalance();
    }

    private void CloseDHWindow()
    {
        if (this.Exists())
            HideOrHideImmediately(true);
    }

    private void DescribeReturning(bool isReturning)
    {
        var multiplier = Brain.instance._tuningData?.dailyReturningMultiplier ?? 1;
        if (!isReturning)
        {
            _playedYesterdayBar.ShowMissed(_returnText.Replace("%MULTIPLIER%", multiplier == 2 ? "DOUBLE" : Times(multiplier)));
            return;
        }
        // The record counts the days after the first, and not yet today.
        _playedYesterdayBar._heading!.Text = $"{DataPersister.instance._data!.daysPlayedInARow + 2} days in a row";
        _playedYesterdayBar._details!.Text = $"{Times(multiplier)} for coming back";
    }

    private void DescribeVip(VipManagerModel vip)
    {
        _vipLevelBar._picture!.Sprite = VipManagerView.GetBigSpriteForVipLevel(vip.GetCurrentLevel());
        if (vip.GetCurrentLevel() <= 0)
        {
            _vipLevelBar.ShowMissed(_vipBonusText);
            return;
        }
        _vipLevelBar._heading!.Text = "VIP " + vip.GetCurrentVipLevelName();
        _vipLevelBar._details!.Text = $"{Times(vip.GetCurrentDailyGiftMultiplier())} your bonus";
    }

    private static string Times(float multiplier) => FormattableString.Invariant($"{multiplier:0.##}x");
}
