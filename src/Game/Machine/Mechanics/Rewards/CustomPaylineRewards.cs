namespace Quillmarsh.Game;

/// <summary>Every win of one symbol pays a drawn or constant amount in place of what the paytable says.</summary>
public sealed class CustomPaylineRewards : CustomMechanics
{
    public SymbolEntry _symbol = new();
    public PayoutDetectionMethod _payoutDetectionMethod;
    public List<Weight> _weights = [];

    /// <summary>The constant amount, in bets.</summary>
    public float _constantPayout;

    public enum PayoutDetectionMethod
    {
        /// <summary>Each win draws one of the weights anew; nothing is used up.</summary>
        SimpleShuffleBag = 0,
        ConstantPayout = 1,
    }

    public bool _triggered { get; private set; }

    /// <summary>What the spin's wins of the symbol pay, in bets.</summary>
    public double _extraPayout { get; private set; }

    /// <summary>The coins that the spin's wins of the symbol have added to the payout.</summary>
    public double _extraCoins
    {
        get
        {
            var coins = _extraPayout * _model._lastBetAmount;
            return _model._currentSpinResultSummary?.ToPayout(coins) ?? coins;
        }
    }

    /// <summary>The least that one win can bring, in bets.</summary>
    public double SmallestPrize => Prizes.Min();

    /// <summary>The most that one win can bring, in bets.</summary>
    public double GreatestPrize => Prizes.Max();

    private IEnumerable<float> Prizes => _payoutDetectionMethod == PayoutDetectionMethod.SimpleShuffleBag
        ? _weights.Where(weight => weight._quantity > 0).Select(weight => weight._payOut).DefaultIfEmpty()
        : [_constantPayout];

    protected override void Init() => _model.OnPreProcessSpinResults += OnPreProcessSpinResults;

    public override void Unload() => _model.OnPreProcessSpinResults -= OnPreProcessSpinResults;

    public override string RewardLiteral() => _triggered ? $"{_extraCoins:N0}" : "";

    private void OnPreProcessSpinResults(List<PaylineResult> results, SymbolSpriteData[][] board)
    {
        var won = false;
        var payout = 0.0;
        foreach (var win in results)
        {
            if (win._symbol != _symbol._symbol)
                continue;
            win._multiplier = 1;
            win._payOutUnsafe = _payoutDetectionMethod == PayoutDetectionMethod.SimpleShuffleBag
                ? Draw()
                : _constantPayout;
            payout += win._payOutUnsafe;
            won = true;
        }
        if (IsSeen)
        {
            _triggered = won;
            _extraPayout = payout;
        }
    }

    private float Draw()
    {
        var drawn = _model.SecureRnd.DrawIndex(_weights, weight => weight._quantity);
        return drawn >= 0 ? _weights[drawn]._payOut : 0;
    }

    public sealed class SymbolEntry
    {
        public SymbolValue _symbol;
    }

    /// <summary>An amount in bets, and how often it is drawn.</summary>
    public sealed class Weight
    {
        public float _payOut;
        public int _quantity;
    }
}
