using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>From a board to its wins and what they are worth together.</summary>
public sealed partial class SlotMachineModel
{
    private SpinResultSummary? _trialSummary;

    // rules are being told of a board's wins
    private bool _isHandingRound;

    /// <summary>What the theme's tuning multiplies all that a board pays by.</summary>
    public double PaytableModifier => VeskoTuning.instance is { } tuning
        && _themeConfig!._id.Equals("Vesko", StringComparison.OrdinalIgnoreCase)
        ? tuning._paytableModifier
        : 1;

    /// <summary>Draws a board; what it brings is not looked at yet.</summary>
    public void GenerateFinalBoard()
    {
        _symbolCollectionManagerModel.NewSpin();
        OnBeforeFinalBoardGeneration.Raise();
        _symbolCollectionManagerModel.GenerateFinalBoardSymbols();
        OnBeforeSpinResultsCalculation.Raise();
        _currentSpinResultSummary = null;
        _currentPaylineResults = null;
        OnAfterFinalBoardGeneration.Raise();
    }

    public void PrepareSpin() => _symbolCollectionManagerModel.NewSpin();

    /// <summary>The board's wins by the theme's way of paying. The next call uses the same list again.</summary>
    public List<PaylineResult> GetSpinResults(SymbolSpriteData[][] board)
    {
        bool isAside = _isHandingRound;
        using var mark = MarkEvaluation(isAside ? BoardEvaluation.Trial : _evaluation);
        // A rule looks at a board while the wins of another are handed round, so those keep their records.
        if (isAside)
            _spinResolver.SetupForProcessSpinResult();
        var results = Resolve(board);
        _isHandingRound = true;
        OnPreProcessSpinResults.Raise(results, board);
        _isHandingRound = isAside;
        return results;
    }

    /// <summary>What the wins are worth together. The summary of a trial board lasts until the next one.</summary>
    public SpinResultSummary GetSpinResultSummary(List<PaylineResult> results, SymbolSpriteData[][] board)
    {
        bool isAside = _isHandingRound;
        var summary = isAside || _evaluation != BoardEvaluation.Trial ? new(this) : ClearedTrialSummary();
        AddUp(results, summary);
        _isHandingRound = true;
        OnPostProcessSpinResults.Raise(results, summary, board);
        _isHandingRound = isAside;
        var locked = _symbolCollectionManagerModel._lockedReels;
        if (summary._lockedReels.Length != locked.Length)
            summary._lockedReels = new bool[locked.Length];
        locked.CopyTo(summary._lockedReels, 0);
        AddTournamentPoints(summary);
        return summary;
    }

    /// <summary>What a board would be worth, for a rule that must know before it changes it.</summary>
    public SpinResultSummary SumUpAside(SymbolSpriteData[][] board)
    {
        using var mark = MarkEvaluation(BoardEvaluation.Trial);
        return GetSpinResultSummary(GetSpinResults(board), board);
    }

    /// <summary>
    /// Draws a board that nobody sees and tells what it is worth.
    /// When it is replayed, it is worth the same.
    /// </summary>
    public SpinResultSummary TryBoard()
    {
        using var mark = MarkEvaluation(BoardEvaluation.Trial);
        GenerateFinalBoard();
        // a played spin draws a number for its log here, and must find the same luck after it
        SecureRnd.Range(0, 100);
        var board = _symbolCollectionManagerModel._finalBoard;
        return GetSpinResultSummary(GetSpinResults(board), board);
    }

    private List<PaylineResult> Resolve(SymbolSpriteData[][] board)
    {
        if (_themeConfig!._use1024Paylines)
            return _spinResolver.ProcessSpinResultWaysToPay(board);
        if (_themeConfig._useIslandPays)
            return _spinResolver.ProcessSpinResultIslandPays(board);
        return _spinResolver.ProcessSpinResult(board);
    }

    private SpinResultSummary ClearedTrialSummary()
    {
        _trialSummary ??= new SpinResultSummary(this);
        _trialSummary.Clear(this);
        return _trialSummary;
    }

    private void AddUp(List<PaylineResult> results, SpinResultSummary summary)
    {
        double sum = 0;
        foreach (var win in results)
        {
            if (!win._awardPayoutOnly)
                AddFeature(win, summary);
            if (win._payOut > 0)
                sum += win._payOut;
        }
        sum *= PaytableModifier;
        double payout = sum * _lastBetAmount;
        double whole = Math.Round(payout);
        // fractions of a bet that make up whole coins may miss them by a hair
        bool isWhole = Math.Abs(payout - whole) <= Math.Abs(payout) * 1e-6;
        summary._totalPayout += isWhole ? whole : payout;
    }

    private void AddFeature(PaylineResult win, SpinResultSummary summary)
    {
        switch (win._symbol)
        {
            case SymbolValue.Hi_Bonus:
                summary._minigamePaylines.Add(win);
                summary._minigamePlays += MINIGAME_PLAYS;
                break;
            case SymbolValue.Xp_Star:
                summary._bonusXp = win;
                break;
            case SymbolValue.Hi_Scatter:
                summary._freeSpinsPaylines.Add(win);
                summary._freeSpins += Math.Max(win._symbolPositions.Length - _scatterWinCount, 0) + FREE_SPINS;
                // boards that are only tried out don't count in the player's life
                if (_evaluation == BoardEvaluation.Played)
                    _data.scatterMatches++;
                break;
        }
    }

    private void AddTournamentPoints(SpinResultSummary summary)
    {
        if (!CountsInTournament)
            return;
        summary._tournamentKey = _tdm!.Key;
        summary._paysDiamonds = _tdm.BigWinPoints > 0;
        if (!summary._paysDiamonds)
        {
            summary._tournamentPoints += summary._totalPayout * _tdm.GetTournamentPointRatio();
            return;
        }
        summary._betPoints = _tdm.GetNormalPointsForBet(_lastBetAmount);
        if (!_IsFreeSpinningOrWonFreeSpins)
        {
            summary._tournamentPoints += summary._betPoints;
            return;
        }
        summary._diamondsPerCoin = _tdm.GetTournamentPointsRatioVeradun();
        summary._totalPayout *= summary._diamondsPerCoin;
        summary._bigWinIgnoredPayout *= summary._diamondsPerCoin;
    }
}
