/*
 * Takes a new player through a whole session in each edition and checks the coins after each
 * stage. The main test adds up the expected balance from the first coins, the bonus and the
 * purchase, restarts the game to see that it was saved, then plays spins and a tournament.
 * AssertBalance compares this sum with both the record and the display, while a Ledger follows the
 * coins during play. The order matters, as each stage starts from the balance the last one left.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class WholeEditionTests : PlayedTest
{
    private const double FIRST_COINS = 100_000, CHEAPEST_PACKAGE = 1_200_000;

    // Alone in it, the player takes a fifth of the pool, which the bets raise a little.
    private const double PRIZE = 200_000;

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void A_new_player_collects_buys_spins_and_wins_a_tournament_with_every_coin_accounted_for(
        GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        // Half an hour for a pool of a million coins.
        Game.AnnounceTournaments("ostrelay, 30, 1x, 1000000, 0, 1, 0, 0, 0, no, Mail Race");
        Game.HasAgeGate = true;
        Game.Start();
        // The gate for the player's age must appear in these two editions and in no other.
        Assert.Equal((edition, edition is GameGeneration.Moonbrook or GameGeneration.Vendrick),
            (GameSettings.instance._generation, AgeGateScreen.instance != null));
        if (AgeGateScreen.instance != null)
            Game.TellAge(18);

        var coins = FIRST_COINS + CollectTimedBonus();
        AssertBalance(coins);
        Buy();
        AssertBalance(coins + CHEAPEST_PACKAGE);

        // Far from the next level, whose prizes are a matter of chance.
        Game.Record.xpLevel = 37;
        Game.AssertNoErrors();
        // The balance after the restart can only come from what was saved, so this covers the
        // bonus and the purchase together.
        Game.Quit();
        Game.Start();
        AssertBalance(coins + CHEAPEST_PACKAGE);
        PlayFreeSpins();
        WinTournament();
        Game.AssertNoErrors();
    }

    private double CollectTimedBonus()
    {
        // The bonus is due.
        Game.Record.bct = WallClock.UtcNow.AddDays(-1);
        Game.Wait(2);
        Game.Click(Bonus.instance!._button.Node);
        // Returns what the bonus should have paid, not what it did pay; AssertBalance compares the
        // two afterwards.
        return TuningDataManager._data!.hourlyBase;
    }

    private void Buy()
    {
        Game.Click(LobbyTopBar.instance._addCreditsButton!);
        // The first card must be the cheapest package, since the expected balance grows by its
        // coins.
        Game.Click(Game.Window<IAPScreen>().Node.GetAllBelow<StoreCard>()[0]._button.Node);
        var thanks = Game.Window<PostPurchaseDialog>();
        Game.TapUntil(() => !thanks.Exists());
    }

    private void PlayFreeSpins()
    {
        Game.EnterByCard("halvenrun");
        // Made before the first spin, so that all three outcomes fall within its account.
        var ledger = new Ledger(Game);
        foreach (var outcome in (ForcedWinType[])[ForcedWinType.Win, ForcedWinType.Scatter, ForcedWinType.BigWin])
        {
            Game.Force(outcome);
            Game.PlaySpin();
            // Checked after each spin, with the outcome as label, so a failure tells which kind of
            // win lost or made coins.
            ledger.Check(outcome.ToString());
        }
        Game.GoBack();
    }

    private void WinTournament()
    {
        var state = TournamentDataManager.instance!;
        Game.EnterTournament("ostrelay");
        var ledger = new Ledger(Game);
        Game.Force(ForcedWinType.Win);
        Game.PlaySpin();
        Game.Until(() => state._currentWinnings > 0);
        // Read only after the spin is over and its winnings have reached the tournament, so that
        // the prize is all that is still to come.
        var coins = Game.Record.numCoins;
        // Skips exactly the time that is left, so the half hour need not be played out.
        Game.SkipTime(state._tournaments[0].endTime - WallClock.UtcNow);
        Game.Until(() => state._finalUserScore?.final == true);
        double prize = state._finalUserScore!.coinPrize;
        // Brisbow's cabinet pays by itself.
        if (!GameSettings.instance._isBrisbow)
            Game.Click("COLLECT");
        // A fifth of a million is 200,000; the bets may raise it by up to one percent, to 202,000.
        Assert.InRange(prize, PRIZE, 1.01 * PRIZE);
        AssertBalance(coins + prize);
        // The prize comes from no spin, so the ledger has to be told of it before the check.
        ledger.Add(prize);
        ledger.Check("after the tournament");
    }

    private void AssertBalance(double coins)
    {
        // Gives the shown number time to count up to the record's.
        Game.Wait(10);
        Assert.Equal((coins, coins), (Game.Record.numCoins, ShownCoins));
    }
}
