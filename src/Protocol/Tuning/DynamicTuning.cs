using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>Odds that the server bends for a while for one group of players.</summary>
public class DynamicTuning
{
    public string? _segmentName;

    /// <summary>The share of spins that are bent, from 0 to 1.</summary>
    public float _percentChanceToTrigger;

    /// <summary>Bends in the player's favour; else against him.</summary>
    public bool _positiveInfluence;

    /// <summary>How many boards a bent spin tries, to take the best or worst of them.</summary>
    public int _numRespins;

    // 0 sets no bound.
    public float _minBet;
    public float _maxBet;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"Segment name: {_segmentName}, Percent chance: {_percentChanceToTrigger}, Positive? {_positiveInfluence}, "
        + $"Num respins: {_numRespins}, Valid Bet Range: {_minBet}-{_maxBet}");
}
