namespace Quillmarsh.Game;

/// <summary>What new players reach one after another; the record keeps the numbers, reports the names.</summary>
public enum TrackingObjective
{
    // Nothing in the game completes the numbers 200 to 204, 600 to 604 and 700 to 702.
    Spin1 = 0, Spin10 = 1, Spin20 = 2, Spin50 = 3, Spin100 = 4, Spin200 = 5, Spin300 = 6,
    Level2 = 100, Level6 = 101, Level9 = 102, Level3 = 103, Level5 = 104, Level7 = 105, Level10 = 106,
    Level15 = 107, Level20 = 108,
    Bet1 = 200, Bet2 = 201, Bet3 = 202, Bet4 = 203, Bet5 = 204,
    BonusGame1 = 300, BonusGame3 = 301, BonusGame5 = 302, BonusGame10 = 303,
    SlotMachine1 = 400, SlotMachine2 = 401, SlotMachine3 = 402, SlotMachine4 = 403,
    SawOutOfMoneyMessage = 500, SawScreenCoins = 501, BoughtCoins = 502, BoughtPromo = 503,
    BetLevel1 = 600, BetLevel2 = 601, BetLevel3 = 602, BetLevel4 = 603, BetLevel5 = 604,
    FacebookConnected = 700, Survey = 701, GotIncentivizedPushReward = 702,
    Win1 = 900,
}
