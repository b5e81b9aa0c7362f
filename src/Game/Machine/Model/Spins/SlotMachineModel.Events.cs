using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A special symbol was drawn; the handler may put another in its place.</summary>
public delegate void ReelSpecialSymbol(ref SymbolValue symbol);

/// <summary>A combination row meets a payline; the handler may add wins to the record.</summary>
public delegate void ProcessPayoutDelegate(PayoutTable.Entry row, ProcessPaylineData data);

/// <summary>
/// The steps of a spin that mechanics, tournaments and statistics follow,
/// in the order in which they come; the player's lifetime counts stand last.
/// </summary>
public sealed partial class SlotMachineModel
{
    /// <summary>Raised with true when the coins don't cover the bet.</summary>
    public event Action<bool>? OnOutOfCoinsCheck;

    /// <summary>Raised with what a paid spin cost, for those who take a share of it.</summary>
    public event Action<double>? OnPaidSpin;

    /// <summary>Raised with the chosen bet's place in the table.</summary>
    public event Action<int>? _onBet;

    public event Action? OnBeforeFinalBoardGeneration;
    public event ReelSpecialSymbol? OnReelSpecialSymbol;

    /// <summary>The board is drawn, and rules may still change it, here and at the next event.</summary>
    public event Action? OnBeforeSpinResultsCalculation;
    public event Action? OnAfterFinalBoardGeneration;

    /// <summary>The played spin's board is there; never raised for other boards.</summary>
    public event Action? OnSpinReels;

    public event ProcessPayoutDelegate? OnProcessPayout;

    /// <summary>All candidate wins are collected and payouts may still be changed.</summary>
    public event Action<SymbolSpriteData[][], RawSpinResults>? OnBeforeDetermineBestResultOnPayline;

    /// <summary>The board's wins are chosen, but not added up yet.</summary>
    public event Action<List<PaylineResult>, SymbolSpriteData[][]>? OnPreProcessSpinResults;

    /// <summary>The wins are added up, and rules may change the sum.</summary>
    public event Action<List<PaylineResult>, SpinResultSummary, SymbolSpriteData[][]>? OnPostProcessSpinResults;

    /// <summary>The end of the model's part: the reels of the played spin have been set turning.</summary>
    public event Action? OnEndOfSpin;

    // each with the player's lifetime count
    public event Action<int>? _onBonusGamePlayed;
    public event Action<int>? _onSlotMachineSpin;
    public event Action<int>? _onSlotMachineWinRegular;
    public event Action<int>? _onSlotMachineWinBig;
    public event Action<int>? _onSlotMachineWinScatter;

    internal bool HearsPayouts => OnProcessPayout != null;

    public void HandleSpecialSymbol(ref SymbolValue symbol)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(OnReelSpecialSymbol))
            try
            {
                handler(ref symbol);
            }
            catch (Exception e)
            {
                Events.Report(e, handler);
            }
    }

    public void InvokeOnProcessPayout(PayoutTable.Entry row, ProcessPaylineData data)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(OnProcessPayout))
            try
            {
                handler(row, data);
            }
            catch (Exception e)
            {
                Events.Report(e, handler);
            }
    }

    public void InvokeDetermineBestResultOnPayline(SymbolSpriteData[][] board, RawSpinResults results) =>
        OnBeforeDetermineBestResultOnPayline.Raise(board, results);

    public void RunOnEndOfSpin()
    {
        OnEndOfSpin.Raise();
        // a rule may grant a bonus game only now
        BookBonusGame(_currentSpinResultSummary!);
    }

    public void OnSlotMachineSpin(int totalSpins)
    {
        _onSlotMachineSpin.Raise(totalSpins);
        _onBet.Raise(_currentBetAmountIndex);
    }

    public void OnSlotMachineWinRegular(int wins) => _onSlotMachineWinRegular.Raise(wins);

    public void OnSlotMachineWinScatter(int scatterMatches) => _onSlotMachineWinScatter.Raise(scatterMatches);

    public void OnSlotMachineWinBig(int bigWins)
    {
        _onSlotMachineWinBig.Raise(bigWins);
        SaveSoon();
    }

    public void OnBonusGamePlayed(int totalBonusGamesPlayed)
    {
        _onBonusGamePlayed.Raise(totalBonusGamesPlayed);
        SaveSoon();
    }
}
