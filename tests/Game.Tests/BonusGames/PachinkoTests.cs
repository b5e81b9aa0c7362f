/*
 * Tests pachinko at two levels: the path finder alone, checked column by column, and the whole
 * game on a machine, where the payment must match the baskets in which the balls were seen to
 * land. WatchBallsLand makes that count for the coin game and the tournament game alike, tapping
 * as it waits for the end.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class PachinkoTests : PlayedTest
{
    [Fact]
    public void From_every_aim_a_ball_goes_peg_by_peg_to_every_basket_and_stays_on_the_board()
    {
        // A fixed seed gives the same paths on each run, so a failure can be repeated.
        var random = new Random(1);
        for (var basket = -6; basket <= 6; basket += 2)
            for (var aim = -8f; aim <= 8; aim += 0.1f)
            {
                var path = PachinkoPath.Find(aim, basket, rows: 10, edge: 6, random);

                Assert.Equal(basket, path[^1]);
                Assert.All(path, column => Assert.InRange(column, -6, 6));
                Assert.All(path.Zip(path.Skip(1)), step => Assert.Equal(1, Math.Abs(step.First - step.Second)));
                // Ten rows don't lead from one edge to the other, so a ball aimed there may begin further in.
                var isNearEdge = Math.Abs(aim) > 4.9;
                // Each step moves one column, so a path of a given length can reach its basket
                // from every second column only, and the start may lie a full column from the aim.
                // The extra 0.001 takes up the float error that adding 0.1 over and over builds
                // up.
                Assert.True(isNearEdge || Math.Abs(path[0] - aim) <= 1.001,
                    $"aimed at {aim}, began at {path[0]}");
            }
    }

    [Fact]
    public void Ten_balls_pay_once_what_their_baskets_say_however_often_the_player_taps()
    {
        Game.StartAsAdmin();
        Game.EnterDemo("Peg Parlour");
        var ledger = new Ledger(Game);
        var paid = new List<double>();
        var game = Game.SpinInto<PachinkoGame>("Board: pachinko");
        Machine.OnEndMinigame += (_, prize) => paid.Add(prize!._quantity);
        Game.Wait(5);
        Assert.Equal(("10", "0"), (game._ballsText.Text, game._total.Text));

        // Clicks go on until the prize is paid, far beyond the ten that the balls need.
        var seen = WatchBallsLand(game._board, () => Game.Click(683, 400), () => paid.Count > 0);

        Assert.Equal(10, seen.Count);
        // Baskets hold multiples of the bet: with 30 bets in all at a bet of 100, 3,000 coins are
        // due.
        var due = seen.Sum(basket => basket._bets) * Model._lastBetAmount;
        Assert.Equal($"{due:N0}", game._total.Text);
        Game.TapUntil(() => Game.IsMachineAtRest);
        // Compared once the machine is at rest, so that a late second payment would be in the list
        // too.
        Assert.Equal([due], paid);
        Assert.Equal(1, Game.Record.bonusGamesPlayed);
        ledger.Check("pachinko");
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        Game.ReadPaytable((_, _) => { });
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("Peg Parlour")]
    [InlineData("Duckboards")]
    public void A_demo_machine_gets_its_stops_where_the_server_draws_them(string name)
    {
        // The edition is chosen before the start, and the demo machine must then still get through
        // a whole spin.
        Game.ChooseEdition(GameGeneration.Vendrick);
        Game.StartAsAdmin();
        Game.EnterDemo(name);

        Game.PlaySpin();
        Game.AssertNoErrors();
    }

    [Fact]
    public void In_a_tournament_of_big_wins_the_baskets_hold_points_and_no_coins()
    {
        // Machine, minutes, least bet, prizes and further rules, as in tournaments.txt.
        Game.AnnounceTournaments("halvenrun, 5000000, 1, 1000, 0, 1, 0, 0, 0, no, Regatta");
        Game.Start();
        Game.EnterTournament("halvenrun");
        TournamentDataManager._data!.bigWinPoints = 1;
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        // Puts pachinko in place of the machine's own mini-game after the plain spin, whose bet is
        // the one the baskets are reckoned by.
        Machine._themeConfig!._genericMiniGamePrefab = Assets.Load<Template>("pegparlour/pachinko");
        // Coins and points are read after that spin, so that what changes from here on comes from
        // the mini-game.
        var coins = Game.Record.numCoins;
        var points = TournamentDataManager.instance!.GetTournamentPointsModel();
        Machine.DebugForceMiniGame();
        Game.Until(() => World.Root.GetBelow<PachinkoGame>() != null);
        var game = World.Root.GetBelow<PachinkoGame>()!;

        var seen = WatchBallsLand(game._board, game.Advance, () => Machine._bonusGameWinnings > 0);
        // A basket holds a tenth as many points as it would hold coins.
        var due = seen.Sum(basket => basket._bets) * Model._lastBetAmount / 10;

        Assert.Equal((due, coins, points + due),
            (Machine._bonusGameWinnings, Game.Record.numCoins,
                TournamentDataManager.instance.GetTournamentPointsModel()));
    }

    // Goes by where each ball is last seen, not by what the game says of it.
    private List<PachinkoBasket> WatchBallsLand(PachinkoBoard board, Action tap, Func<bool> isOver)
    {
        // Each frame overwrites a ball's place, so its last one remains after the ball itself has
        // gone.
        var places = new Dictionary<Trail, float>();
        for (var frame = 0; !isOver(); frame++)
        {
            // Turns a game that never ends into a failure instead of a test that hangs.
            Assert.True(frame < 1000, "the game does not end");
            foreach (var ball in board.Node.GetAllBelow<Trail>())
                places[ball] = ball.Node.Position.X;
            if (frame % 4 == 0)
                tap();
            Game.Wait();
        }
        // Picks the basket nearest to the ball's last place, going by the horizontal distance
        // alone.
        return [.. places.Values.Select(x => board._baskets.MinBy(basket => Math.Abs(basket.Node.Position.X - x))!)];
    }
}
