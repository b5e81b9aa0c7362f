namespace Quillmarsh.Game.Tests;

public class TournamentRulesTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(250, 3)]
    [InlineData(1000, 5)]
    [InlineData(10_000, 11)]
    public void Points_grow_far_slower_than_the_bet(double bet, double points) =>
        Assert.Equal(points, TournamentDataManagerModel.GetNormalPointsForBet(bet));

    [Fact]
    public void Rows_in_the_log_name_no_player_and_put_up_with_a_range_of_ranks_that_has_no_end()
    {
        Assert.Equal("2: score(1,500) coinPrize(40,000) xpPrize(0)",
            new Protocol.LeaderboardRank { g = "his guid", r = 2, s = 1500, p = 40_000 }.ToString());
        Assert.Equal("[4-5] coins(9) xp(0)", new Protocol.TournamentPayoutLevel { p = [4, 5], c = 9 }.ToString());
        Assert.Equal("[4] coins(9) xp(0)", new Protocol.TournamentPayoutLevel { p = [4], c = 9 }.ToString());
    }

    // Seven steps of one coin have led to 10,007; only a pool that has grown beyond that makes the next step longer.
    // Its pace is the mean of the pool's recent growth and of what would catch up with the pool in three lists' time.
    [Theory]
    // two seconds at the mean of (0 + 0 + 150 / 15) / 3 and 143 / 45 coins a second
    [InlineData(10_150, 15, 10_013.51)]
    // lists without time between them tell no pace
    [InlineData(10_150, 0, 10_008)]
    [InlineData(10_003, 15, 10_008)]
    // a pool smaller than the last one, here 10,000, takes the counter down with it
    [InlineData(9000, 15, 9001)]
    // a computer that has slept for hours counts few seconds
    [InlineData(700_000, 1, 470_004.67)]
    public void A_jackpot_counter_takes_its_pace_from_the_next_pool_and_stays_near_it(
        double pool, int seconds, double afterNextStep)
    {
        var counter = new CounterContainer();
        counter.Reset(10_000);
        for (var step = 0; step < 7; step++)
            counter.Step();
        counter.SetPrizePool(pool, seconds);
        counter.Step();
        Assert.Equal(afterNextStep, counter._currentAmount, 2);
        // Beyond the pool it climbs by single coins.
        for (var step = 0; step < 7; step++)
            counter.Step();
        Assert.True(counter._currentAmount <= Math.Max(pool, afterNextStep) + 7);
    }
}
