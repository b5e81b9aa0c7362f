namespace Quillmarsh.Game;

public partial class PersistedData
{
    public double xpAmount;

    /// <summary>The way to the next level, from 0 to 1; the game only writes it.</summary>
    public double xpPercent;
    public int xpLevel;

    public double numCoins;

    /// <summary>All coins that have ever come in, whatever became of them.</summary>
    public double numCoinsEver;
    public double totalCoinsBet;

    /// <summary>The highest balance of the day.</summary>
    public double maxCoinsToday;
    public double maxCoinsYesterday;
    public double maxCoinsEver;

    public int bonusGamesPlayed;
    public int scatterMatches;
    public int bigWins;

    /// <summary>Without the big ones.</summary>
    public int wins;
    public Dictionary<string, double> highestWinForTheme = [];

    /// <summary>The window that explains the machines' stars has come up for this player.</summary>
    public bool masteryStarsShown;

    public float keyCount;
    public HashSet<string> unlockedMachines = [];

    public bool vipWindowShown;
    public float vipPoints;

    // The game uses none of these three; the hash of an old save may count them.
    public DateTime lastVipDecayAppliedDate;
    public DateTime vipAllThemesUnlockStart;
    public int vipAllThemesUnlockHours;

    /// <summary>Open-ended small values that features keep with the player.</summary>
    public GenericKeyValueCollection genericKeyValueCollection = [];

    /// <summary>The meter of each theme that has one, as JSON.</summary>
    public Dictionary<string, string> persistentJackpot = [];

    public double piggyBankTotal;
    public int piggyBankBreaks;

    /// <summary>The paid spins that the present round of the winner bonus has seen.</summary>
    public int winnerBonusSpins;
    public int winnerBonusLevel;

    /// <summary>The winner bonus's level at which that round began.</summary>
    public int winnerBonusStartLevel;
    public double winnerBonusCoinsWon;
}
