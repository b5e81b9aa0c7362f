namespace Quillmarsh.Game;

/// <summary>In free spins, a coin symbol on each of certain reels pays some bets on top of the lines.</summary>
public sealed class CustomCoinRewards : CustomMechanics
{
    public List<SymbolEntry> _symbols = [];
    public List<Weight> _weights = [];

    private readonly List<SymbolPosition> _found = [];
    private CustomOverlaySymbols? _overlays;

    /// <summary>A symbol that counts on a reel.</summary>
    public sealed class SymbolEntry
    {
        public SymbolValue _symbol;
        public int _reelId;
    }

    /// <summary>A prize in bets, and how many lots it has.</summary>
    public sealed class Weight
    {
        public int _quantity;
        public int _multiplier;
    }

    /// <summary>The spin has won.</summary>
    public bool _triggered { get; private set; }

    public double _winAmount { get; private set; }

    /// <summary>Where the coin symbols of the spin's win stand.</summary>
    public List<SymbolPosition> _symbolPositions { get; private set; } = [];

    protected override void Init()
    {
        _model.OnPostProcessSpinResults += Pay;
        _overlays = _model.GetCustomMechanics<CustomOverlaySymbols>();
        _overlays?.ShouldPlaceOverlaySymbols += ShouldPlaceOverlaySymbols;
    }

    public override void Unload()
    {
        _model.OnPostProcessSpinResults -= Pay;
        _overlays?.ShouldPlaceOverlaySymbols -= ShouldPlaceOverlaySymbols;
    }

    private bool ShouldPlaceOverlaySymbols(int reel, int row) => !_symbolPositions.Contains(new(reel, row));

    private void Pay(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        _found.Clear();
        var wins = _model._IsFreeSpinningOrWonFreeSpins;
        for (var reel = 0; reel < board.Length && wins; reel++)
            wins = CollectCoins(board, reel);
        if (IsSeen)
        {
            _triggered = wins;
            _symbolPositions = wins ? [.. _found] : [];
        }
        if (!wins)
            return;
        var drawn = _model.SecureRnd.DrawIndex(_weights, weight => weight._quantity);
        var multiplier = drawn >= 0 ? _weights[drawn]._multiplier : 0;
        var coins = _model._lastBetAmount * multiplier;
        summary._totalPayout += coins;
        if (IsSeen)
            _winAmount = coins;
        if (_model._evaluation == BoardEvaluation.Played && _model.IsShown)
            Logger.Log($"CustomCoinRewards: you won x{multiplier:N0} {coins:N0}");
    }

    // False when the reel needs a coin symbol and shows none.
    private bool CollectCoins(SymbolSpriteData[][] board, int reel)
    {
        var before = _found.Count;
        var needsOne = false;
        foreach (var entry in _symbols)
        {
            if (entry._reelId != reel)
                continue;
            needsOne = true;
            SlotMachineSpinResolverModel.GetSymbolPositionsOnReel(entry._symbol, board, reel, _found);
        }
        return !needsOne || _found.Count > before;
    }
}
