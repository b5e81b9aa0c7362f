namespace Quillmarsh.Game;

/// <summary>The kinds of outcome that a spin can be made to have.</summary>
public enum ForcedWinType
{
    None = 0,
    BigWin = 1,
    Scatter = 2,
    Bonus = 4,
    Win = 8,
    Xp = 16,
    Jackpot = 17,
    ExpandingWildOnTheLastReel = 18,
    BonusSymbolOnMidReel = 19,
    BigWinOver10 = 20,
    BigWinOver25 = 21,
    BigWinOver50 = 22,
    WinWithSymbol = 23,
    WinWithWildsCount = 24,
    WinOverX = 25,
    ScattersCount = 26,
    AllSymbolsOnReelAre = 27,
    NoWin = 28,
    ScatterWinWithSymbol = 35,
    BonusPlays = 36,
}
