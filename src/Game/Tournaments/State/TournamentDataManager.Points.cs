using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    /// <summary>The score that is shown; it follows the points as they land.</summary>
    public double _displayedPoints;

    double ISpinTournament.GetNormalPointsForBet(double bet) => TournamentDataManagerModel.GetNormalPointsForBet(bet);

    double ISpinTournament.GetBigWinPointsForBet(double bet) => TournamentDataManagerModel.GetBigWinPointsForBet(bet);

    /// <summary>The machine's least bet that counts in the joined tournament; its highest bet without one.</summary>
    public double GetMinBetAmount() =>
        _data?.minBetAmount > 0 ? GetValidBet(_data.minBetAmount) : Machine?._maxBetAmount ?? 0;

    /// <summary>What a big win is said to be worth.</summary>
    public double GetBigWinTournamentPointAmount() => 1000;

    /// <summary>The points for one coin won.</summary>
    public double GetTournamentPointRatio()
    {
        var mod = TuningDataManager._data?._tournamentPointMod ?? 0;
        return mod > 0 ? 100 / mod : GetTournamentPointsRatioVeradun();
    }

    /// <summary>The points for one coin when the least bet is worth a hundred.</summary>
    public double GetTournamentPointsRatioVeradun() => 100 / GetMinBetAmount();

    /// <summary>This spin's big wins and features pay in points.</summary>
    public bool VeradunStyleTournamentPoints() =>
        _data?.bigWinPoints > 0 && Machine?._currentSpinResultSummary?._tournamentKey.IsNotEmpty() == true
            && IsBettingInTournament(includeProgressive: false);

    /// <summary>Point symbols may land at the present bet.</summary>
    public bool ShouldGiveTournamentGemsOnReels() =>
        _data?.gemsOnReels > 0 && IsBettingInTournament(includeProgressive: false);

    /// <summary>What one point symbol on the reels is worth at the last spin's bet.</summary>
    public double GetReelTournamentPointAmount()
    {
        if (_data == null || _data.gemsOnReels <= 0 || Machine is not { } machine)
            return 0;
        var bet = MathF.Ceiling(_data.gemsOnReels * (float)machine._lastBetAmount);
        return TournamentDataManagerModel.GetBonusReelPointsForBet(bet);
    }

    /// <summary>What a spin costs on top of its bet; if asked, only when the bet counts.</summary>
    public double GetBetAnteAmount(double bet, bool checkBet)
    {
        var isDue = !checkBet || IsBettingInTournament(includeProgressive: true);
        return _data != null && isDue ? _data.betAnte * bet : 0;
    }

    /// <summary>The caption of the joined jackpot's counter.</summary>
    public string GetProggressiveDescription()
    {
        var least = GetMinBetAmount();
        return $"Bet {least + GetBetAnteAmount(least, checkBet: false):N0} or above to win Jackpot";
    }

    /// <summary>The posted score in the joined tournament.</summary>
    public double GetCurrentScore() => _joined?.Posted.Score ?? 0;

    /// <summary>The score with the points that wait to be posted.</summary>
    public double GetTournamentPointsModel() => _joined?.Own.score ?? 0;

    /// <summary>All bets in the joined tournament, posted or not.</summary>
    public double GetBetScore() => _joined?.Own.totalBet ?? 0;

    /// <summary>A bet has been posted to the joined tournament.</summary>
    public bool HasBetInTournament() => _joined?.Posted.Bet > 0;

    /// <summary>What the player has done in a tournament that he has joined; null for any other.</summary>
    public TournamentStatistic? GetTournamentStatistic(string key) => _allJoined.GetValueOrDefault(key)?.Own;

    /// <summary>The player's rank in the joined tournament, from 1; 0 before the first leaderboard.</summary>
    public long GetCurrentPlayerRank() => _currentPlayerRank?.r ?? 0;

    /// <summary>The player's rank as a share of the other players; -1 when either is unknown.</summary>
    public float YourRankPercent()
    {
        var others = NumPlayersInTournament() - 1f;
        return _currentPlayerRank is { } row && others > 0 ? row.r / others : -1;
    }

    /// <summary>How many play in the joined tournament.</summary>
    public int NumPlayersInTournament() => (int)(_data?.numPlayers ?? 0);

    /// <summary>Counts a spin and its bet in the joined tournament.</summary>
    public void AddBetScore(double bet)
    {
        if (_joined?.Own is not { } own)
            return;
        own.totalBet += bet;
        own.numSpins++;
        if (Machine?._gotBigWin == true)
            own.numBigWins++;
    }

    /// <summary>Counts the diamonds that a bonus game has brought in the joined tournament.</summary>
    public void AddBonusGameDiamonds(double diamonds) => _joined?.Own.bonusGameDiamonds += diamonds;

    /// <summary>Adds points, raised by promotions, to those that wait to be posted.</summary>
    public void AddPointsToModel(double points, bool updateUI)
    {
        if (_joined == null)
        {
            Logger.Log("Not adding points to a tournament that doesn't exist!");
            return;
        }
        _joined.Own.score += points * PromoAction.GetPassiveBuffMod(PromoAction.GiftType.Gems);
        if (updateUI)
            SetPointsInView(_joined.Own.score);
    }

    /// <summary>Shows more points than before, but no more than were won, if that round is still joined.</summary>
    public void AddPointsToView(double points, string round)
    {
        if (IsTournamentKeyStillValid(round))
            SetPointsInView(Math.Min(_displayedPoints + points, GetTournamentPointsModel()));
    }

    /// <summary>Shows a score in the player's row.</summary>
    public void SetPointsInView(double points)
    {
        _displayedPoints = points;
        TournamentGameUiPanel.instance.OrNull()?.UpdatePlayerScore(points);
    }
}
