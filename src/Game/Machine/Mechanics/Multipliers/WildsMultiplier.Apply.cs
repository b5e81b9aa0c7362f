/*
 * Draws the multipliers of one board and scales its candidate wins in place. ApplyMultiplier
 * refills the bags, draws one multiplier for the board or one for each wild, and sends the payline
 * and scatter wins through the branch for the logic in use. The draws are left in fields that the
 * later steps read, so they must come first. While IsSeen holds, the run also sets _triggered and
 * lists the wilds that took part, which is what the views show.
 */
namespace Quillmarsh.Game;

public sealed partial class WildsMultiplier
{
    // The multiplier of the board, and with individual ones that of each cell.
    private int _multiplier, _multiplierIndex;
    /// <summary>
    /// Indexed by reel, then by place on the reel; a cell without a wild holds 1, so it is neutral
    /// in a product.
    /// </summary>
    private int[][] _individual = [];
    private SymbolSpriteData[][] _board = [];

    private bool IsIndividual => _mulitiplierGeneration == MulitiplierGeneration.Individual;

    /// <summary>Multiplies the candidate wins of a board; the key chooses the table of multipliers.</summary>
    public void ApplyMultiplier(RawSpinResults raw, int key)
    {
        // Other evaluations must not touch the list, since the views still read the wilds of the
        // seen board from it.
        if (IsSeen)
            _wilds.Clear();
        FillBags();
        _currentNumberOfFreeSpins = key;
        _board = _model._symbolCollectionManagerModel._finalBoard;
        _multiplier = 1;
        _multiplierIndex = 0;
        bool multiplies;
        if (IsIndividual)
            multiplies = DrawForEachWild(key);
        else
        {
            _multiplier = GetMultiplier(key, ref _multiplierIndex);
            multiplies = _multiplier >= 2;
        }
        if (!multiplies)
            return;
        foreach (var line in raw._paylines)
            Apply(line);
        Apply(raw._scatter);
    }

    // Tells whether one of them multiplies at all.
    private bool DrawForEachWild(int key)
    {
        // The array is reused while the number of reels is the same, which takes for granted that
        // each reel keeps its length.
        if (_individual.Length != _board.Length)
            _individual = Array.ConvertAll(_board, reel => new int[reel.Length]);
        bool any = false;
        for (int reel = 0; reel < _board.Length; reel++)
            for (int row = 0; row < _board[reel].Length; row++)
            {
                bool wild = _board[reel][row]._symbolValue == SymbolValue.Hi_Wild;
                _individual[reel][row] = wild ? GetMultiplier(key, ref _multiplierIndex) : 1;
                any |= _individual[reel][row] >= 2;
            }
        return any;
    }

    private void Apply(List<PaylineResult> wins)
    {
        foreach (var win in wins)
        {
            // This logic asks for no wild and records none, so its wins are multiplied without any
            // labels on cells.
            if (_multiplierLogic == MultiplierLogic.ConstantMulitiplierNoWilds)
                Multiply(win, _multiplier);
            else if (_multiplierLogic == MultiplierLogic.ConstantMultiplier)
                ApplyConstant(win);
            else
                ApplyDrawn(win);
        }
    }

    private void ApplyConstant(PaylineResult win)
    {
        // A win of the wilds themselves keeps its plain payout.
        if (win._symbol == SymbolValue.Hi_Wild)
            return;
        int multiplier = MultiplierOf(win);
        if (multiplier < 2)
            return;
        Multiply(win, multiplier);
        RecordWilds(win);
    }

    private void ApplyDrawn(PaylineResult win)
    {
        // Scatter wins may come without this data and stay unmultiplied; for any other win its
        // absence is logged.
        if (win._processPaylineData is not { } record)
        {
            if (win._match != PaylineResultMatchType.Scatter)
                Logger.LogError("Why null here");
            return;
        }
        if (win._symbol == SymbolValue.Hi_Wild || !record.HasSymbolSubstitution(SymbolValue.Hi_Wild))
            return;
        int ways = win._accumulate;
        if (ways > 1 && _model._themeConfig!._use1024Paylines)
        {
            if (IsSeen)
                _triggered = true;
            // The payout covers all ways alike, so it is split into one way's share and multiplied
            // by the sum of the ways' multipliers. With a payout of 10 for 2 ways, one plain and
            // one through a wild of 3, the sum is 4: the payout becomes 10 / 2 * 4 = 20 and the
            // multiplier 4 / 2 = 2.
            int sum = SumOfWays(win);
            if (sum > 1)
            {
                win._payOut = win._payOut / ways * sum;
                // Ways that are multiplied differently may have no whole factor to tell.
                win._multiplier = sum % ways == 0 ? sum / ways : 1;
            }
        }
        else
            Multiply(win, MultiplierOf(win));
        RecordWilds(win);
    }

