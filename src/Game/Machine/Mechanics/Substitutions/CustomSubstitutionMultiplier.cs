namespace Quillmarsh.Game;

/// <summary>Multiplies a line's win for the substitutes that have helped to form it.</summary>
public sealed class CustomSubstitutionMultiplier : CustomMechanics
{
    public List<Multiplier> _multipliers = [];

    protected override void Init() => _model.OnBeforeDetermineBestResultOnPayline += Multiply;

    public override void Unload() => _model.OnBeforeDetermineBestResultOnPayline -= Multiply;

    private void Multiply(SymbolSpriteData[][] board, RawSpinResults raw)
    {
        foreach (var line in raw._paylines)
            foreach (var win in line)
            {
                if (win._match != PaylineResultMatchType.InARow)
                    continue;
                var factor = FactorOf(win);
                if (factor <= 1)
                    continue;
                win._payOut *= factor;
                win._multiplier *= factor;
            }
    }

    private int FactorOf(PaylineResult win)
    {
        var factor = 1;
        foreach (var entry in _multipliers)
        {
            var count = win.NumActiveSubstitutions(entry._symbol);
            if (count > 0)
                factor *= (int)Math.Pow(entry._multiplier, entry._stack ? count : 1);
        }
        return factor;
    }

    /// <summary>What one substitute multiplies by.</summary>
    public sealed class Multiplier
    {
        public SymbolValue _symbol;
        public int _multiplier;

        /// <summary>Several substitutes of this kind in one win multiply each other.</summary>
        public bool _stack = true;
    }
}
