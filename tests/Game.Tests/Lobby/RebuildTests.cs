/*
 * Checks what happens to the lobby when a theme list arrives from the server, or from storage, at
 * different moments. SendList plays the server in the simpler tests, while the last two go through
 * a quit and a second start with altered server content. The common rule is that the tiles end up
 * in the order of the newest list, with its levels, and that whatever was going on at the time
 * still finishes.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class RebuildTests : LobbyTest
{
    [Fact]
    public void Only_another_order_makes_new_tiles_and_that_disturbs_nothing_else()
    {
        Game.Start();
        SendList("halvenrun", "ostrelay");
        var first = MachineTiles[0];
        // This move takes 5 s and little more than 1 s passes, so it could be done only if the
        // rebuild had ended it.
        var bystander = new Node().MoveLocalXTo(100, 5);

        // The order is the same and only a tag differs, so the tile object must survive.
        SendList("halvenrun", "ostrelay [hot]");
        Assert.Same(first, MachineTiles[0]);
        SendList("ostrelay", "halvenrun");
        Game.Wait(1);

        Assert.False(first.Exists());
        Assert.Equal(["ostrelay", "halvenrun"], ShownCards);
        // Two cards stand one above the other in the middle of the screen.
        Assert.Equal(683, XOf("halvenrun"));
        Assert.False(bystander.IsDone);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(0.7)]
    [InlineData(3)]
    public void A_list_that_comes_while_a_machine_is_entered_or_played_waits_for_the_return(double secondsAfterClick)
    {
        Game.Start();
        Game.Click(Game.Tile("halvenrun").Node);
        Game.Wait(secondsAfterClick);

        // The list may arrive just after the click or well into the machine, and in each case it
        // must show after the return.
        SendList("ostrelay", "rimerail:40", "halvenrun");
        Game.Until(() => Game.IsInMachine);
        Game.Wait(0.5);
        Game.GoBack();

        Assert.Equal(["ostrelay", "rimerail", "halvenrun"], ShownCards);
        // The 40 comes from "rimerail:40", so the late list has brought its levels as well as its
        // order.
        Assert.Equal(40, Game.Tile("rimerail").Tag.Value);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_rebuild_around_the_slide_in_still_lets_the_pop_ups_come(bool hasBegun)
    {
        Game.Launch();
        // The list is sent either as soon as the entrance begins or only once the slide of the
        // tiles is running.
        Game.Until(() => UiManager.instance?._enteringLobbyAnimationsPlaying == true
            && (!hasBegun || Lobby._tileSlideCor != null));

        SendList("ostrelay", "halvenrun");

        Game.Until(() => !UiManager.instance._enteringLobbyAnimationsPlaying, 5);
        Game.Wait(1);
        // A slide that was cut off would leave a card beside its tile.
        Assert.All(MachineTiles, tile => Assert.Equal(tile.Node.Position.X, tile._lobbyCard!.Node.Position.X));
    }

    [Fact]
    public void The_second_start_has_the_servers_list_before_the_server_answers()
    {
        Game.Start();
        var order = ShownCards.ToArray();
        Game.Quit();

        Game.ServerOptions.Faults.BrokenJson = true;
        Game.Launch(() =>
        {
            // The built-in list is reversed and its level settings are emptied, so the old order
            // and Dunescope's level can come only from what the first session stored.
            Array.Reverse(Settings._themes._value);
            Settings._themeSpecificSettings._value = [];
        });
        Game.Until(() => Brain._fullyLoaded && ShownCards.Count() == order.Length);

        Assert.False(TuningDataManager.instance!._tuningDataDownloaded);
        Assert.Equal(order, ShownCards);
        // Every player owns Halvenrun; Dunescope's level comes from the stored list.
        Assert.False(Game.Tile("halvenrun")._isLocked);
        Assert.Equal(3, Game.Tile("dunescope").Tag.Value);
        // The stored list has to be in place before the tiles are made, not applied afterwards by
        // a rebuild.
        Assert.DoesNotContain(Game.Log, line => line.Contains("rebuilding lobby") || line.Contains("Exception"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_machine_that_the_server_lists_anew_can_be_lent_and_has_its_tournament_at_once(bool byOffer)
    {
        // content/server/tournaments/tournaments.txt explains the columns.
        Game.AnnounceTournaments("ostrelay, 30, 1x, 500x, 0, 1, 0, 0, 0, no, Regatta");
        Game.KeepOffers(["offer-open-door"]);
        var list = Path.Combine(Game.ServerOptions.ContentFolder, "tuning", "_gameSettingsThemeData.txt");
        var machines = File.ReadAllText(list);
        // The first session is served halvenrun alone. The full text, kept in machines, is written
        // back before the return, so that visit is the first on which the server lists the others.
        File.WriteAllText(list, "halvenrun\nbetOverrides:\ndefaultbet:2\nunlock:\n");
        Game.Start();
        // On a first visit there are no offers.
        Game.Record.numSessions = 2;
        Game.Quit();

        File.WriteAllText(list, machines);
        Game.ServerOptions.SendsPromotions = byOffer;
        Game.ComeBackAfter(TimeSpan.FromHours(1));
        if (byOffer)
            Game.Click("PLAY NOW");
        else
        {
            var bar = TournamentLobbySideBar.instance!;
            // The bar has to be shown and unlocked before it is expanded, and its first entry is
            // clicked only after the expansion has had time to settle.
            Game.Until(() => bar._panel.Active && !bar._locked);
            bar.ShowExpanded(force: false);
            Game.Until(() => bar.IsExpanded);
            Game.Wait(0.5);
            Game.Click(bar._expanded.Nodes[0]._enterButton!.Node);
        }
        Game.Until(() => Game.IsInMachine, 10);
        Game.AssertNoErrors();
    }
}
