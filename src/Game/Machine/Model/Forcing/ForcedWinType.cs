namespace Quillmarsh.Game;

/// <summary>
/// The kinds of outcome that a spin can be made to have. Some need the symbol or number of their
/// <see cref="ForcedWinOverride"/>. Those that no search knows, such as <see cref="Xp"/>, leave the spin as it is.
/// </summary>
public enum ForcedWinType
{
    None = 0,
    BigWin = 1,

    /// <summary>Scatters that bring free spins.</summary>
    Scatter = 2,

    /// <summary>A bonus game; with a number other than 0, one that gives every prize.</summary>
    Bonus = 4,

    /// <summary>Coins, but no big win.</summary>
    Win = 8,
    Xp = 16,
    Jackpot = 17,
    ExpandingWildOnTheLastReel = 18,
    BonusSymbolOnMidReel = 19,

    /// <summary>At least 10 times the bet, but less than 25 times.</summary>
    BigWinOver10 = 20,

    /// <summary>At least 25 times the bet, but less than 50 times.</summary>
    BigWinOver25 = 21,
    BigWinOver50 = 22,
    WinWithSymbol = 23,
    WinWithWildsCount = 24,

    /// <summary>At least so many times the bet, but less than ten times.</summary>
    WinOverX = 25,

    /// <summary>Exactly so many scatters on the board.</summary>
    ScattersCount = 26,
    AllSymbolsOnReelAre = 27,
    NoWin = 28,
    ScatterWinWithSymbol = 35,

    /// <summary>A bonus game with exactly so many plays.</summary>
    BonusPlays = 36,
}
