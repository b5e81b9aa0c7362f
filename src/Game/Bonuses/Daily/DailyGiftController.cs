using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One prize for each day of the player's calendar, read on the server's clock.</summary>
public partial class DailyGiftController : Component
{
    public static DailyGiftController? instance;

    public BonusButton _button = null!;

    /// <summary>Takes the usual button's place in an edition with the wheel.</summary>
    public BonusButton? _wheelButton;

    /// <summary>Where the coins set out when the lobby's button collects.</summary>
    public Node _coinSource = null!;

    /// <summary>Whether a bonus waits is known in this run; offers that come by themselves wait for that.</summary>
    public bool _checkedDailyBonus;

    /// <summary>Set by developers, it holds in place of midnight until the next collection.</summary>
    public DateTime? _nextCollectionTime;

    /// <summary>Raised when the coins of a collection have set out.</summary>
    public event Action? OnGiftCollected;

    /// <summary>From the crediting until the last coin has set out.</summary>
    public bool _CollectingGift { get; private set; }

    /// <summary>
    /// The midnight after the last collection. A collection further ahead than time zones lie apart was noted
    /// by a wrong clock, and holds nothing up.
    /// </summary>
    public static DateTime _NextCollectionTime =>
        Record.lastDayPlayed > Today.AddDays(1) ? Today : Record.lastDayPlayed.AddDays(1);

    /// <summary>The day's gift is due; never while the wheel that would give it has no slices.</summary>
    public bool _IsGiftReady
    {
        get
        {
            if (!KnowsTime)
                return false;
            _checkedDailyBonus = true;
            return HasPlayed && TimeToNextGift <= TimeSpan.Zero && !LacksWheel;
        }
    }

    /// <summary>The player's date.</summary>
    public static DateTime Today => ServerTimeManager.GetServerTimeLocal().Date;

    /// <summary>Today's gift waits for the player.</summary>
    public static bool HasGift => instance?._IsGiftReady == true;

    private static PersistedData Record => DataPersister.instance._data!;

    private static Protocol.TuningData Tuning => Brain.instance._tuningData!;

    private TimeSpan TimeToNextGift =>
        (_nextCollectionTime ?? _NextCollectionTime) - ServerTimeManager.GetServerTimeLocal();

    private static string Caption => UsesWheel ? "DAILY WHEEL" : "DAILY BONUS";

    private static bool KnowsTime => DataPersister.Existing?._data != null && BonusAmounts.AreKnown;

    private static bool HasPlayed =>
        Record.numSessions > 1 || PersistedDataLog.GetLog()?.lastSlotMachine.IsNotEmpty() == true;

    /// <summary>What the chest of a day holds.</summary>
    public static BonusAmounts AmountsOn(DateTime day) =>
        BonusAmounts.For(Tuning.dailyBase, Tuning.dailyReturningMultiplier, IsReturningOn(day));

    /// <summary>
    /// Collects today's chest, or one that was opened before midnight; false when it is not due. The callback runs when
    /// the coins have set out.
    /// </summary>
    public bool GetGift(Node effectSpawnLoc, Action? onSpewFinish = null, DateTime? openedOn = null)
    {
        if (!_IsGiftReady || _CollectingGift)
            return false;
        Logger.Log("GetGift - opening chest!");
        var day = openedOn > Record.lastDayPlayed ? openedOn.Value : Today;
        Give(AmountsOn(day).Total, day, effectSpawnLoc, onSpewFinish);
        return true;
    }

    /// <summary>The lobby's button while the bonus is due.</summary>
    [Bindable]
    public void ButtonClicked_On()
    {
        if (UsesWheel)
            UiManager.instance.ShowDailyBonusWindow();
        else if (GetGift(_coinSource))
            GlobalSounds.Play(sounds => sounds._dailyBonusCollect);
    }

    /// <summary>The way to the store beside the countdown.</summary>
    [Bindable]
    public void ButtonClicked_Off() => BonusCoins.OfferStore(_coinSource, "collect_daily_bonus");

    protected override void OnCreated()
    {
        instance = this;
        if (UsesWheel && _wheelButton != null)
            (_button, _wheelButton) = (_wheelButton, _button);
        // The button that this edition does not use; after a swap that is the usual one.
        _wheelButton?.Node.Active = false;
    }

    protected override void OnUpdate()
    {
        if (_CollectingGift)
            return;
        if (_IsGiftReady)
            _button.ShowReady();
        else if (!KnowsTime)
            _button.ShowWaitingFor(Caption, "LOADING", BonusButton.ONE_MOMENT);
        else if (!HasPlayed)
            _button.ShowWaitingFor(Caption, "PLAY TO UNLOCK", "Play a machine, and it is ready when you come back.");
        else if (LacksWheel)
            _button.ShowWaitingFor(Caption, "BACK SOON", "It is being mended, and no day is lost.");
        else
            _button.ShowCountdown(TimeToNextGift);
    }

    private static bool IsReturningOn(DateTime day) => Record.lastDayPlayed.Date == day.AddDays(-1);

    private void CountDay(DateTime day, double total)
    {
        Record.daysPlayedInARow = IsReturningOn(day) ? Record.daysPlayedInARow + 1 : 0;
        Record.lastDayPlayed = day;
        _nextCollectionTime = null;
        BonusCoins.Report(TrackingEventType.daily_bonus, total, Record.daysPlayedInARow);
    }

    private void Give(double total, DateTime day, Node from, Action? onSpewFinish)
    {
        _CollectingGift = true;
        CountDay(day, total);
        var countsIntoBalance = BonusCoins.HasPellhamLook;
        if (countsIntoBalance)
        {
            // The balance counts up by one bet at a time.
            var bet = total / CreditBalance.PELLHAM_COUNT_STEPS;
            Brain.instance._credits!.AddCredits(total, addToView: true, CreditBalanceModel.Giver.SlotMachineWin, bet);
            var seconds = CreditBalance.AnimationTimeForWinAmountSpew((float)total, bet, tag: "");
            SpewManager.instance!.LoopCoinAudio(seconds);
        }
        else
            BonusCoins.Spew(total, from, Vector3.Zero);
        HelperMethods.CallAfterDelay(GetBonus_Complete + onSpewFinish, countsIntoBalance ? 0 : BonusCoins.SPEW_TIME);
        _button.ShowCollected(total);
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: false);
    }

    private void GetBonus_Complete()
    {
        OnGiftCollected.Raise();
        _CollectingGift = false;
    }
}
