/*
 * Scales candidate wins by a configured list just before the best one on a payline is chosen, so
 * that choice already sees the scaled payouts. Each entry is held against the mode of the spin,
 * then against the payline or the scatter wins, and Apply multiplies those that fit. Several
 * entries may fit one win, and their factors then compound on its payout.
 */
namespace Quillmarsh.Game;

/// <summary>Multiplies the wins of chosen symbols, in paid spins, free spins or both.</summary>
public sealed class CustomMulitpliers : CustomMechanics
{
    public List<SymbolEntry> _symbols = [];

    public enum SpinMode
    {
        Normal = 0,
        FreeSpins = 1,
        Both = 2,
    }

    /// <summary>Some candidate win of the spin was multiplied.</summary>
    public bool _triggered { get; private set; }

    protected override void Init()
    {
        _triggered = false;
        _model.OnBeforeDetermineBestResultOnPayline += Multiply;
    }

    public override void Unload() => _model.OnBeforeDetermineBestResultOnPayline -= Multiply;

    private void Multiply(SymbolSpriteData[][] board, RawSpinResults raw)
    {
        // The flag is reset and set only while IsSeen holds, so other evaluations leave it as it
        // was.
        if (IsSeen)
            _triggered = false;
        // This is the mode to skip, not the one to run: in a paid spin it is FreeSpins, so entries
        // for Normal and Both pass.
        var otherMode = _model._IsFreeSpinningOrWonFreeSpins ? SpinMode.Normal : SpinMode.FreeSpins;
        foreach (var entry in _symbols)
        {
            if (entry._spinMode == otherMode)
                continue;
            if (entry._match == PaylineResultMatchType.InARow)
                foreach (var line in raw._paylines)
                    Apply(entry, line);
            else if (entry._match == PaylineResultMatchType.Scatter)
                Apply(entry, raw._scatter);
            else
                Complain("Match type cannot be None");
        }
    }

    private void Apply(SymbolEntry entry, List<PaylineResult> wins)
    {
        foreach (var win in wins)
        {
            if (!entry._allSymbols && win._symbol != entry._symbol)
                continue;
            // An entry for all symbols passes over wins of another match type in silence; one for
            // a single symbol reports them.
            if (win._match != entry._match)
            {
                if (!entry._allSymbols)
                    Complain("Why different match type here!");
                continue;
            }
            var multiplier = entry.MultiplierFor(win._count);
            // Zero or less stands for no change, so an unset multiplier doesn't erase the payout.
            if (multiplier <= 0)
                continue;
            win._payOut *= multiplier;
            win._multiplier = (int)multiplier;
            if (IsSeen)
                _triggered = true;
        }
    }

    private void Complain(string error)
    {
        if (_model._evaluation == BoardEvaluation.Played)
            Logger.LogError(error);
    }

    /// <summary>Which wins are multiplied, when, and by what.</summary>
    public sealed class SymbolEntry
    {
        public bool _allSymbols;
        public SymbolValue _symbol = SymbolValue.Hi_Scatter;
        public PaylineResultMatchType _match = PaylineResultMatchType.InARow;
        public SpinMode _spinMode = SpinMode.Both;
        public float _payoutMultiplier;
        public bool _payoutDependsOnSymbolNumber;
        public float _payoutMultiplierX1, _payoutMultiplierX2, _payoutMultiplierX3;
        public float _payoutMultiplierX4, _payoutMultiplierX5;

        /// <summary>
        /// The first arm ignores the count unless _payoutDependsOnSymbolNumber is set. With it set,
        /// a count of 3 gives _payoutMultiplierX3, and a count outside 1 to 5 gives 0, which Apply
        /// skips.
        /// </summary>
        internal float MultiplierFor(int count) => count switch
        {
            _ when !_payoutDependsOnSymbolNumber => _payoutMultiplier,
            1 => _payoutMultiplierX1,
            2 => _payoutMultiplierX2,
            3 => _payoutMultiplierX3,
            4 => _payoutMultiplierX4,
            5 => _payoutMultiplierX5,
            _ => 0,
        };
    }
}
