/*
 * Follows the total of coins bet and the highest balance of today, yesterday and ever through a
 * spin, gains, losses and passing days. AssertMost saves first and then reads the record.
 */
namespace Quillmarsh.Game.Tests;

public class CoinRecordsTests : MachineTest
{
    [Fact]
    public void The_record_knows_what_was_bet_and_the_most_coins_of_today_yesterday_and_ever()
    {
        var atFirst = Game.Record.numCoins;
        Deal();
        Game.PlaySpin();
        // The bet only lowers the balance, so the day's highest is still the one from before the
        // spin.
        Assert.Equal((Model._lastBetAmount, atFirst), (Game.Record.totalCoinsBet, Game.Record.maxCoinsToday));

        Add(1_000_000);
        var most = Game.Record.numCoins;
        Add(-500_000);
        AssertMost(today: most, yesterday: 0, ever: most);

        Game.PassTime(TimeSpan.FromDays(1));
        var left = Game.Record.numCoins;
        Add(-1000);
        AssertMost(today: left, yesterday: most, ever: most);

        Game.PassTime(TimeSpan.FromDays(3));
        Add(-1000);
        // After three days, yesterday was a day without play and counts 0. Today's highest is the
        // balance that the day began with, before another 1000 goes.
        AssertMost(today: left - 1000, yesterday: 0, ever: most);
    }

    private static void Add(double coins) => Brain.instance._credits!.AddCredits(coins, addToView: true);

    private void AssertMost(double today, double yesterday, double ever)
    {
        DataPersister.instance.SaveData();
        Assert.Equal((today, yesterday, ever),
            (Game.Record.maxCoinsToday, Game.Record.maxCoinsYesterday, Game.Record.maxCoinsEver));
    }
}
