namespace Quillmarsh.Game;

/// <summary>The bets of one range of player levels, both ends included.</summary>
public sealed class BetAmount
{
    public int _minLevel;
    public int _maxLevel;
    public double[] _betAmounts = [];
}
