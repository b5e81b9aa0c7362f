namespace Quillmarsh.Game;

public sealed partial class CustomCombinationPayouts
{
    /// <summary>
    /// Whether a line matches, and its symbols with substitutes replaced. The symbols last until the next line is
    /// tried.
    /// </summary>
    public readonly record struct MatchResult(bool _triggered, bool _didSubstitution, SymbolValue[] _replacedSymbols);

    /// <summary>What a line must show, and what that pays.</summary>
    public abstract class CombinationBase
    {
        /// <summary>Names the combination, its row in the paytable and the group of its wins.</summary>
        public string _name = "";

        /// <summary>What one matching symbol pays, then two and so on, in bets on one line.</summary>
        public float[] _payouts = [];

        /// <summary>
        /// The combination's win is preferred to those that its line had before, even to richer ones.
        /// </summary>
        public bool _isSpecial;

        /// <summary>
        /// The reels of a board with a winning line in each row, as <see cref="PaytableBoard.Show"/> reads them. With
        /// them the paytable gives the combination a whole page, if it is the only one: the board and the explanation.
        /// </summary>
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

        /// <summary>
        /// False refuses a line with as many substitutions as reels. A wild counts once for each symbol of its group.
        /// </summary>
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
            var isAllowed = _allowFullWilds || substitutions != line.Length;
            return new(isAllowed, substitutions > 0, _replaced);
        }

        public override SymbolValue GetWinSymbol() =>
            _symbols.FirstOrDefault()?._s.FirstOrDefault() ?? SymbolValue.None;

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

        public override MatchResult Match(ProcessPaylineData data, SlotMachineModel model, PayoutTable.Entry entry)
        {
            var bothHold = _leftPart.HoldsFor(data._symbols) && _rightPart.HoldsFor(data._symbols);
            return new(bothHold, _didSubstitution: false, data._symbols);
        }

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
                    if (_symbols.Contains(symbol))
                        found++;
                return found == _count;
            }
        }
    }
}
