/*
 * Each time the model is about to choose the best win of a payline, passes the candidate wins to
 * the machine's WildsMultiplier and then, if free spins run or were won, scales them all by one
 * extra factor. Init subscribes the handler that does both, and Unload has to take the same one
 * off.
 */
namespace Quillmarsh.Game;

/// <summary>Lets wilds multiply in every spin, and all wins once more during free spins.</summary>
public sealed class ConsistentWildMultipliers : CustomMechanics
{
    public float _extraFreeSpinsMultiplier;

    private WildsMultiplier? _wildsMulitiplier;

    protected override void Init()
    {
        _wildsMulitiplier = _model.GetCustomMechanics<WildsMultiplier>();
        _model.OnBeforeDetermineBestResultOnPayline += OnBeforeDetermineBestResultOnPayline;
    }

    public override void Unload() =>
        _model.OnBeforeDetermineBestResultOnPayline -= OnBeforeDetermineBestResultOnPayline;

    private void OnBeforeDetermineBestResultOnPayline(SymbolSpriteData[][] board, RawSpinResults raw)
    {
        if (_wildsMulitiplier == null)
            return;
        _wildsMulitiplier.ApplyMultiplier(raw, _model._numFreeSpins);
        // Zero or less switches the extra factor off, so it can't wipe out the payouts.
        if (!_model._IsFreeSpinningOrWonFreeSpins || _extraFreeSpinsMultiplier <= 0)
            return;
        Multiply(raw._scatter);
        foreach (var line in raw._paylines)
            Multiply(line);
    }

    private void Multiply(List<PaylineResult> wins)
    {
        foreach (var win in wins)
        {
            win._payOut *= _extraFreeSpinsMultiplier;
            win._multiplier *= (int)_extraFreeSpinsMultiplier;
        }
    }
}
