using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>What the device remembers beside the player's record; it never goes to the server.</summary>
public partial class PersistedDataLog
{
    /// <summary>A promotion segment that stays closed until a time.</summary>
    public class SegmentBlock
    {
        public DateTime dt;
        public string? id;
    }

    public int debugPageIndex;

    /// <summary>The record's action count before the last write, so one less than in the newest slot.</summary>
    public int numActions;

    /// <summary>The slot that holds the newest record.</summary>
    public int fileId;

    /// <summary>The data version of the slots; decides how they are read.</summary>
    public int version;
    public int serverTypeOverride = (int)RemoteSaves.ServerType.Unset;
    public int memoryWarnings;
    public MemoryTier mt;

    /// <summary>How many seconds the last start-up took.</summary>
    public float llt;

    /// <summary>
    /// How many seconds a machine that comes with the game takes to load. Only a faster load changes it.
    /// </summary>
    public float lltsmr;

    /// <summary>How many seconds a downloaded machine takes to load. Only a faster load changes it.</summary>
    public float lltsmab;

    public string? lastSlotMachine;

    /// <summary>
    /// The bet last chosen on each machine, as a place in the table of that day; its amount is in
    /// <see cref="chosenBets"/>.
    /// </summary>
    public Dictionary<string, int> betAmounts = [];
    public Dictionary<string, double> chosenBets = [];

    /// <summary>The bet last chosen on any machine; Brisbow keeps it in place of one for each.</summary>
    public double lastBetAmount;

    /// <summary>What the jackpots stood at, to be shown until the server has named them again.</summary>
    public Dictionary<string, double> jackpotAmounts = [];
    public Dictionary<string, string> jackpotThemeToKey = [];

    /// <summary>From when on the player is next reported as active, some hours after the last time.</summary>
    public DateTime nextDauDate;
    public List<WinNotif> winNotifs = [];
    public DateTime newestWinNotifTimestamp;
    public DateTime lastTierReset;

    /// <summary>How often others' wins were fetched since <see cref="lastTierReset"/>; each fetch tells it.</summary>
    public int winNotifTier;

    /// <summary>Scores in tournaments that the server had not confirmed at the last write.</summary>
    public List<LeaderboardScore> unsentScores = [];

    public DateTime piggyBankLastPopupTime;
    public int piggyBankBreaksSincePopup;

    /// <summary>Reports of purchases that the shop has not confirmed yet.</summary>
    public Dictionary<string, PurchaseTrackingEventStorage> _pendingIapEvents = [];

    /// <summary>The log in use, or none before the player's data is read.</summary>
    public static PersistedDataLog? GetLog() => DataPersister.Existing?._log;

    /// <summary>
    /// The log of someone who plays for the first time here, or whose record has come from the server.
    /// </summary>
    public static PersistedDataLog ForNewPlayer() => new()
    {
        version = DataVersion.CURRENT,
        fbConxNextTime = WallClock.UtcNow,
        seenAgeGateScreen = false,
    };
}
