/*
 * Checks the lobby row of the Vendrick edition, which runs in a circle and brings the machine
 * played last to the middle. The tests start the game themselves, after setting up tournaments and
 * faults, and compare card positions once the row has come to rest.
 */
namespace Quillmarsh.Game.Tests;

public sealed class EndlessRowTests : LobbyTest
{
    /// <summary>
    /// The edition has to be chosen before the start, so the constructor leaves the starting to the
    /// tests.
    /// </summary>
    public EndlessRowTests() => Game.ChooseEdition(GameGeneration.Vendrick);

    [Fact]
    public void A_click_before_the_first_tournaments_waits_for_them_and_no_longer()
    {
        Game.AnnounceTournaments();
        // Holds back the answer about tournaments, so the click has to wait behind a dialog.
        Game.ServerOptions.Faults.Path = "/leaderboard";
        Game.ServerOptions.Faults.Delay = TimeSpan.FromHours(1);
        Game.Start();
        Game.Wait(3);
        Game.Click(Game.Tile("halvenrun").Node);
        Game.Window<DownloadingAndErrorDialog>();

        Game.ServerOptions.Faults.Delay = TimeSpan.Zero;

        Game.UntilFree();
        Game.EnterByCard("halvenrun");
    }

    [Fact]
    public void Whatever_machine_is_left_stands_in_the_middle_and_the_last_before_the_first()
    {
        Game.AnnounceTournaments("ostrelay, 60, 1x, 1000000, 0, 1, 0, 0, 0, no, Mail Race");
        Game.StartAsRegular();
        Game.Wait(3);
        foreach (var machine in (string[])["halvenrun", "vesko", "motharia", "ostrelay", "halvenrun"])
        {
            // ostrelay is entered through its tournament, to show that this way in centres the
            // card as well.
            if (machine == "ostrelay")
                JoinTournament();
            else
                Game.EnterByCard(machine);
            Game.GoBack();
            Game.Wait(4);
            Assert.Equal(machine, Lobby._currentCenteredTheme!.ThemeId);
            // The middle of the screen is at 683, with half a unit allowed for rounding.
            Assert.Equal(683, XOf(machine), 0.5);
        }
        // In the list halvenrun is the first machine, ostrelay the second and vesko the last.
        Assert.Equal(XOf("ostrelay") - XOf("halvenrun"), XOf("halvenrun") - XOf("vesko"), 0.5);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_new_list_leaves_the_machine_played_last_in_the_middle()
    {
        Game.StartAsRegular();
        Game.EnterByCard("ostrelay");
        Game.GoBack();
        Game.Wait(4);
        // The new order moves the neighbours of ostrelay, which must not carry it away.
        SendList("dunescope", "ostrelay", "vesko", "halvenrun", "rimerail", "motharia");
        Game.Wait(2);
        Assert.Equal(683, XOf("ostrelay"), 0.5);
    }

    [Fact]
    public void A_drag_ends_the_slide_of_the_row()
    {
        Game.StartAsRegular();
        Game.EnterByCard("ostrelay");
        Game.GoBack();
        // The row is still sliding at this moment; the other tests wait 4 seconds for it to rest.
        Game.Wait(1.2);
        Game.Press(683, 240);
        Game.Wait(0.2);
        var held = XOf("ostrelay");
        Game.Wait(1);
        Assert.Equal(held, XOf("ostrelay"), 0.5);
        Game.Release(683, 240);
    }

    /// <summary>
    /// Enters through the side bar, and returns only when the machine is open.
    /// </summary>
    private void JoinTournament()
    {
        // No window greets the player on his way in.
        TuningDataManager._data!.showTourneyBetInterstitial = false;
        PersistedDataLog.GetLog()!.lastTimeShownTornamentIdentity = Engine.WallClock.Now;
        var node = Engine.World.Root.GetBelow<TournamentSideBarNode>()!;
        node.EnterButtonClicked();
        Game.Until(() => Game.IsInMachine);
        Game.Wait(1);
    }
}
