/*
 * Checks where tiles stand, how the lobby scrolls and which cards stay loaded. Positions are
 * screen pixels on a stage 1366 wide, with columns 260 apart and the first one resting at FIRST_X.
 * The tests move the lobby by wheel, drag, arrow or SelectTheme, wait for it to settle and then
 * compare tile positions. Others replace the grid by tall cards, custom places or the endless row,
 * and must set those options before the tiles are built.
 */
namespace Quillmarsh.Game.Tests;

public class ScrollingTests : LobbyTest
{
    // Where the first column of cards rests.
    private const int FIRST_X = 293;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Cards_that_fit_give_and_spring_back_and_more_of_them_scroll(bool byWheel)
    {
        void Scroll()
        {
            if (byWheel) Game.Wheel(683, 240, -1);
            else Game.Drag(new(900, 240), new(600, 240));
        }
        Game.Start();
        // Seven cards make four columns at 293, 553, 813 and 1073. The last is as far from the
        // right edge as the first is from the left, so nothing is left to scroll.
        SendList([.. ShownCards.Take(7)]);
        Game.Wait(1.5);

        Scroll();
        // Read at once after the gesture, while the row is still pulled to the left; a second
        // later it must be back.
        Assert.InRange(XOf("halvenrun"), 150, 280);
        Game.Wait(1);
        Assert.Equal(FIRST_X, XOf("halvenrun"), 0.1);

        AddMachines(16);
        Assert.True(Game.Tile("extra15").IsTileOffScreen());
        for (var i = 0; i < 10; i++)
        {
            Scroll();
            Game.Wait(0.5);
        }
        Game.Wait(1);
        // As far from the right edge as the first card was from the left.
        Assert.Equal(1366 - FIRST_X, XOf("extra15"), 0.5);
        // A card is live only near the screen, so the far end has woken and the first card has
        // gone to rest.
        Assert.True(Game.Tile("extra15")._lobbyCard!.IsLive);
        Assert.False(Game.Tile("halvenrun")._lobbyCard!.IsLive);
        // A drag begins and ends over cards, and must not count as a click on one.
        Assert.Equal(0, Entries);
    }

    [Fact]
    public void Columns_rest_beside_the_tournaments_wherever_the_lobby_is_sent()
    {
        Game.Start();
        AddMachines(5);
        foreach (var machine in MachineTiles.ConvertAll(tile => tile.ThemeId))
        {
            Lobby.SelectTheme(machine, startPlaying: false, time: 0, fromPromo: false, fromBuild: false);
            AssertRests();
            Assert.InRange(XOf(machine), FIRST_X - 1, 1366 - FIRST_X + 1);
        }
        // By the arrow, by the wheel, and to show what a locked card at the edge takes.
        Action[] moves =
            [() => Game.Click(148, 372), () => Game.Wheel(683, 240, 1), () => Game.Click(1300, 240)];
        foreach (var move in moves)
        {
            // The loop above leaves the lobby at the last machine, so the first move has room to
            // go back. Each move must shift the row by more than a pixel and still end on a whole
            // column.
            var before = XOf("halvenrun");
            move();
            AssertRests();
            Assert.NotEqual(before, XOf("halvenrun"), 1f);
        }

        void AssertRests()
        {
            Game.Wait(1);
            // Some column must stand exactly where the first one rests, whichever machine it
            // holds.
            Assert.Contains(MachineTiles, tile => Math.Abs(XOf(tile.ThemeId) - FIRST_X) < 0.5);
        }
    }

    /// <summary>
    /// The rows lie on both sides of the limits: 399 is still the minimum tier, 400 to 799 are
    /// medium, and 800 is the maximum. Of 31 cards the tiers keep 12, 20 and all.
    /// </summary>
    [Theory]
    [InlineData(399, MemoryTier.Minimum, 12)]
    [InlineData(400, MemoryTier.Medium, 20)]
    [InlineData(799, MemoryTier.Medium, 20)]
    [InlineData(800, MemoryTier.Maximum, 31)]
    public void Memory_decides_how_many_cards_are_kept(int megabytes, MemoryTier tier, int cards)
    {
        Assert.Equal(tier, UILobby.TierFor(megabytes));
        Game.Start();
        // With the game's own eleven that makes 31.
        AddMachines(20);

        Lobby.ForceChangeMemoryTier(tier);
        Game.Wait(20);

        Assert.Equal(cards, ShownCards.Count());
    }

