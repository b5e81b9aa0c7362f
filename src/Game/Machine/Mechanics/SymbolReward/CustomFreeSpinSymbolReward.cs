using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// In free spins every reward symbol pays what the wheel before them has shown, and never makes a big win.
/// </summary>
public sealed class CustomFreeSpinSymbolReward : CustomMechanics
{
    public SymbolValue _rewardSymbol;

    /// <summary>The wheel's slices in bets, clockwise; all are equally likely.</summary>
    public double[] _prizes = [1];

    private readonly List<SymbolPosition> _found = [];
    private string _key = "";

    /// <summary>Raised when the wheel has closed.</summary>
    public event Action? _onBonusSpinsDone;

    /// <summary>
    /// The coins for each reward symbol, kept in the player's record. Free spins that came without a wheel pay the
    /// least slice.
    /// </summary>
    public double _coinRewardForSymbol
    {
        get
        {
            var drawn = Record.GetDoubleOrDefault(_key, 0);
            return drawn > 0 ? drawn : CoinsOf(SmallestPrize);
        }
        internal set => Record.Set(_key, value);
    }

    /// <summary>The slice that was drawn when the free spins were won.</summary>
    public int DrawnSlice => Math.Max(0, Array.FindIndex(_prizes, bets => CoinsOf(bets) == _coinRewardForSymbol));

    /// <summary>Where the spin has reward symbols; nowhere outside free spins.</summary>
    public List<SymbolPosition> _rewardSymbolPositionsThisSpin { get; } = [];
    public int[] _rewardsSymbolCountPerReel { get; private set; } = [];
    public int _symbolsThisSpin => _rewardSymbolPositionsThisSpin.Count;

    /// <summary>The least that a slice is worth, in bets.</summary>
    public double SmallestPrize => _prizes.Min();

    /// <summary>The most that a slice is worth, in bets.</summary>
    public double GreatestPrize => _prizes.Max();

    private GenericKeyValueCollection Record => _model._data.genericKeyValueCollection;

    protected override void Init()
    {
        _key = "free_spin_symbol_reward_" + _model._themeConfig!._id;
        _rewardsSymbolCountPerReel = new int[_model._themeConfig._reelsConfig!._NumReels];
        _model.OnBeforeDetermineBestResultOnPayline += FindSymbols;
        _model.OnPostProcessSpinResults += Pay;
    }

    public override void Unload()
    {
        _model.OnBeforeDetermineBestResultOnPayline -= FindSymbols;
        _model.OnPostProcessSpinResults -= Pay;
    }

    /// <summary>What a slice is worth at the bet of the last spin.</summary>
    public double CoinsOf(double bets) => Math.Round(bets * _model._lastBetAmount);

    /// <summary>What so many coins pay while offers raise wins.</summary>
    public double Raised(double coins) => coins * (_model._coinBuff?.Invoke() ?? 1);

    /// <summary>Tells the views that the wheel has closed.</summary>
    public void InvokeBonusSpinsDone() => _onBonusSpinsDone.Raise();

    private void FindSymbols(SymbolSpriteData[][] board, RawSpinResults raw)
    {
        _found.Clear();
        if (_model._IsFreeSpinningOrWonFreeSpins)
            SlotMachineSpinResolverModel.GetSymbolPositions(_rewardSymbol, board, _found);
        if (!IsSeen)
            return;
        _rewardSymbolPositionsThisSpin.Clear();
        _rewardSymbolPositionsThisSpin.AddRange(_found);
        Array.Clear(_rewardsSymbolCountPerReel);
        foreach (var position in _rewardSymbolPositionsThisSpin)
            _rewardsSymbolCountPerReel[position._reel]++;
    }

    private void Pay(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        if (_found.Count > 0)
        {
            var coins = _coinRewardForSymbol * _found.Count;
            summary._totalPayout += coins;
            summary._bigWinIgnoredPayout += coins;
        }
        if (_model._evaluation == BoardEvaluation.Played && !_model._IsFreeSpinningOrWonFreeSpins)
            DrawSlice(summary);
    }

    // With the spin that wins them, so that leaving before the wheel neither loses the prize nor draws it again.
    private void DrawSlice(SpinResultSummary summary)
    {
        Record.Remove(_key);
        if (summary._freeSpins <= 0)
            return;
        _coinRewardForSymbol = CoinsOf(_prizes[_model.SecureRnd.Range(0, _prizes.Length)]);
    }
}
