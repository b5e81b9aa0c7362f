using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Decides a paid spin and credits it, all before a reel moves.</summary>
public sealed partial class SlotMachineModel
{
    /// <summary>A win from here on is a big one.</summary>
    public double bigWinAmount => _lastBetAmount * _bigWinMultiple;

    /// <summary>Draws the spin's board, works out what it brings and gives it to the player.</summary>
    public void GenerateAndApplyFinalBoard()
    {
        using var mark = MarkEvaluation(BoardEvaluation.Played);
        LogAction("GenerateAndApplyFinalBoard is called");
        LogActionFormat("Starting xp: ({0}, {1})", _xp?._expAmount, PlayerLevel);
        bool givesXp = GivesXpInFreeSpins || !_IsFreeSpinningOrWonFreeSpins;
        double xp = givesXp ? AddExperience() : 0;
        LogActionFormat("Updated xp to ({0}, {1})", _xp?._expAmount, PlayerLevel);

        LogSecureRandomTest("Rnd before GenerateFinalBoard :");
        GenerateFinalBoard();
        LogSecureRandomTest("Rnd after GenerateFinalBoard :");
        OnSpinReels.Raise();
        LogAction(FinalBoardToString());

        var board = _symbolCollectionManagerModel._finalBoard;
        var results = GetSpinResults(board);
        var summary = GetSpinResultSummary(results, board);
        _currentPaylineResults = [.. results];
        _currentSpinResultSummary = summary;
        summary._totalXp = xp;
        summary._forcedResult = _symbolCollectionManagerModel._forcedResult;
        _symbolCollectionManagerModel._forcedResult = null;
        RaisePayout(summary, _coinBuff?.Invoke() ?? 1);
        summary._totalPayout *= _symbolCollectionManagerModel._forcedFactor;
        _symbolCollectionManagerModel._forcedFactor = 1;
        AddStarExperience(summary);
        HandleBigWin();
        LogActionFormat("_currentSpinResultSummary._totalPayout = {0}", summary._totalPayout);

        Book(summary);
    }

    // All that the spin has earned, in one save and before the reels stand: whatever follows only shows it.
    private void Book(SpinResultSummary summary)
    {
        if (summary._totalPayout > 0)
            CreditWin(summary);
        ScoreInTournament(summary);
        AddSpinsWon(summary);
        KeepFreeSpins(summary);
        BookBonusGame(summary);
        if (summary._containsAnyWin || _IsFreeSpinningOrWonFreeSpins)
            SaveSoon();
    }

    /// <summary>Notes whether the spin's win is a big one.</summary>
    public void HandleBigWin()
    {
        var summary = _currentSpinResultSummary!;
        double counted = summary.ToCoins(summary._totalPayout - summary._bigWinIgnoredPayout);
        // nothing won is no big win, even while the bet is not known
        _gotBigWin = counted > 0 && counted >= bigWinAmount;
    }

    /// <summary>Gives the experience of the bet.</summary>
    public double AddExperience()
    {
        _lastBetAmountXp = _xp?.AddExperienceFromBetAmount(_lastBetAmount, _xpBuff?.Invoke() ?? 1) ?? 0;
        OnBetExperience.Raise(_lastBetAmountXp);
        return _lastBetAmountXp;
    }

    // In whole coins, since half ones can't be shown.
    private static void RaisePayout(SpinResultSummary summary, double factor)
    {
        if (factor == 1)
            return;
        summary._coinFactor = factor;
        summary._totalPayout = Math.Round(summary._totalPayout * factor);
        summary._bigWinIgnoredPayout *= factor;
    }

    private void AddStarExperience(SpinResultSummary summary)
    {
        if (summary._bonusXp is not { } stars)
            return;
        double bonus = _lastBetAmountXp * stars._count;
        LogActionFormat("_currentSpinResultSummary._bonusXp != null, so adding {0} xp", bonus);
        _xp?.AddExperienceRaw(bonus, addToView: false);
        summary._totalXp += bonus;
    }

    private void CreditWin(SpinResultSummary summary)
    {
        bool isPaidInDiamonds = summary._paysDiamonds && (_IsFreeSpinningOrWonFreeSpins || summary._freeSpins > 0);
        if (!isPaidInDiamonds)
            AddCoins(summary._totalPayout, addToView: false);
        if (_gotBigWin)
        {
            _data.bigWins++;
            OnSlotMachineWinBig(_data.bigWins);
            if (summary._paysDiamonds)
                summary._bigWinPoints = _tdm!.GetBigWinPointsForBet(_lastBetAmount);
            summary._tournamentPoints += summary._bigWinPoints;
        }
        else
        {
            _data.wins++;
            OnSlotMachineWinRegular(_data.wins);
        }

        if (_IsFreeSpinningOrWonFreeSpins)
        {
            OnFreeSpinWin.Raise(_freeSpinPayout);
            _freeSpinPayout += summary._totalPayout;
            _freeSpinXp += summary._totalXp;
            _freeSpinTournamentPoints += summary._tournamentPoints;
        }
        else if (_specialSpinCount > 0)
        {
            _specialSpinPayout += summary._totalPayout;
            _specialSpinXp += summary._totalXp;
            _specialSpinTournamentPoints += summary._tournamentPoints;
        }
        bool isPartOfSeries = _IsFreeSpinningOrWonFreeSpins && !summary._paysDiamonds;
        OnWon.Raise(summary._totalPayout, isPartOfSeries ? _freeSpinPayout : summary._totalPayout);
    }

    private void ScoreInTournament(SpinResultSummary summary)
    {
        if (_tdm == null)
            return;
        if (summary._tournamentKey == "" && !_tdm.ProgressiveTournamentActive())
            return;
        double points = summary._tournamentPoints + DiamondsOfFreeSpins(summary);
        if (points > 0)
            _tdm.AddPointsToModel(points, updateUI: false);
        if (!_tdm.ProgressiveTournamentActive() || _lastBetAmount >= _tdm.MinBetAmount)
            _tdm.AddBetScore(_lastBetAmount);
    }

    // What free spins pay in place of coins, with the diamonds of their bets and the win that has brought them.
    private double DiamondsOfFreeSpins(SpinResultSummary summary)
    {
        if (!summary._paysDiamonds)
            return 0;
        if (_IsFreeSpinningOrWonFreeSpins)
            return summary._totalPayout + summary._betPoints;
        return summary._freeSpins > 0 ? summary._totalPayout * _tdm!.GetTournamentPointsRatioVeradun() : 0;
    }

    private void AddSpinsWon(SpinResultSummary summary)
    {
        if (summary._freeSpins > 0)
        {
            // on top of one for each scatter win, counted when the wins were added up
            _data.scatterMatches++;
            OnSlotMachineWinScatter(_data.scatterMatches);
            _numFreeSpins += summary._freeSpins;
            _freeSpinReTriggers++;
        }
        if (summary._specialSpins > 0)
            _numSpecialSpins += summary._specialSpins;
    }
}
