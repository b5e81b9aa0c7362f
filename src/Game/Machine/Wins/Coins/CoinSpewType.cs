namespace Quillmarsh.Game;

/// <summary>How counted coins bend aside on their way.</summary>
public enum CoinSpewType
{
    Normal = 0,
    FreeSpinning = 1,
    NormalReversed = 2,
}
