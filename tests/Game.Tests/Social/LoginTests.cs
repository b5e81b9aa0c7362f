/*
 * Plays logins to the game's account server and checks which save, name and session come out of
 * them. A test logs in, then either quits and starts again on the same files or moves to another
 * computer, where the server's copy is all that is left of the first player. Lost or disputed
 * logins are brought about by changing the server's tables or deleting the session file, and the
 * next start or return to the game has to notice. Names, guids and coins needed later are read
 * before such a step.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class LoginTests : PlayedTest
{
    /// <summary>
    /// Has to equal the password that LogIn uses when none is given, since tests log in that way
    /// first and then type this one.
    /// </summary>
    private const string PASSWORD = "reed-and-rush";

    /// <summary>Where a save's summary names its coins.</summary>
    private const int COINS = 2;

    [Theory]
    [InlineData(true, 777_000)]
    [InlineData(false, 123_000)]
    public void Another_computer_is_offered_both_saves_and_keeps_the_chosen_one(bool takesOnline, double coins)
    {
        Game.Start();
        Game.Record.numCoins = 777_000;
        Game.LogIn("Puddlewick");
        // The guid of the account's player, kept because the move replaces the record with that of
        // a new game.
        var player = Game.Record.guid;
        MoveToAnotherComputer();
        Game.Record.numCoins = 123_000;

        // Another spelling of the same name must reach the same account. After the restart the
        // name is still expected as first written.
        Game.LogIn("puddleWICK");
        var choice = Game.Window<CloudSyncDialog>();
        // The first card is this computer's save with 123,000 coins, the second the online one
        // with 777,000.
        Assert.Equal(("123,000", "777,000"), (choice._bodyText1[COINS].Text, choice._bodyText2[COINS].Text));
        Game.Click((takesOnline ? choice._card2 : choice._card1)!.Node.GetBelow<Button>()!.Node);
        Game.Until(() => !UiManager.instance._getNewestSave);
        Game.Wait(5);
        // The guid is the account's in both cases: keeping this computer's coins does not keep its
        // player.
        Assert.Equal((player, coins), (Game.Record.guid, Game.Record.numCoins));
        Game.AssertNoErrors();

        // The choice must outlast a restart, without the dialog coming back.
        Game.Quit();
        Game.Start();
        Game.Wait(5);
        Assert.Equal((player, coins, "Puddlewick"), (Game.Record.guid, Game.Record.numCoins, DataPersister._FirstName));
        Assert.True(SocialNetworkFacebook._loggedIn);
        Assert.True(SocialNetworkFacebook.AreAllPermissionsGranted(publishPermissions: false));
        Assert.False(CloudSyncDialog.instance.Exists() || UiManager.instance._getNewestSave);
        // Two logins and a restart later, the gift for connecting must still have been given just
        // once.
        Assert.Equal(1L,
            Game.OnServer("SELECT COUNT(*) FROM gifts WHERE gift_guid = $gift",
                ("$gift", AccountRules.CONNECTION_GIFT)));
        Game.AssertNoErrors();
    }

    [Fact]
    public void Friends_are_reported_once_a_run_and_a_login_that_ended_elsewhere_is_noticed_on_return()
    {
        Game.Start();
        var updates = 0;
        // Subscribed before the login, so that its update counts as the first and the one from
        // GetMyInfo as the second.
        SocialNetworkFacebook._onFriendsListUpdated += () => updates++;
        Game.LogIn("Puddlewick");
        SocialNetworkFacebook.GetMyInfo();
        Game.Until(() => updates == 2);
        // A second report would have come too.
        Game.WaitForEvents();
        Assert.Single(Game.EventsOnServer(), sent => sent.GetProperty("sub2").GetString() == "friends");

        // The game isn't told that its session is gone. It finds out when it asks the server on
        // return.
        Game.OnServer("DELETE FROM sessions");
        SocialNetworkFacebook.OnResumeFromPause();
        Game.Until(() => !SocialNetworkFacebook._loggedIn, seconds: 5);
    }

    [Fact]
    public void A_choice_that_was_never_made_is_offered_again()
    {
        Game.Start();
        Game.LogIn("Puddlewick");
        MoveToAnotherComputer();
        Game.Record.numCoins = 123_000;
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.LogIn("Puddlewick");
        // Waits for the dialog and leaves it unanswered, so the quit below comes before any
        // choice.
        Game.Window<CloudSyncDialog>();

        Game.Quit();
        Game.Start();

        Assert.Equal("123,000", Game.Window<CloudSyncDialog>()._bodyText1[COINS].Text);
    }

    [Fact]
    public void A_login_that_fails_or_is_cancelled_leaves_the_game_as_it_was()
    {
        Game.Start();
        Game.LogIn("Puddlewick");
        MoveToAnotherComputer();
        var before = (Game.Record.guid, Game.Record.numCoins);

        // The window stays open after a failure, so the same one takes an ill-formed name, a wrong
        // password and a try at an unreachable server.
        var window = Game.OpenLogin();
        Game.FillIn(window, "<b>", "x");
        Assert.StartsWith("A name has", window._problem.Text);
        Game.FillIn(window, "Puddlewick", "a wrong one");
        Game.See("That name is taken, and this is not its password.");
        Game.ServerOptions.Faults.Unavailable = true;
        Game.FillIn(window, "Puddlewick", PASSWORD);
        Game.See("Marsh Friends can't be reached. Please try again later.");
        Game.ServerOptions.Faults.Unavailable = false;
        Game.Click("NOT NOW");
        Game.Until(() => Game.IsInLobby);

        Assert.Equal((before, null, false),
            ((Game.Record.guid, Game.Record.numCoins), Game.Record.fbUserId, SocialNetworkFacebook._loggedIn));
        // Entering a machine shows that the game can still be played after the failed tries.
        Game.EnterByCard("halvenrun");
    }

    [Fact]
    public void Neither_password_nor_token_reaches_a_log_a_save_or_the_servers_disk()
    {
        Game.Start();
        Game.LogIn("Puddlewick", PASSWORD);
        // Gives saves and logs time to be written, so that there is something to search.
        Game.Wait(60);
        var token = SocialNetworkFacebook.AccessToken!;
        var folder = Device.Current.DataFolder;
        Game.Quit();
        Game.StopServer();

        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var text = File.ReadAllText(file);
            Assert.DoesNotContain(PASSWORD, text);
            // Works both ways: the session file must hold the token, and no other file may.
            Assert.Equal(file.EndsWith("network-session"), text.Contains(token));
        }
    }

    [Fact]
    public void A_login_that_the_server_has_forgotten_is_asked_for_again_at_the_start_after()
    {
        Game.Start();
        Game.LogIn("Puddlewick");
        Game.Quit();
        Game.OnServer("DELETE FROM sessions");

        Game.Start();
        // The first start merely notices the loss. The login window is expected at the one after.
        Game.Until(() => !SocialNetworkFacebook._loggedIn);
        Game.Quit();
        Game.Start();

        Game.Window<LoginWindow>();
    }

    [Fact]
    public void A_mistyped_name_after_a_lost_login_does_not_take_the_save_from_its_account()
    {
        Game.Start();
        Game.LogIn("Puddlewick");
        Game.Quit();
        // The save itself stays and still knows whose it is, which is what the refusal below rests
        // on.
        File.Delete(Path.Combine(Device.Current.DataFolder, "network-session"));
        Game.Start();

        var window = Game.Window<LoginWindow>();
        // No account has this name, so without the check it could be registered as a new one and
        // be given the save.
        Game.FillIn(window, "Pudlewick", PASSWORD);
        Game.See("This game belongs to Puddlewick. Please use that name.");
        Game.FillIn(window, "Puddlewick", PASSWORD);
        Game.Until(() => SocialNetworkFacebook._loggedIn && !window.Exists());

        // Counts 1 only if the player's row still points to an existing account.
        Assert.Equal(1L,
            Game.OnServer("SELECT COUNT(*) FROM accounts JOIN players ON sn_id = id WHERE guid = $guid",
                ("$guid", Game.Record.guid)));
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_login_that_may_not_have_the_save_asks_for_it_once()
    {
        Game.Start();
        Game.LogIn("Puddlewick");
        Game.Quit();
        // The update has no condition, so it hands all players, this one included, to the other
        // account. The session stays valid but no longer fits the save.
        Game.OnServer("""
            INSERT INTO accounts (id, name, portrait, salt, hash) VALUES ('other', 'Stoat', 0, x'00', x'00');
            UPDATE players SET sn_id = 'other'
            """);

        Game.Start();
        // Long enough for a repeated request to show up in the log, where a second line would fail
        // the test.
        Game.Wait(20);
        Assert.Single(Game.Log, line => line.Contains("registering social network id"));
    }

    [Fact]
    public async Task Other_players_find_name_and_portrait_in_the_ranking()
    {
        Game.AnnounceTournaments();
        Game.StartAsRegular();
        Game.LogIn("Puddlewick");
        Game.TapUntil(() => Game.IsInLobby);
        var id = SocialNetworkFacebook.UserId;
        Game.EnterTournament("halvenrun");
        // A big win gives the player points to be ranked by.
        Game.Force(ForcedWinType.BigWinOver50);
        Game.PlaySpin();
        Game.Wait(10);
        var key = TournamentDataManager._data!.key;
        // The files are wiped here, so the portrait can't come from those of the first computer.
        MoveToAnotherComputer();

        using var browser = new HttpClient(new HttpClientHandler { UseProxy = false });
        var ranking = await browser.GetStringAsync($"{RemoteSaves.TOURNAMENTS_URL}/Results?tournamentKey={key}"
            + $"&playerGuid={Game.Record.guid}&ranksAbove=100&ranksBelow=100&gameId=qmz");
        Assert.True(Json.TryRead<LeaderboardRank[]>(ranking, out var rows));
        var portrait = new Node().Add<Picture>().Node.Add<PlayerPortrait>();
        portrait.Show(Assert.Single(rows!, row => row.n == "Puddlewick" && row.f == id));
        var picture = portrait.Get<Picture>()!;
        // Only a downloaded portrait has a texture of its own.
        Game.Until(() => picture.Sprite?.Texture.Width == 192 && picture.Sprite.Texture.Height == 192, 5);
    }

    [Fact]
    public void A_vip_is_told_once_a_week_how_to_keep_the_rank()
    {
        Game.Start();
        // The start of a test counts it as told often enough.
        DataPersister.instance._log!.numVipSyncShown = 0;
        var vip = Brain.instance._vipManagerModel!;
        Assert.False(vip.ConditionallyShowVipSyncPopUp());
        // Without points there was no rank to lose, hence the false above. This lifts the player
        // exactly to the next level.
        Game.Record.vipPoints = vip.NextLevel!.Points;

        PromoManager.instance!.TryShowingLobbyPopUps();
        Game.Click("CONNECT");

        Game.Window<LoginWindow>();
        // The rank is still there, but the reminder has just been shown, so it must not come again
        // yet.
        Assert.False(vip.ConditionallyShowVipSyncPopUp());
    }

    /// <summary>
    /// The wait lets the save reach the server before the files go. The game has to be closed while
    /// they are deleted, and the new device id must be set before the start that uses it.
    /// </summary>
    private void MoveToAnotherComputer()
    {
        Game.Wait(2);
        Game.Quit();
        Game.DeleteGameFiles();
        Game.DeviceId = "another";
        Game.Start();
    }
}
