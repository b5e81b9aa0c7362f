/*
 * Plays the Moonbrook edition: the lobby map with its card panel, portrait and boat, and the
 * ribbon that is drawn along winning lines. The constructor starts the game for each test. The
 * ribbon tests catch a win through OnPaylineAnimate, then compare the corners of the drawn mesh,
 * which FindCorners turns into world positions, with the places of the symbols. The remaining
 * tests cover the runner along a line, the ribbon tools and the coins behind the big win banner.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class MoonbrookTests : PlayedTest
{
    /// <summary>
    /// The test framework makes a new instance for each test, so each one begins with its own
    /// freshly started game.
    /// </summary>
    public MoonbrookTests()
    {
        Game.ChooseEdition(GameGeneration.Moonbrook);
        Game.StartAsRegular();
    }

    /// <summary>
    /// Demands exactly this type, so a test fails at once if the edition comes with another kind of
    /// payline controller.
    /// </summary>
    private static PaylineMesh Drawer => Assert.IsType<PaylineMesh>(PaylineController.instance);

    [Fact]
    public void The_cards_come_and_go_over_the_map_and_a_machine_that_is_asked_for_opens_them()
    {
        Assert.False(Game.Lobby.Node.Active);
        var machinesButton = LobbyBottomBar.instance!._buttons[^1];
        Game.Click(machinesButton.Node);
        Game.Wait(1);
        Assert.True(Game.Lobby.Node.Active);
        Game.Type(Key.Escape);
        Game.Wait(1);
        Assert.True(Game.IsInLobby && !Game.Lobby.Node.Active);

        // The cards are hidden at this point, so the request has to open the panel by itself
        // before the machine can start.
        Game.Lobby.SelectTheme("ostrelay", startPlaying: true, time: 0.5f, fromPromo: false, fromBuild: false);
        Game.Until(() => Game.IsInMachine);
        Assert.False(UILobbyMap.instance!.Node.Active);
        // The wish is set before the lobby is asked for, because the way to the lobby is what
        // leads on to the next machine.
        Game.Lobby.SetNextThemeToPlay("dunescope");
        UiManager.instance.ShowLobby();
        // Being in a machine is not enough, since the old one may still be open just after the
        // call; the theme tells them apart.
        Game.Until(() => Game.IsInMachine && Machine._themeId == "dunescope");
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_map_shows_who_plays_and_its_boat_sails_on_after_a_machine()
    {
        var map = UILobbyMap.instance!.Node;
        var player = map.GetBelow<PlayerPortrait>()!.Get<Picture>()!;
        // A guest's portrait follows from the id in the record, so the same call gives the
        // expected picture here and after the disconnect.
        Assert.Equal(TournamentDataManager.GetGuestSprite(Game.Record.guid), player.Sprite);
        Game.LogIn("Puddlewick");
        // The portrait that a login brings is 192 wide.
        Game.Until(() => player.Sprite?.Texture.Width == 192, 10);
        Game.TapUntil(() => Game.IsInLobby);

        Game.EnterByCard("vesko");
        Game.GoBack();
        // The boat is looked up after the return from the machine, and its places are gathered
        // from then on, so a boat that stood still after the visit would give a spread of 0.
        var boat = map.FindDeep("boat")!;
        var places = new HashSet<float>();
        for (var second = 0; second < 25; second++)
        {
            places.Add(boat.LocalPosition.X);
            Game.Wait(1);
        }
        // It sails 52 to and fro; a look each second may miss the ends of its way.
        Assert.InRange(places.Max() - places.Min(), 45, 52.1);
        SocialNetworkFacebook.Disconnect();
        Game.Wait(0.1);
        Assert.Equal(TournamentDataManager.GetGuestSprite(Game.Record.guid), player.Sprite);
        Game.AssertNoErrors();
    }

    [Fact]
    public void After_a_restart_the_panel_opens_on_the_machine_played_last()
    {
        Game.EnterByCard("vesko");
        // Only what was saved can tell the restarted game which machine was last.
        Game.Quit();
        Game.Start();
        Game.ShowCards();

        // The last card scrolls into view, but not as far as the middle.
        var view = Game.Lobby._scrollRect.Node;
        // The allowed stretch runs from the middle of the view to 100 short of its right edge: in
        // a view 1000 wide, from 0 to 400 right of the middle.
        Assert.InRange(Game.Tile("vesko").Node.Position.X, view.Position.X,
            view.Position.X + view.Box!.Width / 2 - 100);
    }

    [Theory]
    [InlineData("halvenrun", "ostrelay")]
    [InlineData("dunescope", "luckylantern")]
    public void The_ribbon_bends_from_win_to_win_in_one_colour_and_fits_each_machine(string first, string second)
    {
        foreach (var machine in (string[])[first, second])
        {
            Game.Enter(machine);
            // Machines that pay by 1024 ways or by islands are passed over.
            var paysOnLines = !Machine._themeConfig!._use1024Paylines && !Machine._themeConfig._useIslandPays;
            if (!paysOnLines)
                continue;
            PaylineSymbolPositions? shown = null;
            Machine.OnPaylineAnimate += (positions, _, _) => shown = positions;
            // The payout lies above twice the bet but below a big win, without free spins or a
            // minigame, so that the plain show of winning lines is what follows.
            Game.Force(spin => spin._freeSpins == 0 && spin._minigamePlays == 0
                && spin._totalPayout > Model._lastBetAmount * 2 && spin._totalPayout < Model.bigWinAmount);
            Game.PressSpin();
            Game.Until(() => shown != null);
            var colour = Drawer.color;
            for (var win = 0; win < 4; win++)
            {
                Game.Wait(0.3);
                var corners = FindCorners();
                // Five positions make four stretches with four corners each. Corners 0 and 2 of a
                // stretch are the upper and lower edge at its start, so their mean lies on the
                // middle of the ribbon; for point 3 these are corners 12 and 14. The last position
                // starts no stretch and is left out.
                for (var point = 0; point < shown!._positions.Length - 1; point++)
                {
                    var middle = (corners[4 * point] + corners[4 * point + 2]) / 2;
                    Assert.True(Vector2.Distance(shown._positions[point].AsVector2(), middle) < 1,
                        $"{machine}, win {win}, point {point}");
                }
                Assert.Equal(colour, Drawer.color);
                // Cleared first, so that the wait ends with the next win shown and not with the
                // one just checked.
                shown = null;
                Game.Until(() => shown != null);
            }
            Game.TapUntil(() => Game.IsMachineAtRest);
            Game.GoBack();
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_ribbon_stays_on_reels_that_move_aside()
    {
        Game.Enter("vesko");
        PaylineResult? win = null;
        Machine.OnPaylineAnimate += (positions, _, _) => win = positions._paylineResult;
        Game.Force(spin =>
        {
            if (spin._freeSpins > 0)
                return false;
            // With a single win the ribbon has no other line to turn to, so any movement measured
            // below comes from the reels.
            var wins = Model.GetSpinResults(Model._symbolCollectionManagerModel._finalBoard);
            return wins.Count == 1 && wins[0]._count == 4;
        });
        Game.PressSpin();
        Game.Until(() => win != null);
        var runner = RunningAnimationController.instance!;
        var reels = Machine._reelsHolder!;
        var places = new HashSet<float>();
        // At the highest speed the reels make room for the runner.
        runner._timeUntilSlowDown = float.MaxValue;
        runner.ChangeSpeed(runner._runnerBallConfig, delayTweens: 0);
        for (var moment = 0; moment < 40; moment++)
        {
            Game.Wait(0.1);
            var corners = FindCorners();
            // Built anew at each moment from the same win, so that the expected point follows the
            // symbols as the reels move.
            var points = new PaylineSymbolPositions(win!)._positions;
            Assert.Equal(points[0].X, (corners[0].X + corners[2].X) / 2, 1.0);
            places.Add(reels.LocalPosition.X);
        }
        // If the reels had stood still, the comparisons above would have proved nothing about
        // following them.
        Assert.True(places.Max() - places.Min() > 5, string.Join(' ', places));
    }

    [Fact]
    public void A_runner_makes_its_runs_and_tells_of_their_end_before_that_of_its_sparks()
    {
        Game.Enter("halvenrun");
        var runner = Assets.Load<Template>("payline-runner")!.Spawn().Get<PaylineParticle>()!;
        var start = Time.Now;
        var done = new List<double>();
        var totallyDone = 0.0;
        // Two runs of 814 at a speed of 2000 take 0.814 seconds, and the sparks live 0.65 longer,
        // so both calls come well within the 3 seconds waited.
        runner.PlayParticle(new([1, 1, 1, 1, 1]), _ => done.Add(Time.Now), _ => totallyDone = Time.Now, runs: 2,
            Color.White);
        Game.Wait(3);

        const double lengthOfLine = 814, speed = 2000, lifeOfSparks = 0.65;
        // Single also proves that the end is told once for both runs, not once for each.
        Assert.Equal(2 * lengthOfLine / speed, Assert.Single(done) - start, 0.1);
        Assert.Equal(lifeOfSparks, totallyDone - done[0], 0.07);
    }

    [Fact]
    public void The_tools_make_every_ribbon_and_keep_a_runner_going()
    {
        Game.Enter("halvenrun");
        var tools = Assets.Load<Template>("demo/ribbon-tools")!.Spawn();
        Game.Wait(4);

        const int cornersOfRibbon = 24, waysOverFiveReels = 3 * 3 * 3 * 3 * 3;
        // Three rows on each of five reels give 243 ways. Each ribbon's 24 corners are joined into
        // one text, because Distinct would compare the arrays by reference and count equal ribbons
        // twice.
        Assert.Equal(waysOverFiveReels,
            tools.Get<PaylineMeshData>()!._paylineVerts.Chunk(cornersOfRibbon)
                .Select(ribbon => string.Concat(ribbon)).Distinct().Count());
        // The tools' two colours have a runner each.
        Assert.Equal(2,
            tools.GetAllBelow<Particles>().Select(sparks => sparks.StartColor)
                .Where(colour => colour != Color.White).Distinct().Count());
    }

    [Fact]
    public void Without_a_fountain_coins_fall_behind_the_banner()
    {
        Game.Enter("halvenrun");
        Game.Force(ForcedWinType.BigWin);
        Game.PressSpin();
        // While the coins do not exist yet, the comparison with null is false and the wait goes
        // on.
        Game.Until(() => BigWinText.instance!.Node.Find("falling coins")?.GetBelow<Particles>()!.Count > 20);
    }

    // Four for each stretch of the ribbon: the upper edge's start and end, then the lower edge's.
    private static List<Vector2> FindCorners() =>
        Drawer._mesh.Points.ConvertAll(point => Drawer._mesh.Node.ToWorld(point.Position).AsVector2());
}