    [Fact]
    public void A_tile_that_leaves_and_returns_while_its_card_loads_gets_it()
    {
        Game.Start();
        var tile = Game.Tile("ostrelay");

        // No time passes between these calls, so the second clearing meets a load that has not
        // finished, and the last request must still be answered.
        tile.ClearTile(hidingLobby: false, clearUnusedResources: true);
        tile.SetThemeTileArt();
        tile.ClearTile(hidingLobby: false, clearUnusedResources: true);
        tile.SetThemeTileArt();
        Game.Wait(0.5);

        Assert.False(tile.IsCleared);
    }

    [Fact]
    public void A_tall_card_takes_the_cell_below_and_can_be_clicked_there()
    {
        Game.Start(() => Settings._lobbyCardSettings._value = [new()
        {
            _themeId = "halvenrun",
            _style = ThemeSelectorCardViewSwitcher.Style.Tall,
        }]);

        // Without the tall card ostrelay would stand below halvenrun. Now it opens the next column
        // and dunescope stands below it.
        Assert.Equal(XOf("halvenrun") + 260, XOf("ostrelay"));
        Assert.Equal(XOf("ostrelay"), XOf("dunescope"));
        // 508 is the height of the lower row, 268 below the upper one at 240.
        Game.Click(XOf("halvenrun"), 508);
        Game.Until(() => Game.IsInMachine, 5);
    }

    [Fact]
    public void Tiles_take_the_places_that_a_lobby_gives_them_and_the_rest_go_into_the_grid()
    {
        Game.Start();
        var place = new Engine.Node("place", Lobby._scrollRect.Node) { LocalPosition = new(400, 0, 0) };
        Lobby._useCustomTilesPositions = true;
        // One place for two machines: the first in the list gets it, and the second falls back to
        // the grid with one logged error, which is why this test expects an error.
        Lobby._customTilesPositions = [place];
        SendList("ostrelay", "halvenrun");
        Game.Wait(1.5);

        Assert.Equal((place, Lobby._tilesGrid.Node),
            (Game.Tile("ostrelay").Node.Parent, Game.Tile("halvenrun").Node.Parent));
        Assert.Contains("Not enough tiles positions", Assert.Single(Game.Errors));
        Game.EnterByCard("ostrelay");
    }

    [Fact]
    public void The_endless_row_brings_the_chosen_machine_to_the_middle_and_never_runs_out()
    {
        Game.Start(() => Settings._useInfiniteLobby._value = true);
        Game.Until(() => !UiManager.instance._enteringLobbyAnimationsPlaying, 5);
        Assert.Equal(683, XOf("halvenrun"), 0.5);

        // Eleven notches one way lead round all eleven machines to the start, and twenty the other
        // way end nine places beyond it.
        foreach (var steps in Enumerable.Repeat(-1, 11).Concat(Enumerable.Repeat(1, 20)))
        {
            Game.Wheel(683, 240, steps);
            Game.Wait(0.3);
            // Counts the live cards whose centres lie on the screen; a gap in the row would make
            // them fewer than five.
            Assert.Equal(5,
                Lobby._tiles.Count(tile => Math.Abs(XOf(tile.ThemeId) - 683) < 683 && tile._lobbyCard!.IsLive));
        }
        // nine places to the left of the first machine
        Assert.Equal(Settings._themes._value[^9]._id, Lobby._currentCenteredTheme!.ThemeId);

        Game.EnterByCard("ostrelay");
        Game.GoBack();
        Game.Wait(3);
        Assert.Equal(683, XOf("ostrelay"), 0.5);
        Game.AssertNoErrors();
    }
}
