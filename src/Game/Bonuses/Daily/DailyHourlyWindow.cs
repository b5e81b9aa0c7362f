using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bonus of the day, counted out in front of the player. Every way to close it collects.</summary>
public partial class DailyHourlyWindow : FullScreenWindow
{
    public static DailyHourlyWindow? instance;

    public Label _dailyHourlyHeadingText = null!;
    public DailyBonusBar _dailyBonusBar = null!;
    public DailyBonusBar _playedYesterdayBar = null!;
    public DailyBonusBar _vipLevelBar = null!;
    public DailyBonusBar _totalBar = null!;

    /// <summary>Where the collected coins set out.</summary>
    public Node _coinSpew = null!;

    public SoundClip? _showSound;
    public string _returnText = "Play tomorrow to %MULTIPLIER% your Bonus!";
    public string _vipBonusText = "Level up VIP to MULTIPLY your Bonus!";

    /// <summary>The colour of what the texts mark as highlight; without one the marks stay as they are.</summary>
    public string _highlightColor = "";

    private DateTime _day;
    private bool _isHourly;
    private bool _isClosing;

    private static MusicClip? Music => AudioPlayer.instance?._globalAudio?._dailyBonusMusic;

    // A player who is out of coins is given his bonus where he plays.
    private static bool IsOverMachine => SlotMachine.instance?._themeLoaded == true && SlotMachine.instance.IsLive;

    /// <summary>Fills the lines with today's bonus, or with the timed one, and lets them come in.</summary>
    public void SetValues(BonusAmounts amounts, bool isHourly)
    {
        _day = DailyGiftController.Today;
        _isHourly = isHourly;
        if (isHourly)
        {
            _dailyHourlyHeadingText.Text = "HOURLY BONUS!";
            _dailyBonusBar._heading!.Text = "Hourly Bonus";
            _dailyBonusBar._details!.Text = "";
        }
        _dailyBonusBar.Amount = amounts.Base;
        _playedYesterdayBar.Amount = amounts.Returning;
        _vipLevelBar.Amount = amounts.Vip;
        _totalBar.Amount = amounts.Total;
        DescribeReturning(amounts.Returning > 0);
        DescribeVip(Brain.instance._vipManagerModel!);
        StartRoutine(StartAnimations());
        _showSound.Play();
    }

    /// <summary>Turns a text's highlight marks into its colour.</summary>
    public string SetHighlightColors(string rawText) =>
        _highlightColor.IsEmpty()
            ? rawText
            : rawText.Replace("<highlight>", $"<color={_highlightColor}>").Replace("</highlight>", "</color>");

    /// <summary>Takes the coins; the window closes when they have set out.</summary>
    [Bindable]
    public void CloseDailyHourlyWindow()
    {
        if (_isClosing)
        {
            Logger.Log("DailyHourlyWindow: Already closing!");
            return;
        }
        var collected = _isHourly
            ? Bonus.instance.OrNull()?.GetBonus(_coinSpew, CloseDHWindow)
            : DailyGiftController.instance.OrNull()?.GetGift(_coinSpew, CloseDHWindow, _day);
        if (collected != true)
        {
            // A plain `Hide` would ask `Advance`, and so come back here.
            Hide(overrideAdvance: true);
            return;
        }
        _isClosing = true;
        if (!BonusCoins.HasPellhamLook)
            LobbyTopBar.instance.OrNull()?.MoveCreditBalanceToTop();
        GlobalSounds.Play(sounds => sounds._dailyBonusCollect);
        ShowCollecting();
    }

    /// <summary>A wish to close collects first.</summary>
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
        // Or it would grow out of a button that has opened another window.
        _sExpandFromPosition = null;
        base.OnCreated();
        GlobalSounds.Play(sounds => sounds._dailyBonusTrigger);
        UiManager.instance.OrNull()?.StopLobbyAmbience();
        if (IsOverMachine)
            MusicController.instance.OrNull()?.PlayInterlude(Music);
        else
            MusicController.instance.OrNull()?.Play(Music, forcePlay: false, delay: 0, priority: 100, volume: 1);
    }

    // Here and not after the coins, since the window may be closed before they are through.
    protected override void BeforeClose()
    {
        if (IsOverMachine)
            MusicController.instance.OrNull()?.PlaySavedMusic(interlude: Music);
        else
            UiManager.instance.OrNull()?.PlayFirstMusic();
        LobbyTopBar.instance.OrNull()?.RestoreCreditBalance();
    }

    // Runs when the collected coins have set out.
    private void CloseDHWindow()
    {
        if (this.Exists())
            HideOrHideImmediately(runPendingActions: true);
    }

    private void DescribeReturning(bool isReturning)
    {
        var tuning = Brain.instance._tuningData;
        var multiplier = (_isHourly ? tuning?.hourlyReturningMultiplier : tuning?.dailyReturningMultiplier) ?? 1;
        if (!isReturning)
        {
            _playedYesterdayBar.ShowMissed(SetHighlightColors(GetReturnHint(multiplier)));
            return;
        }
        // The record leaves out the first day, and while the bonus of the day is on show, today as well.
        var daysLeftOut = _isHourly ? 1 : 2;
        var days = DataPersister.instance._data!.daysPlayedInARow + daysLeftOut;
        _playedYesterdayBar._heading!.Text = $"{days} days in a row";
        _playedYesterdayBar._details!.Text = $"{BonusCoins.Times(multiplier)} for coming back";
    }

    private string GetReturnHint(float multiplier)
    {
        var times = BonusCoins.Times(multiplier);
        if (_returnText.Contains("{0}"))
            return _returnText.Replace("{0}", times);
        // A mark that lacks its end stays in the text as it is.
        if (_returnText.Contains("%MULTIPLIER"))
            return _returnText.Replace("%MULTIPLIER%", multiplier == 2 ? "DOUBLE" : times);
        return "";
    }

    private void DescribeVip(VipManagerModel vip)
    {
        _vipLevelBar._picture!.Sprite = VipManagerView.GetBigSpriteForVipLevel(vip.GetCurrentLevel());
        if (vip.GetCurrentLevel() <= 0)
        {
            _vipLevelBar.ShowMissed(SetHighlightColors(_vipBonusText));
            return;
        }
        _vipLevelBar._heading!.Text = "VIP " + vip.GetCurrentVipLevelName();
        if (GameSettings.instance._isBrisbow)
            _vipLevelBar._heading.Color = VipManagerView.GetTextColorForLevel(vip.GetCurrentLevel());
        _vipLevelBar._details!.Text = $"{BonusCoins.Times(vip.GetCurrentDailyGiftMultiplier())} your bonus";
    }
}
