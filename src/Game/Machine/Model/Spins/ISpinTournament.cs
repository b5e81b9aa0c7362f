namespace Quillmarsh.Game;

/// <summary>What a running tournament takes from spins and makes of them.</summary>
public interface ISpinTournament
{
    string Key { get; }

    double MinBetAmount { get; }

    /// <summary>Above 0 in a tournament that pays free spins and bonus games in diamonds.</summary>
    double BigWinPoints { get; }

    /// <summary>What a spin costs on top of its bet; if asked, only when the bet counts in the tournament.</summary>
    double GetBetAnteAmount(double bet, bool checkBet);

    bool IsBettingInTournament(bool includeProgressive);

    bool IsTournamentKeyStillValid(string key);

    /// <summary>The joined tournament is a jackpot.</summary>
    bool ProgressiveTournamentActive();

    /// <summary>The points for one coin won.</summary>
    double GetTournamentPointRatio();

    /// <summary>The diamonds for one coin won, where they are paid in place of coins.</summary>
    double GetTournamentPointsRatioVeradun();

    /// <summary>The diamonds that a spin brings by its bet alone, whatever it wins.</summary>
    double GetNormalPointsForBet(double bet);

    /// <summary>The diamonds that a big win adds.</summary>
    double GetBigWinPointsForBet(double bet);

    void AddPointsToModel(double points, bool updateUI);

    /// <summary>Counts a spin and its bet.</summary>
    void AddBetScore(double bet);
}
