using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>Odds that the server bends for a while for one group of players.</summary>
public class DynamicTuning
{
    public string? _segmentName;
    public float _percentChanceToTrigger;
    public bool _positiveInfluence;
    public int _numRespins;
    public float _minBet;
    public float _maxBet;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"Segment name: {_segmentName}, Percent chance: {_percentChanceToTrigger}, Positive? {_positiveInfluence}, "
        + $"Num respins: {_numRespins}, Valid Bet Range: {_minBet}-{_maxBet}");
}
