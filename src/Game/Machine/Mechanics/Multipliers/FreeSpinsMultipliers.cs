/*
 * Passes a board's candidate wins to the machine's WildsMultiplier before the best ones are
 * chosen, but only if free spins run or were won.
 */
namespace Quillmarsh.Game;

/// <summary>Lets wilds multiply during free spins, by the table for the spins that are left.</summary>
public sealed class FreeSpinsMultipliers : CustomMechanics
{
    private WildsMultiplier? _wildsMulitiplier;

    protected override void Init()
    {
        _wildsMulitiplier = _model.GetCustomMechanics<WildsMultiplier>();
        // Without one the handler is still subscribed but does nothing, so Unload stays the same
        // in both cases.
        if (_wildsMulitiplier == null)
            Logger.LogError("No WildsMultiplier found.");
        _model.OnBeforeDetermineBestResultOnPayline += OnBeforeDetermineBestResultOnPayline;
    }

    public override void Unload() =>
        _model.OnBeforeDetermineBestResultOnPayline -= OnBeforeDetermineBestResultOnPayline;

    private void OnBeforeDetermineBestResultOnPayline(SymbolSpriteData[][] board, RawSpinResults raw)
    {
        if (_model._IsFreeSpinningOrWonFreeSpins)
            _wildsMulitiplier?.ApplyMultiplier(raw, _model._numFreeSpins);
    }
}
