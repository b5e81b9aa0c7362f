namespace Quillmarsh.Game;

/// <summary>What a running tournament takes from spins and makes of them.</summary>
public interface ISpinTournament
{
    string Key { get; }

    double MinBetAmount { get; }

    double BigWinPoints { get; }

    /// <summary>The share that a bet costs on top; 0 when the player doesn't bet in a tournament.</summary>
    double GetBetAnteAmount(double bet, bool checkBet);

    bool IsBettingInTournament(bool includeProgressive);

    bool IsTournamentKeyStillValid(string key);

    bool ProgressiveTournamentActive();

    double GetTournamentPointRatio();

    double GetTournamentPointsRatioVeradun();

    double GetNormalPointsForBet(double bet);

    double GetBigWinPointsForBet(double bet);

    void AddPointsToModel(double points, bool updateUI);

    void AddBetScore(double bet);
}
