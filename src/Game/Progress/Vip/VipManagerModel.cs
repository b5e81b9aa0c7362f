using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The player's VIP level and what it is worth.</summary>
public class VipManagerModel
{
    private const int MOST_SYNC_NOTICES = 3, DAYS_BETWEEN_SYNC_NOTICES = 7;

    private readonly Brain _brain;
    private VipLevelInfo[] _table = [new("", 0)];
    private PersistedData? _pd;

    public VipManagerModel(Brain brain)
    {
        _brain = brain;
        brain._vipManagerModel = this;
        ProgressTuning.Follow(GotTuningData);
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
    }

    /// <summary>Raised when the points or the table have changed.</summary>
    public event Action? _onPointsChanged;

    /// <summary>All levels, the lowest first.</summary>
    public IReadOnlyList<VipLevelInfo> _levels => _table;

    /// <summary>All points that the player has earned.</summary>
    public int _points => (int)(_pd?.vipPoints ?? 0);

    /// <summary>The player's level opens every machine.</summary>
    public bool _allThemesUnlocked { get; private set; }

    /// <summary>The server's time on the player's clock.</summary>
    public DateTime _now => ServerTimeManager.GetServerTimeLocal(safe: true);

    /// <summary>The level above the player's; none at the top.</summary>
    public VipLevelInfo? NextLevel => _table.ElementAtOrDefault(GetCurrentLevel() + 1);

    private VipLevelInfo Current => _table[GetCurrentLevel()];

    /// <summary>Every edition has VIP levels.</summary>
    public bool IsVipSupported() => true;

    /// <summary>The player's level; 0 is the lowest.</summary>
    public int GetCurrentLevel()
    {
        var level = _table.Length - 1;
        while (level > 0 && _table[level].Points > _points)
            level--;
        return level;
    }

    /// <summary>What the player's level is called.</summary>
    public string GetCurrentVipLevelName() => Current.Name;

    /// <summary>The factor of the player's level on the experience of spins.</summary>
    public float GetCurrentXpMultiplier() => Current.XpMultiplier;

    /// <summary>The factor of the player's level on the daily and the timed bonus.</summary>
    public float GetCurrentDailyGiftMultiplier() => Current.DailyGiftMultiplier;

    /// <summary>The factor of the player's level on bought coins.</summary>
    public float GetCurrentCoinPackageMultiplier() => Current.CoinPackageMultiplier;

    /// <summary>The factor of the player's level on the VIP points of a purchase.</summary>
    public float GetCurrentPointMultiplier() => Current.PointMultiplier;

    /// <summary>The points from the beginning of the player's level to the next; 0 at the top.</summary>
    public int GetPointsForNextLevel() => NextLevel is { } next ? next.Points - Current.Points : 0;

    /// <summary>The points earned since the beginning of the player's level.</summary>
    public int GetCurrentPointsForLevel() => _points - Current.Points;

    /// <summary>Now and then tells a VIP without a login how to keep the rank elsewhere; true when it does.</summary>
    public bool ConditionallyShowVipSyncPopUp()
    {
        if (GetCurrentLevel() == 0 || SocialNetworkFacebook._loggedIn)
            return false;
        var log = DataPersister.instance._log;
        if (log == null || log.numVipSyncShown >= MOST_SYNC_NOTICES
            || _now < log.lastVipSyncShown.AddDays(DAYS_BETWEEN_SYNC_NOTICES))
            return false;
        log.lastVipSyncShown = _now;
        log.numVipSyncShown++;
        UiManager.instance.ShowGenericDialog("Keep your VIP rank",
            $"Connect to {PracticeNetwork.NAME}, and your {Current.Name} rank goes with you to any computer.",
            yes =>
            {
                if (yes)
                    LobbyBottomBar.instance.OrNull()?.ConnectToFB("vip sync");
            },
            "CONNECT", "NOT NOW");
        return true;
    }

    /// <summary>Gives whole points, without the level's factor, and the keys of every level that they reach.</summary>
    public AddPointsResult AddPointsNoMult(float points, TrackingEventSub2 source,
        DateTime actionTime, bool setPurchaseDate)
    {
        if (_pd == null || !float.IsFinite(points) || points < 0)
            return default;
        var whole = (int)points;
        var before = GetCurrentLevel();
        _pd.vipPoints += whole;
        if (setPurchaseDate)
            _pd.lastPurchaseDate = actionTime;
        Report(new(TrackingEventCategory.vip)
        {
            sub1 = TrackingEventSub1.vip_points,
            sub2 = source,
            val = whole,
            vip_exp_source = (ulong)whole,
        });
        Changed();
        return new(whole, CheckForLevelUp(before));
    }

    private bool CheckForLevelUp(int before)
    {
        var reached = _table[(before + 1)..(GetCurrentLevel() + 1)];
        foreach (var level in reached)
        {
            _brain._keyManager.OrNull()?.AddKeys(level.BonusKeys, updateView: true);
            Report(new(TrackingEventCategory.vip, TrackingEventType.vip_level_up)
            {
                sub3 = level.Name,
                key_source = (ulong)Math.Max(0, level.BonusKeys),
            });
            PromoManager.ResetCheckTime();
        }
        return reached.Length > 0;
    }

    private void Report(TrackingEvent report)
    {
        report.vip_lvl = (ulong)GetCurrentLevel();
        report.vip_exp = (ulong)Math.Max(0, _points);
        TrackingEngine.UploadEvent(report, sendToOurTrackingSystem: true);
    }

    private void Changed()
    {
        if (_allThemesUnlocked != Current.UnlocksAllThemes)
        {
            _allThemesUnlocked = Current.UnlocksAllThemes;
            UILobby.instance.OrNull()?.ResetTags(forceResetData: false);
        }
        PersistedDataLog.GetLog()?.allThemesUnlocked = _allThemesUnlocked;
        _onPointsChanged.Raise();
    }

    private void GotTuningData(TuningData tuning)
    {
        var table = VipLevelInfo.Read(tuning);
        if (table.Length > 0)
            _table = table;
        Changed();
    }

    private void OnDataLoaded(PersistedData record)
    {
        _pd = record;
        Changed();
    }
}
