namespace Quillmarsh.Game;

/// <summary>How counted coins bend aside on their way.</summary>
public enum CoinSpewType
{
    Normal = 0,

    /// <summary>To the same side as <see cref="Normal"/>, within a narrower range.</summary>
    FreeSpinning = 1,

    NormalReversed = 2,
}
