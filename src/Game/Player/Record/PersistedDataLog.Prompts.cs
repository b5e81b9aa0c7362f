namespace Quillmarsh.Game;

public partial class PersistedDataLog
{
    public bool notifications = true;
    public bool seenAgeGateScreen = true;
    public DateTime canSelectAgeAgainTime;

    public bool playedTournament;
    public bool seenTournamentUnlockedDialog;
    public int defaultTournamentLevel = 7;
    public DateTime lastTimeShownTornamentIdentity;


    /// <summary>When the player is next offered to connect.</summary>
    public DateTime fbConxNextTime;
    public int fbTries;
    public string? firstName;

    /// <summary>The first optional update that the player wants to hear of.</summary>
    public int nextOptionalVersionForDialog;
    public DateTime lastReviewAppTime;
    public int currentReviewAppInterval;
    public int stopPopUpReviewThisVersion;

    public IncentivizedPush.IncentivizedPushStatus incPuStatus;
    public DateTime incPuSeenTime;
    public int incPuSeenCount;

    public DateTime lastVipSyncShown;
    public int numVipSyncShown;
    public DateTime lastVipDecayShown;
    public bool allThemesUnlocked;

    /// <summary>The store waits a little before it asks for its goods.</summary>
    public bool qidt;

    /// <summary>When each promotion was last shown.</summary>
    public Dictionary<string, DateTime> seenPromoLog = [];
    public Dictionary<string, SegmentBlock> promoSegmentBlocks = [];
    public Dictionary<string, int> shownPromoLog = [];
}
