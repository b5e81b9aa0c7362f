using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>From a board to its wins and what they are worth together.</summary>
public sealed partial class SlotMachineModel
{
    private SpinResultSummary? _trialSummary;
    private int _resolving;

    /// <summary>What the theme's tuning multiplies all that a board pays by.</summary>
    public double PaytableModifier => VeskoTuning.instance is { } tuning && _themeConfig!._id.Equals("Vesko", StringComparison.OrdinalIgnoreCase) ? tuning._paytableModifier : 1;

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
        if (_resolving > 0)
            return ResolveAside(board);
        _resolving++;
        try
        {
            return Resolve(board);
        }
        finally
        {
            _resolving--;
        }
    }

    /// <summary>What the wins are worth together. The summary of a trial board lasts until the next one.</summary>
    public SpinResultSummary GetSpinResultSummary(List<PaylineResult> results, SymbolSpriteData[][] board)
    {
        var summary = NewSummary();
        _resolving++;
        try
        {
            AddUp(results, summary);
            OnPostProcessSpinResults.Raise(results, summary, board);
        }
        finally
        {
            _resolving--;
        }
        var locked = _symbolCollectionManagerModel._lockedReels;
        if (summary._lockedReels.Length != locked.Length)
            summary._lockedReels = new bool[locked.Length];
        locked.CopyTo(summary._lockedReels, 0);
        AddTournamentPoints(summary);
        return summary;
    }

    /// <summary>What a board would be worth, for a rule that must know before it changes it; no list of wins is touched.</summary>
    public SpinResultSummary SumUpAside(SymbolSpriteData[][] board)
    {
        using var mark = Evaluate(BoardEvaluation.Nested);
        return GetSpinResultSummary(ResolveAside(board), board);
    }

    private List<PaylineResult> Resolve(SymbolSpriteData[][] board)
    {
        var results = _themeConfig!._use1024Paylines ? _spinResolver.ProcessSpinResultWaysToPay(board)
            : _themeConfig._useIslandPays ? _spinResolver.ProcessSpinResultIslandPays(board)
            : _spinResolver.ProcessSpinResult(board);
        OnPreProcessSpinResults.Raise(results, board);
        return results;
    }

    // A rule resolves a board while the wins of another are being handed round, so those must not be touched.
    private List<PaylineResult> ResolveAside(SymbolSpriteData[][] board)
    {
        using var mark = Evaluate(BoardEvaluation.Nested);
        var outer = _spinResolver.SetAside();
        try
        {
            return Resolve(board);
        }
        finally
        {
            _spinResolver.TakeBack(outer);
        }
    }

    private SpinResultSummary NewSummary()
    {
        if (_evaluation != BoardEvaluation.Trial || _resolving > 0)
            return new SpinResultSummary(this);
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
        double payout = sum * _lastBetAmount, whole = Math.Round(payout);
        summary._totalPayout += Math.Abs(payout - whole) <= Math.Abs(payout) * 1e-6 ? whole : payout;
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
        if (_tdm?.IsBettingInTournament(false) != true)
            return;
        if (_tdm.BigWinPoints <= 0)
            summary._tournamentPoints += summary._totalPayout * _tdm.GetTournamentPointRatio();
        else if (_IsFreeSpinningOrWonFreeSpins)
        {
            double ratio = _tdm.GetTournamentPointsRatioVeradun();
            summary._totalPayout *= ratio;
            summary._bigWinIgnoredPayout *= ratio;
        }
        else
            summary._tournamentPoints += _tdm.GetNormalPointsForBet(_lastBetAmount);
        summary._tournamentKey = _tdm.Key;
    }
}
