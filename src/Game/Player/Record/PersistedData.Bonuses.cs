using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// Nothing asks for the friends' numbers, the gifts' keys and dates, lastAdId, clawbackData, the wheels' two numbers and
// timedActivityCounts: they stay for the record's checksum.
public partial class PersistedData
{
    public List<string> claimedGifts = [];

    /// <summary>The gifts that only this device holds, as JSON.</summary>
    public string? pendingClientGifts;
    public List<string>? sentGiftKeys;
    public int numFriends;
    public int snFriendInvites;
    public List<DateTime>? sentGiftDates;
    public List<DateTime>? claimedGiftDates;
    public List<string>? claimedGiftKeys;
    public string? lastAdId;
    public Dictionary<string, double>? clawbackData;
    public int bonusWheelSpinResult;
    public int prizeWheelSpins;

    /// <summary>When the hourly bonus can next be collected.</summary>
    public DateTime bct;

    /// <summary>When the hourly bonus was last collected.</summary>
    public DateTime bcct;

    /// <summary>When the daily gift was last collected.</summary>
    public DateTime bcctd;

    /// <summary>The player's date when the daily bonus was last collected.</summary>
    public DateTime lastDayPlayed;

    /// <summary>Days in a row on which the daily bonus was collected, without the first of them.</summary>
    public int daysPlayedInARow;

    /// <summary>When the player last ran out of coins.</summary>
    public DateTime oocDate;

    /// <summary>Mystery gifts up to this level are paid, or were due before the player could get any.</summary>
    public int lastMysteryGiftLevel;

    /// <summary>The build that the player has rated last.</summary>
    public int lastReviewAppVersion;

    /// <summary>The stars of the last rating.</summary>
    public int lastReviewScore;
    public List<int>? timedActivityCounts;

    /// <summary>The actions of promotions that last for a time.</summary>
    public PromoAction[]? passivePromoActions;

    /// <summary>The promotions that give something on each of several days.</summary>
    public ConsecPromoInfo[]? consecPromoInfo;
    public Dictionary<string, DateTime> lastDynamicTuningActivationTime = [];
    public Dictionary<string, int> dynamicTuningActivations = [];
}
