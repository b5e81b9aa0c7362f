namespace Quillmarsh.Game;

/// <summary>What a prize consists of. Names and numbers travel in saves and messages.</summary>
public enum TreasurePrizeType
{
    Error = -1,
    None = 0,
    CoinVariableAmount = 1001,
    ExperienceVariableAmount = 1002,
    TournamentPointsVariableAmount = 1003,
    VIPPoints = 1050,
    MaxBet = 1051,
    Key = 1052,
}
