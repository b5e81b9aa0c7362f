namespace Quillmarsh.Game;

public partial class PersistedDataLog
{
    public bool notifications = true;

    /// <summary>False has the game ask for the player's age; only <see cref="ForNewPlayer"/> begins so.</summary>
    public bool seenAgeGateScreen = true;
    public DateTime canSelectAgeAgainTime;

    public bool playedTournament;

    /// <summary>Kept as older saves have it; nothing asks for it.</summary>
    public bool seenTournamentUnlockedDialog;

    /// <summary>The level that tournaments begin at, as the server last said.</summary>
    public int defaultTournamentLevel = 7;
    public DateTime lastTimeShownTornamentIdentity;

    /// <summary>When the player may next be offered to connect; nothing asks for it.</summary>
    public DateTime fbConxNextTime;

    /// <summary>Set to 0 when the player disconnects; nothing counts it up or asks for it.</summary>
    public int fbTries;
    public string? firstName;

    /// <summary>The first optional update that the player wants to hear of.</summary>
    public int nextOptionalVersionForDialog;
    public DateTime lastReviewAppTime;
    public int currentReviewAppInterval;

    /// <summary>The build, by its date, whose players are asked for no further rating.</summary>
    public int stopPopUpReviewThisVersion;

    public IncentivizedPush.IncentivizedPushStatus incPuStatus;
    public DateTime incPuSeenTime;
    public int incPuSeenCount;

    public DateTime lastVipSyncShown;
    public int numVipSyncShown;

    /// <summary>Kept as older saves have it; nothing asks for it.</summary>
    public DateTime lastVipDecayShown;

    /// <summary>The player's VIP level opens every machine; nothing asks for it.</summary>
    public bool allThemesUnlocked;

    /// <summary>The store waits a little before it asks for its goods; only an edited save sets it.</summary>
    public bool qidt;

    /// <summary>When each promotion was shown; a postponed one has the time that it waits for.</summary>
    public Dictionary<string, DateTime> seenPromoLog = [];
    public Dictionary<string, SegmentBlock> promoSegmentBlocks = [];

    /// <summary>How often each promotion was shown.</summary>
    public Dictionary<string, int> shownPromoLog = [];
}