    private void Multiply(PaylineResult win, int multiplier)
    {
        win._payOut *= multiplier;
        win._multiplier = multiplier;
        if (IsSeen)
            _triggered = true;
    }

    /// <summary>
    /// Individual wilds of 2 and 3 in one win give 6. A board multiplier of 3 with two substituting
    /// wilds gives 9 if multipliers stack and 3 if not; without such a wild, or for a win that
    /// isn't in a row, it gives 1.
    /// </summary>
    private int MultiplierOf(PaylineResult win)
    {
        if (IsIndividual)
        {
            int product = 1;
            for (int i = 0; i < win._reelPositions.Length && i < win._symbolPositions.Length; i++)
                if (Pays(win, i))
                    product *= _individual[win._reelPositions[i]][win._symbolPositions[i]];
            return product;
        }
        int wilds = win._match == PaylineResultMatchType.InARow ? win.NumActiveSubstitutions(SymbolValue.Hi_Wild) : 0;
        if (wilds == 0)
            return 1;
        return _stackMultipliers ? (int)Math.Pow(_multiplier, wilds) : _multiplier;
    }

    // Each way picks one cell a reel and counts by its cells' multipliers. Since these multiply each other,
    // the sum over all ways is the product of the reels' sums.
    private int SumOfWays(PaylineResult win)
    {
        // Take two reels with one wild and one plain cell each, and a multiplier of 3. Stacked,
        // each reel sums to 4 and the result is 16. Not stacked, there are 4 ways, 1 of them
        // without a wild, which gives 1 + 3 * 3 = 10.
        int all = 1, withoutWilds = 1;
        for (int reel = 0; reel < win._count; reel++)
        {
            int sum = 0, plain = 0;
            foreach (var cell in win._positionsByReel[reel])
            {
                bool wild = _board[cell._reel][cell._position]._symbolValue == SymbolValue.Hi_Wild;
                if (IsIndividual)
                    sum += Math.Max(_individual[cell._reel][cell._position], 1);
                else
                    sum += wild && _stackMultipliers ? _multiplier : 1;
                if (!wild)
                    plain++;
            }
            all *= sum;
            withoutWilds *= plain;
        }
        // One multiplier that doesn't stack counts once for every way with a wild in it.
        return IsIndividual || _stackMultipliers ? all : withoutWilds + (all - withoutWilds) * _multiplier;
    }

    private void RecordWilds(PaylineResult win)
    {
        if (!IsSeen)
            return;
        for (int i = 0; i < win._reelPositions.Length && i < win._symbolPositions.Length; i++)
        {
            int reel = win._reelPositions[i];
            int row = win._symbolPositions[i];
            if (!Pays(win, i) || _board[reel][row]._symbolValue != SymbolValue.Hi_Wild)
                continue;
            // A wild shared by several wins is listed once, or its label would be played twice.
            bool isKnown = _wilds.Exists(wild => wild._row == reel && wild._col == row);
            if (isKnown)
                continue;
            _wilds.Add(new()
            {
                _row = reel,
                _col = row,
                _multiplier = IsIndividual ? _individual[reel][row] : _multiplier,
                _index = _multiplierIndex,
            });
        }
    }

    // A win on a payline lists its whole line, also the cells beyond its match.
    private bool Pays(PaylineResult win, int position)
    {
        var theme = _model._themeConfig!;
        if (win._match != PaylineResultMatchType.InARow || theme._use1024Paylines || theme._useIslandPays)
            return true;
        int reel = win._reelPositions[position];
        // With a count of 3, the cells on reels 0 to 2 pay, and a wild on reel 3 neither
        // multiplies nor is recorded. For a scatter on a payline the count doesn't decide; the
        // reel must hold one of the win's real positions.
        if (!win._isScatterOnPayline)
            return reel < win._count;
        foreach (var cell in win._realSymbolPositions)
            if (cell._reel == reel)
                return true;
        return false;
    }
}
