namespace Quillmarsh.Game.Tests;

public sealed class SnowdriftTests : PlayedTest
{
    [Fact]
    public void A_reel_that_backs_up_and_rams_still_lands_on_the_board()
    {
        Game.StartAsRegular();
        Game.Enter("rimerail");
        var spins = new List<string>();
        while (spins.Count < 60 && !spins.Contains("drift-ahead"))
        {
            // Wins above 5 bets call for the drift, but not where a board on its way would look better.
            Game.Force(spin => spin._freeSpins == 0 && spin._specialSpins == 0
                && spin._totalPayout > 6 * Model._lastBetAmount);
            Game.PlaySpin();
            spins.Add(ReelSpinManager.instance!._currentReelSpinStatsName!);
            BareReels.AssertShowsBoard(Model._symbolCollectionManagerModel, spins[^1]);
        }

        Assert.Contains("drift-ahead", spins);
        Game.AssertNoErrors();
    }
}
