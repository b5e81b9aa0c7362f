namespace Quillmarsh.Game;

/// <summary>How the coins of <see cref="SpewManager.SpewFakeCoins"/> bend aside on their way.</summary>
public enum CoinSpewType
{
    Normal = 0,

    /// <summary>To the same side as <see cref="Normal"/>, within a narrower range.</summary>
    FreeSpinning = 1,

    NormalReversed = 2,
}
