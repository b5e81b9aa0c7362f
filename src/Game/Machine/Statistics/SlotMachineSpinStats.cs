namespace Quillmarsh.Game;

/// <summary>Counts symbols and wins over blocks of spins, for whoever designs a theme.</summary>
public sealed partial class SlotMachineSpinStats
{
    public const int NUM_SPINS_PER_FILE = 1000;
    public const int NUM_VISIBLE_SYMBOLS = 3;
    public const int NUM_REELS = 5;
    public const int PAYOUT_IDX = 0;
    public const int FREE_SPIN_IDX = 1;
    public const int BONUS_GAME_IDX = 2;

    // The tables' rows, and the columns for counts.
    private const int Symbols = 20;

    public static SlotMachineSpinStats? instance;

    public int _currentFileNumber;
    public int _currentSpinNumber;

    /// <summary>How often each reel showed each symbol; the first row is the symbol with value 1.</summary>
    public int[,] _sawSymbolPerReel = new int[Symbols, NUM_REELS];

    /// <summary>A row for each spin of the block; only the payouts are filled in.</summary>
    public double[,] _payoutsFreeSpinsAndBonusGames = new double[NUM_SPINS_PER_FILE, 3];
    public int _totalFreeSpins;
    public int _totalBonusGames;

    /// <summary>How often each symbol won with each count.</summary>
    public int[,] _perSymbolPayoutHits = new int[Symbols, Symbols];

    public SlotMachineSpinStats()
    {
        instance = this;
        Reset();
    }

    public void Reset()
    {
        _totalFreeSpins = 0;
        _totalBonusGames = 0;
        Array.Clear(_sawSymbolPerReel);
        Array.Clear(_payoutsFreeSpinsAndBonusGames);
        Array.Clear(_perSymbolPayoutHits);
    }

    /// <summary>Counts the cells of a board; blanks and symbols that the tables have no row for are left out.</summary>
    public void AddStatsForBoard(SymbolSpriteData[][] board)
    {
        for (int reel = 0; reel < board.Length && reel < NUM_REELS; reel++)
            foreach (var cell in board[reel])
                if (IsCounted((int)cell._symbolValue))
                    _sawSymbolPerReel[(int)cell._symbolValue - 1, reel]++;
    }

    /// <summary>Counts a spin's wins and closes the block with its last spin.</summary>
    public void AddSpinResult(List<PaylineResult> results)
    {
        foreach (var win in results)
        {
            if (win._match == PaylineResultMatchType.Scatter)
            {
                _totalBonusGames += win._symbol == SymbolValue.Hi_Bonus ? 1 : 0;
                _totalFreeSpins += win._symbol == SymbolValue.Hi_Scatter ? 1 : 0;
            }
            _payoutsFreeSpinsAndBonusGames[_currentSpinNumber, PAYOUT_IDX] += win._payOut;
            if (IsCounted((int)win._symbol) && IsCounted(win._count))
                _perSymbolPayoutHits[(int)win._symbol - 1, win._count - 1]++;
        }
        _currentSpinNumber++;
        if (_currentSpinNumber == NUM_SPINS_PER_FILE)
            CloseBlock();
    }

    private static bool IsCounted(int number) => number is >= 1 and <= Symbols;
}
