namespace Quillmarsh.Game;

/// <summary>Lets scatters pay coins of their own, wherever they stand.</summary>
public sealed class CustomScatterPayout : CustomMechanics
{
    public SymbolValue _symbol = SymbolValue.Hi_Scatter;

    /// <summary>Prices the scatter win called <see cref="_groupName"/> instead of the symbol's.</summary>
    public bool _useGroupPayline;
    public string _groupName = "";

    /// <summary>Bets paid for two or more, unless the amounts below count.</summary>
    public float _payoutMultiplier = 2;
    public bool _payoutDependsOnSymbolNumber;
    public float _payoutMultiplierX2;
    public float _payoutMultiplierX3 = 2;
    public float _payoutMultiplierX4 = 2;
    public float _payoutMultiplierX5 = 2;
    public float _payoutMultiplierX6 = 2;
    public float _payoutMultiplierX7 = 2;
    public float _payoutMultiplierX8 = 2;
    public float _payoutMultiplierX9 = 2;
    public float _payoutMultiplierX10 = 2;

    /// <summary>The amounts are meant like those of the paytable, not as bets.</summary>
    public bool _normalizePayout;

    /// <summary>The symbol's line wins pay only if they beat its scatter win, which then doesn't pay.</summary>
    public bool _prioritiseByPayout;

    private readonly List<SymbolPosition> _positions = [];

    /// <summary>The spin pays by this rule.</summary>
    public bool _triggered => _payout > 0;

    /// <summary>The coins that the spin pays by this rule.</summary>
    public double _payout { get; private set; }

    protected override void Init()
    {
        _payout = 0;
        _model.OnBeforeDetermineBestResultOnPayline += Price;
    }

    public override void Unload() => _model.OnBeforeDetermineBestResultOnPayline -= Price;

    private void Price(SymbolSpriteData[][] board, RawSpinResults raw)
    {
        if (IsSeen)
            _payout = 0;
        _positions.Clear();
        SlotMachineSpinResolverModel.GetSymbolPositions(_symbol, board, _positions);
        var found = FindWin(raw._scatter);
        var count = _useGroupPayline && found != null ? found._count : _positions.Count;
        double value = ValueOf(count);
        if (value <= 0)
        {
            // What brings neither coins nor a feature is no win to be shown.
            if (found?._awardPayoutOnly == true)
                raw._scatter.Remove(found);
            return;
        }
        var win = found ?? ScatterWins.Make(_model, _symbol, _positions.Count, groupName: "", _positions,
            payoutOnly: true);
        if (_normalizePayout)
            value = win.NormalizePayout(value);
        var linePaysMore = _prioritiseByPayout && DropLesserLines(raw, value);
        if (linePaysMore)
        {
            raw._scatter.Remove(win);
            return;
        }
        if (found == null)
            raw._scatter.Add(win);
        win._payOut = value;
        if (IsSeen)
            _payout = value * _model._lastBetAmount;
    }

    private PaylineResult? FindWin(List<PaylineResult> wins)
    {
        foreach (var win in wins)
            if (win._match == PaylineResultMatchType.Scatter
                && (_useGroupPayline ? win._groupName == _groupName : win._symbol == _symbol))
                return win;
        return null;
    }

    // Tells whether a line pays more; what follows such a win on its line is left alone.
    private bool DropLesserLines(RawSpinResults raw, double value)
    {
        var linePaysMore = false;
        foreach (var candidates in raw._paylines)
            for (var i = 0; i < candidates.Count; i++)
            {
                if (candidates[i]._symbol != _symbol || candidates[i]._match == PaylineResultMatchType.Scatter)
                    continue;
                if (candidates[i]._payOut > value)
                {
                    linePaysMore = true;
                    break;
                }
                candidates.RemoveAt(i);
                i--;
            }
        return linePaysMore;
    }

    /// <summary>What so many symbols pay.</summary>
    public float ValueOf(int count) => count switch
    {
        < 2 => 0,
        _ when !_payoutDependsOnSymbolNumber => _payoutMultiplier,
        2 => _payoutMultiplierX2,
        3 => _payoutMultiplierX3,
        4 => _payoutMultiplierX4,
        5 => _payoutMultiplierX5,
        6 => _payoutMultiplierX6,
        7 => _payoutMultiplierX7,
        8 => _payoutMultiplierX8,
        9 => _payoutMultiplierX9,
        10 => _payoutMultiplierX10,
        _ => 0,
    };
}
