using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The chest in the lobby that fills again after a while of the server's time.</summary>
public partial class Bonus : Component
{
    private const double MINUTES_TO_FIRST_BONUS = 15;

    /// <summary>The amount counts up for so many coin sounds, in the top bar as on the button.</summary>
    private const int PELLHAM_COUNT_STEPS = 5;

    public static Bonus? instance;

    public BonusButton _button = null!;

    /// <summary>Where the coins set out when the lobby's button collects.</summary>
    public Node _coinSource = null!;

    /// <summary>Where the amount pops up, seen from where the coins set out.</summary>
    public Vector3 _winAmountOffset = new(0, 160, 0);

    private PersistedData? _pd;

    /// <summary>Raised when the coins of a collection have set out.</summary>
    public event Action? _onBonusCollected;

    /// <summary>Raised when the button turns ready.</summary>
    public event Action? _onBonusReady;

    /// <summary>From the crediting until the last coin has set out.</summary>
    public bool _CollectingBonus { get; private set; }

    /// <summary>The bonus is due by the server's clock; never while that is unknown.</summary>
    public bool _IsBonusReady => KnowsTime && TimeToNextBonus() <= TimeSpan.Zero;

    /// <summary>What the chest holds.</summary>
    public BonusAmounts Amounts => BonusAmounts.For(Brain.instance._tuningData!.hourlyBase,
        Brain.instance._tuningData.hourlyReturningMultiplier, _pd!.daysPlayedInARow > 0);

    private bool KnowsTime => _pd != null && BonusAmounts.AreKnown;

    /// <summary>How long the player has to wait; negative once the bonus is due.</summary>
    public TimeSpan TimeToNextBonus() => (_pd?.bct ?? default) - ServerTimeManager.GetServerTimeUtcNow(safe: true);

    /// <summary>How many whole seconds the player has to wait; negative once the bonus is due.</summary>
    public int SecondsUntilNextBonus() => (int)Math.Round(TimeToNextBonus().TotalSeconds);

    /// <summary>Collects; false when the bonus is not due. The callback runs when the coins have set out.</summary>
    public bool GetBonus(Node effectSpawnLoc, Action? onSpewFinish = null)
    {
        if (!_IsBonusReady || _CollectingBonus)
            return false;
        Logger.Log("GetBonus - opening chest!");
        _CollectingBonus = true;
        var total = Amounts.Total;
        var collectedAt = ServerTimeManager.GetServerTimeUtcNow();
        _pd!.bcct = collectedAt;
        _pd.bct = collectedAt.AddSeconds(BonusModel.GetBonusTime(Brain.instance));
        BonusCoins.Report(TrackingEventType.hourly_bonus, total);

        if (GameSettings.instance._isPellham)
            Brain.instance._credits!.AddCredits(total, addToView: true, CreditBalanceModel.Giver.Other,
                betOverride: total / PELLHAM_COUNT_STEPS, playCoinSounds: true);
        else
            BonusCoins.Spew(total, effectSpawnLoc, offset: new Vector3(0, 0, -500));
        HelperMethods.CallAfterDelay(GetBonus_Complete + onSpewFinish, BonusCoins.SPEW_TIME);
        _button.ShowCollected(total);
        if (GameSettings.instance._isPellham && IsLive)
            StartRoutine(CountOnButton(total));
        RegularWinMessages.instance.OrNull()?.ShowWinAmount(total,
            effectSpawnLoc.Position + _winAmountOffset, particleDestroyTime: 1.15f, destroyTime: 1);
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: false);
        return true;
    }

    /// <summary>The lobby's button while the bonus is due.</summary>
    [Bindable]
    public void ButtonClicked_On()
    {
        if (GetBonus(_coinSource))
            GlobalSounds.Play(sounds => sounds._rewardCoins);
    }

    /// <summary>The way to the store beside the countdown.</summary>
    [Bindable]
    public void ButtonClicked_Off()
    {
        if (!_IsFBToggleState)
            BonusCoins.OfferStore(_coinSource, "collect_hourly_bonus");
    }

    protected override void OnCreated()
    {
        instance = this;
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
    }

    protected override void OnUpdate()
    {
        if (KnowsTime)
            PullIn();
        TakeTurns();
        if (_CollectingBonus || _showingBonus)
            return;
        if (!KnowsTime)
            _button.ShowWaitingFor("BONUS", "LOADING", BonusButton.ONE_MOMENT);
        else if (!_IsBonusReady)
            _button.ShowCountdown(TimeToNextBonus());
        else if (_button.Shown != BonusButton.State.Ready)
        {
            _button.ShowReady();
            _onBonusReady.Raise();
        }
    }

    private void GetBonus_Complete()
    {
        _onBonusCollected.Raise();
        _CollectingBonus = false;
    }

    private void OnDataLoaded(PersistedData pd)
    {
        _pd = pd;
        ServerTimeManager.AddOnSetServerTimeCb(PlanFirstBonus);
    }

    // One that lies further off than anybody ever waits was planned while the clock was ahead.
    private void PullIn()
    {
        var tuning = Brain.instance._tuningData!;
        var latest = ServerTimeManager.GetServerTimeUtcNow()
            .AddSeconds(Math.Max(tuning.hourlyCollectTime, tuning.hourlyCollectTimePayer));
        if (_pd!.bct > latest)
            _pd.bct = latest;
    }

    private void PlanFirstBonus()
    {
        if (!HelperMethods.IsSet(_pd!.bct))
            _pd.bct = ServerTimeManager.GetServerTimeUtcNow().AddMinutes(MINUTES_TO_FIRST_BONUS);
    }
}
