namespace Quillmarsh.Game;

public partial class PersistedData
{
    public double xpAmount;
    public double xpPercent;
    public int xpLevel;

    public double numCoins;
    public double numCoinsEver;
    public double totalCoinsBet;
    public double maxCoinsToday;
    public double maxCoinsYesterday;
    public double maxCoinsEver;

    public int bonusGamesPlayed;
    public int scatterMatches;
    public int bigWins;

    /// <summary>Without the big ones.</summary>
    public int wins;
    public Dictionary<string, double> highestWinForTheme = [];
    public bool masteryStarsShown;

    public float keyCount;
    public HashSet<string> unlockedMachines = [];

    public bool vipWindowShown;
    public float vipPoints;
    public DateTime lastVipDecayAppliedDate;
    public DateTime vipAllThemesUnlockStart;
    public int vipAllThemesUnlockHours;

    /// <summary>Open-ended small values that features keep with the player.</summary>
    public GenericKeyValueCollection genericKeyValueCollection = [];
    public Dictionary<string, string> persistentJackpot = [];

    public double piggyBankTotal;
    public int piggyBankBreaks;
    public int winnerBonusSpins;
    public int winnerBonusLevel;
    public int winnerBonusStartLevel;
    public double winnerBonusCoinsWon;
}
