/*
 * Checks the banner that tells of other players' wins, and the feed of notices from which it
 * draws. StartWith empties the feed after the start and puts in chosen notices, so that a test
 * knows what can come next. KeepBackByAnOffer brings about the case in which a notice is waiting
 * but the banner may not show. Other tests let the server supply the notices, including one that
 * carries a win from one player to the next.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class WinNotificationTests : PlayedTest
{
    /// <summary>
    /// The instance is looked up at each use, since it is only there once the game has started.
    /// </summary>
    private static WinNotification Banner => WinNotification.instance!;

    private static List<WinNotif> Feed => DataPersister.instance._log!.winNotifs;

    [Fact]
    public void The_largest_win_on_a_known_machine_comes_first_and_gives_way_to_the_players_own()
    {
        // The win of 90,000 is the largest, but its machine is unknown, so the one of 20,000 must
        // be shown first.
        StartWith(Win("Tansy", 5000, "ostrelay"), Win("Pipwick", 90_000, "nowhere"),
            Win("Fernlea", 20_000, "halvenrun"));
        Game.Until(() => Banner._isShowing, seconds: 20);
        Game.Wait(1);
        Assert.Equal(("Fernlea", "Halvenrun", "20,000"),
            (Banner._name.text, Banner._theme.Text, Banner._coinAmount.text));
        Assert.True(Banner._fbImage.Enabled && !Banner._guestImage.Enabled);

        WinNotification.ShowWinNotifAfterBigWin(700, "Halvenrun", NotifType.Epic);
        // The player's own win may not wait for the running banner to end, so it has only a second
        // to appear.
        Game.Until(() => Banner._name.text == "You!", seconds: 1);
        Assert.Equal(TournamentDataManager.GetGuestSprite(Game.Record.guid), Banner._guestImage.Sprite);
        Game.Until(() => !Banner._isShowing, seconds: 6);
        // Fernlea's notice was used up by being shown and Pipwick's was dropped, which leaves
        // Tansy's.
        Assert.Equal("Tansy", Assert.Single(Feed).name);
        Game.AssertNoErrors();
    }

    /// <summary>
    /// A blank name gets a substitute. From the other one the signs &lt; = # &gt; are dropped and
    /// the rest is cut to 16 characters, so no markup is left to act on the banner's text.
    /// </summary>
    [Theory]
    [InlineData("   ", "Marsh Friend")]
    [InlineData("<color=#F00>A very long name indeed</color>", "colorF00A very l")]
    public void Without_a_picture_and_with_any_name_the_banner_still_comes_and_goes(string name, string shown)
    {
        StartWith(Win(name, 5000, "ostrelay"));
        // The fault is set only after the start, so that it strikes the picture and not the start
        // of the game.
        Game.ServerOptions.Faults.Path = "/social";
        Game.ServerOptions.Faults.Unavailable = true;

        Game.Until(() => Banner._isShowing, seconds: 20);
        // The request for the picture gets time to fail before the guest picture is checked.
        Game.Wait(4);

        Assert.Equal((shown, true), (Banner._name.text, Banner._guestImage.Enabled));
        Game.Until(() => !Banner._isShowing, seconds: 6);
    }

    [Fact]
    public void A_great_win_reaches_the_other_players_and_not_its_winner()
    {
        Game.Start();
        Game.LogIn("Puddlewick");
        Game.TapUntil(() => Game.IsInLobby);
        Game.Enter("halvenrun");
        Game.Force(ForcedWinType.BigWinOver25);
        Game.PlaySpin();
        // The payout is kept now, because this game is gone by the time the notice is compared.
        var coins = (ulong)Machine._lastSpinResultSummary!._totalPayout;
        Game.WaitForEvents();
        Assert.DoesNotContain(Feed, notice => notice.name == "Puddlewick");
        Game.Quit();
        // Without the files and with another device id, the next start is that of a different
        // player, who may see Puddlewick's win.
        Game.DeleteGameFiles();
        Game.DeviceId = "another";

        Game.Start();
        Game.Until(() => Feed.Count > 0);

        Assert.Contains(Feed, notice => notice.name == "Puddlewick" && notice.machine == "halvenrun"
            && notice.type == NotifType.Mega && notice.win == coins);
        // The server adds made-up wins of its own.
        Assert.Contains(Feed, notice => notice.fbId!.StartsWith("house-"));
    }

    [Fact]
    public void After_a_start_on_a_clock_that_is_ahead_others_go_on_winning()
    {
        Game.Start();
        // The second start lies 29 days before the first one's clock, and the save made at the end
        // of the first round bears that later time.
        foreach (var days in (int[])[30, -29])
        {
            Game.ComeBackAfter(TimeSpan.FromDays(days));
            // With the feed empty, the banner can only come from a win that arrives after the
            // start.
            Feed.Clear();
            Game.Until(() => Banner._isShowing, seconds: 600);
            DataPersister.instance.SaveData();
        }
    }

    [Fact]
    public void An_offer_that_waits_for_the_lobby_keeps_the_banner_back_until_it_was_seen()
    {
        KeepBackByAnOffer();

        // The offer can appear only here; hiding it removes what held the banner back.
        UiManager.instance.ShowLobby();
        Game.Offer("offer-lantern-sale").Hide();
        Game.Until(() => Banner._isShowing, seconds: 3);
    }

    [Fact]
    public void A_banner_that_is_due_and_kept_back_waits_without_allocating()
    {
        KeepBackByAnOffer();
        var allocating = 0;

        for (var frame = 0; frame < 200; frame++)
        {
            // The bytes are read directly around World.Step, so the test's own work is not
            // counted. A banner that allocated in each frame while waiting would reach 200, far
            // above the 20 allowed.
            var before = GC.GetAllocatedBytesForCurrentThread();
            World.Step(1 / 60f);
            allocating += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }

        // Now and then the game saves or reports.
        Assert.InRange(allocating, 0, 20);
        Assert.False(Banner._isShowing);
    }

    /// <summary>
    /// Leaves the game on a machine with a due offer that only the lobby can show, and with a
    /// notice in the feed. The offer is first seen and hidden once, so that the way to the machine
    /// is free.
    /// </summary>
    private void KeepBackByAnOffer()
    {
        Game.StartWithOffers("offer-lantern-sale");
        Game.Offer("offer-lantern-sale").Hide();
        Game.UntilFree();
        Game.Enter("halvenrun");
        // The offer is due again, and can only be shown in the lobby.
        PromoManager.instance!._lastShowTimes.Clear();
        WinNotification.GotNotifs([Win("Tansy", 5000, "ostrelay")]);
        var waiting = Feed.Count;
        // This is longer than the 20 seconds within which the other tests expect a banner, so its
        // absence means that it is held back.
        Game.Wait(25);
        // Others may have joined the feed meanwhile, but none has left it.
        Assert.True(Feed.Count >= waiting && Feed.Exists(notice => notice.name == "Tansy") && !Banner._isShowing);
    }

    /// <summary>
    /// Notices that came during the first three seconds are cleared away, so that the given ones
    /// are not outdone by the server's.
    /// </summary>
    private void StartWith(params WinNotif[] wins)
    {
        Game.Start();
        Game.Wait(3);
        Feed.Clear();
        WinNotification.GotNotifs(wins);
    }

    private static WinNotif Win(string name, ulong coins, string machine) =>
        new()
        {
            fbId = "7",
            name = name,
            win = coins,
            machine = machine,
            type = NotifType.Big,
            timestamp = WallClock.UtcNow,
        };
}
