namespace Quillmarsh.Game;

public sealed partial class CustomCombinationPayouts
{
    /// <summary>Whether a line matches, and its symbols with substitutes replaced; those last until the next line is tried.</summary>
    public readonly record struct MatchResult(bool _triggered, bool _didSubstitution, SymbolValue[] _replacedSymbols);

    /// <summary>What a line must show, and what that pays.</summary>
    public abstract class CombinationBase
    {
        /// <summary>Also the name of its paytable row and of its wins' group.</summary>
        public string _name = "";

        /// <summary>For a bet on one line, by the win's count from 1.</summary>
        public float[] _payouts = [];

        /// <summary>Its win is preferred to the others of the line.</summary>
        public bool _isSpecial;

        /// <summary>With these the paytable gives it a whole page, if it is the only one: a board with a winning line in each row, and words.</summary>
        public string[] _examples = [];
        public string _explanation = "";

        internal string Tag => field ??= "combo:" + _name;

        public abstract MatchResult Match(ProcessPaylineData data, SlotMachineModel model, PayoutTable.Entry entry);

        public abstract SymbolValue GetWinSymbol();

        public abstract int GetWinCount();
    }

    /// <summary>One of several symbols on each reel, from the left.</summary>
    public sealed class Combination : CombinationBase
    {
        public List<SymbolGroup> _symbols = [];

        /// <summary>False refuses a line with as many substitutions as reels; a wild counts once for each symbol of its group.</summary>
        public bool _allowFullWilds;

        private SymbolValue[] _replaced = [];

        public override MatchResult Match(ProcessPaylineData data, SlotMachineModel model, PayoutTable.Entry entry)
        {
            var line = data._symbols;
            if (_symbols.Count < line.Length)
                return default;
            Array.Resize(ref _replaced, line.Length);
            var substitutions = 0;
            for (var reel = 0; reel < line.Length; reel++)
            {
                _replaced[reel] = line[reel];
                if (_symbols[reel]._s.Contains(line[reel]))
                    continue;
                var before = substitutions;
                foreach (var wanted in _symbols[reel]._s)
                    if (model._spinResolver.CanSubstitute(line[reel], wanted, reel))
                    {
                        _replaced[reel] = wanted;
                        substitutions++;
                    }
                if (substitutions == before)
                    return default;
            }
            return new(_allowFullWilds || substitutions != line.Length, substitutions > 0, _replaced);
        }

        public override SymbolValue GetWinSymbol() =>
            _symbols is [{ _s: [var first, ..] }, ..] ? first : SymbolValue.None;

        public override int GetWinCount() => _symbols.Count;

        /// <summary>The symbols of which one must stand on a reel.</summary>
        public sealed class SymbolGroup
        {
            public List<SymbolValue> _s = [];
        }
    }

    /// <summary>Exact counts of two sets of symbols anywhere on the line; nothing stands in for them.</summary>
    public sealed class AndCombination : CombinationBase
    {
        public ConditionPart _leftPart = new();
        public ConditionPart _rightPart = new();

        public override MatchResult Match(ProcessPaylineData data, SlotMachineModel model, PayoutTable.Entry entry) =>
            new(_leftPart.HoldsFor(data._symbols) && _rightPart.HoldsFor(data._symbols), false, data._symbols);

        public override SymbolValue GetWinSymbol() => _leftPart._symbols.FirstOrDefault();

        public override int GetWinCount() => _leftPart._count + _rightPart._count;

        /// <summary>Just so many of these symbols.</summary>
        public sealed class ConditionPart
        {
            public int _count;
            public List<SymbolValue> _symbols = [];

            internal bool HoldsFor(SymbolValue[] line)
            {
                var found = 0;
                foreach (var symbol in line)
                    found += _symbols.Contains(symbol) ? 1 : 0;
                return found == _count;
            }
        }
    }
}
