/*
 * Checks that the back key, pressed while the winner bonus is being counted, still pays for every
 * passed level. The test writes the level table and the record by hand, opens the reward screen,
 * types Escape and waits for the shown coins before it compares the record.
 */
namespace Quillmarsh.Game.Tests;

public sealed class WinnerBonusRewardTests : PlayedTest
{
    [Fact]
    public void The_back_key_during_the_count_pays_the_whole_round()
    {
        Game.Start();
        GameSettings.instance._asset._useWinnerBonus._value = true;
        GameSettings.instance._footprint!.winnerBonusWindow = "winner-bonus-reward";
        // Each line: the coins that must be passed, the reward, the spins.
        TuningDataManager._data!._winnerBonusData = "1000,500,2\n3000,800,2\n9000,2000,2";
        Game.Record.winnerBonusStartLevel = 1;
        Game.Record.winnerBonusLevel = 3;
        WinnerBonusView._gotReward = true;
        var coins = Game.Record.numCoins;
        // From level 1 to level 3 two levels are passed, so the first two rewards count, 1300 in
        // all, and the 2000 of the third does not.
        var rewardOfPassedLevels = 500 + 800;

        UiManager.instance.ShowWinnerBonusRewardScreen();
        var window = Game.Window<WinnerBonusRewardScreen>();
        Assert.Equal(("1", "3", coins), (window._oldLevelText!.text, window._newLevelText!.text, Game.Record.numCoins));
        Game.Type(Engine.Key.Escape);
        Game.Until(() => ShownCoins == coins + rewardOfPassedLevels);

        Assert.Equal((coins + rewardOfPassedLevels, 3, false),
            (Game.Record.numCoins, Game.Record.winnerBonusStartLevel, WinnerBonusView._gotReward));
        Game.AssertNoErrors();
    }
}
