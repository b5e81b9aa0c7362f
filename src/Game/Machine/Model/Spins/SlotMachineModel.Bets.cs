using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    private const double BetWithoutTable = 1000;

    private int __currentBetAmountIndex;

    /// <summary>The bets that this theme offers at the player's level.</summary>
    public double[] _betAmounts = [];

    /// <summary>The chosen bet's place among all bets of the level, which experience goes by.</summary>
    public int _currentUnfilteredBetAmountIndex;
    public double _currentBetAmount;

    /// <summary>The place of the highest bet.</summary>
    public int _maxNormalBetIndex => Math.Max(_betAmounts.Length - 1, 0);

    public double _minBetAmount => _betAmounts.Length > 0 ? _betAmounts[0] : 100;

    public double _maxBetAmount => _betAmounts.Length > 0 ? _betAmounts[^1] : 100;

    /// <summary>The place of the highest bet that the player's coins cover; -1 when they cover none.</summary>
    public int MaxAffordableBetIndex => Array.FindLastIndex(_betAmounts, bet => bet <= _data.numCoins);

    /// <summary>The chosen bet's place in the table; callers keep it inside.</summary>
    public int _currentBetAmountIndex
    {
        get => __currentBetAmountIndex;
        set
        {
            __currentBetAmountIndex = value;
            if (value < 0 || _betAmounts.Length == 0)
                return;
            _currentBetAmount = _betAmounts[value];
            _currentUnfilteredBetAmountIndex = BetAmountManager.GetUnfilteredBetAmountIndexForBet(_currentBetAmount);
        }
    }

    /// <summary>Fetches the bets for the player's level.</summary>
    public void UpdateBetAmounts()
    {
        var bets = BetAmountManager.GetBetAmountsForLevelAndTheme(PlayerLevel, _themeConfig?._id, forLevelUp: false);
        if (bets != null)
            _betAmounts = bets;
        if (_betAmounts.Length == 0)
            Logger.LogError("Bet amounts is null");
        else if (_currentBetAmountIndex >= _betAmounts.Length)
            _currentBetAmountIndex = _betAmounts.Length - 1;
    }

    /// <summary>The chosen bet, brought into the table first and kept for the next visit.</summary>
    public double GetBetAmount(bool dropToLowestIfOutOfRange)
    {
        if (_betAmounts.Length == 0)
            return BetWithoutTable;
        if (_currentBetAmountIndex < 0)
            _currentBetAmountIndex = 0;
        else if (_currentBetAmountIndex >= _betAmounts.Length)
            _currentBetAmountIndex = dropToLowestIfOutOfRange ? 0 : _betAmounts.Length - 1;
        double bet = _betAmounts[_currentBetAmountIndex];
        OnBetUsed.Raise();
        return bet;
    }

    public double GetBetAmountForIndex(int betIndex) =>
        _betAmounts.Length == 0 ? BetWithoutTable : _betAmounts[Math.Clamp(betIndex, 0, _betAmounts.Length - 1)];

    /// <summary>The place of the highest bet that isn't above the amount.</summary>
    public int GetBetAmountIndexForBet(double bet) =>
        Math.Max(Array.FindLastIndex(_betAmounts, amount => amount <= bet), 0);

    public bool IsMaxBetIndex() => _currentBetAmountIndex == _betAmounts.Length - 1;

    /// <summary>How far up the table the bet is, from 0 to 1.</summary>
    public float GetExpStarAmount() =>
        _betAmounts.Length > 1 ? _currentBetAmountIndex / (float)(_betAmounts.Length - 1) : 1;
}
