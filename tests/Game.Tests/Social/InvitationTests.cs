/*
 * Checks what the game sends out and how it takes what comes in: invitations, gift links, friends'
 * requests and reminders. The device is a QuietDevice, which records opened addresses, copied text
 * and planned notifications, so a test acts through the lobby's options or a static entry point
 * and then reads that record. Constants such as the shortener's address are replaced in the
 * callback given to Start, so whatever they point to has to be ready before the game starts.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class InvitationTests : PlayedTest
{
    private static QuietDevice Computer => (QuietDevice)Device.Current;

    [Fact]
    public async Task A_letter_holds_a_link_to_the_servers_page_that_does_not_give_the_account_away()
    {
        Game.Start();
        // Lets the link reach Opened. The test for ratings leaves this out and finds the address
        // on the clipboard instead.
        Computer.CanOpen = true;

        Invite("Invite by e-mail");
        Game.Until(() => Computer.Opened.Count > 0);

        var letter = Uri.UnescapeDataString(Assert.Single(Computer.Opened));
        Assert.StartsWith("mailto:?subject=Try this fun slots game!&body=I just played", letter);
        Assert.DoesNotContain("<", letter);
        Assert.DoesNotContain(HelperMethods.Base64Encode(Game.Record.guid!), letter);
        using var browser = new HttpClient(new HttpClientHandler { UseProxy = false });
        // The link has to be the last line of the letter, since that is what gets fetched. The
        // browser goes without a proxy, so one set on the computer can't take the request.
        Assert.Contains("lit a lantern", await browser.GetStringAsync(letter.Split('\n')[^1]));
    }

    [Theory]
    [InlineData(" https://short.example/a1\n", "https://short.example/a1")]
    [InlineData("javascript:alert(1)", "/friendInvite/invite?")]
    [InlineData("RATE_LIMIT_EXCEEDED", "/friendInvite/invite?")]
    public void A_message_is_copied_with_the_short_link_if_that_is_one(string answer, string link)
    {
        // Port 0 lets the system pick a free one. The real number is known after Start, and
        // LocalEndpoint then passes it to the game.
        using var shortener = new TcpListener(IPAddress.Loopback, 0);
        shortener.Start();
        // Answers a single call and closes. Content-Length counts characters, which equals the
        // bytes sent because the answers are plain ASCII.
        _ = Task.Run(async () =>
        {
            using var caller = await shortener.AcceptTcpClientAsync();
            _ = await caller.GetStream().ReadAsync(new byte[4096]);
            var reply = $"HTTP/1.1 200 OK\r\nContent-Length: {answer.Length}\r\nConnection: close\r\n\r\n{answer}";
            await caller.GetStream().WriteAsync(Encoding.ASCII.GetBytes(reply));
        });
        Game.Start(() => GameConsts.SHORTENER = $"http://{shortener.LocalEndpoint}");

        Invite("Invite by message");

        Game.See("The invitation was copied. Paste it into a message to your friend.");
        // The text has one space before "http", so the first answer passes only if its own leading
        // space was trimmed.
        Assert.StartsWith("Check out this fun slots game! http", Computer.Clipboard);
        Assert.Contains(link, Computer.Clipboard);
    }

    [Fact]
    public void Without_a_browser_the_page_for_ratings_is_copied()
    {
        Game.Start();

        Invite("Rate the game");

        Game.See("No browser was found, so the page's address was copied.");
        Assert.Equal(RemoteSaves.ANDROID_STORE_URL, Computer.Clipboard);
    }

    [Fact]
    public void A_link_that_promises_a_gift_is_answered_once()
    {
        Game.Start(() => GameConsts.APP_LINK = "https://marsh.example/?action=feed");
        Game.Click("OK");
        Game.UntilFree();

        // A return to the game is a chance to answer the link again. The second's wait gives
        // another gift window time to cover the lobby.
        SocialNetworkFacebook.OnResumeFromPause();
        Game.Wait(1);

        Assert.True(Game.IsInLobby);
    }

    [Theory]
    [InlineData("7", "|500|", true)]
    [InlineData("8", "|500|", false)]
    [InlineData("7", "|900|", false)]
    [InlineData("7", "", false)]
    public void A_request_counts_only_with_its_senders_unchanged_gift(string sender, string amount, bool isValid)
    {
        var gift = new FacebookRequestData
        {
            _prizeType = TreasurePrizeType.CoinVariableAmount,
            _quantity = 500,
            _senderFbId = "7",
        };
        // The hash is made for 500 coins and the amount is changed afterwards, so 900 or a missing
        // field no longer fits it. Replacing "|500|" by itself leaves the data whole, and then the
        // sender decides.
        var data = gift.HashAndSerializeToCsv().Replace("|500|", amount);

        var request = new FacebookRequest($$"""
            { "id": "r", "created_time": "2026-01-01T10:00:00+0100",
              "from": { "id": "{{sender}}" }, "data": "{{data}}" }
            """);

        Assert.Equal((isValid, isValid), (request.isValid, request.prizeName == "gold x500"));
    }

    [Fact]
    public void Reminders_are_planned_and_a_clicked_one_is_reported_with_its_own_id()
    {
        Game.Start();
        // Two tell of the bonus, and five invite to play on as many days.
        Assert.Equal(7,
            Computer.Notifications.Planned.Count(plan => plan.Notification.UserData!["notifType"] == "local"));

        // The notification's own number is 3 and its data says 17. The report must carry 17.
        var data = new Dictionary<string, string> { ["notificationId"] = "17" };
        Computer.Notifications.Report(new(3, "Coins!", "", UserData: data), isClick: true);
        Game.WaitForEvents();

        // Not all events need have a sub1, so it is probed rather than read outright.
        var report = Assert.Single(Game.EventsOnServer(),
            sent => sent.TryGetProperty("sub1", out var kind) && kind.GetString() == "notification");
        Assert.Equal(("push", "click", 17.0),
            (report.GetProperty("sub5").GetString(), report.GetProperty("sub6").GetString(),
                report.GetProperty("val").GetDouble()));
    }

    [Fact]
    public void A_reminder_leaves_its_number_on_a_minimised_game_until_the_player_is_back()
    {
        Game.Start();
        var service = Computer.Notifications;
        World.Pause(true);
        // Reported while the game is paused and without a click, so it raises the badge and is
        // later sent as "receive", not "click".
        service.Report(service.Planned[0].Notification, isClick: false);
        Assert.Equal(1, service.Badge);

        World.Pause(false);
        Game.WaitForEvents();
        Assert.Equal(-1, service.Badge);
        Assert.Single(Game.EventsOnServer(), sent => sent.GetProperty("sub5").GetString() == "local"
            && sent.GetProperty("sub6").GetString() == "receive");
        Game.AssertNoErrors();
    }

    [Fact]
    public void An_invitation_waits_until_the_server_knows_the_player()
    {
        Game.Start();
        var guid = Game.Record.guid;
        // An empty guid stands for a player whom the server has not registered yet.
        Game.Record.guid = "";
        InviteFriends.TextFriendButtonPressed();
        Game.Wait(1);
        Assert.Equal("", Computer.Clipboard);

        // The invitation is not pressed a second time: with the guid back, the waiting one is
        // copied.
        Game.Record.guid = guid;
        Game.Click("Okay!");
        Assert.Contains("/friendInvite/invite?", Computer.Clipboard);
        Game.UntilFree();
    }

    /// <summary>
    /// Starts from the lobby's top bar, so the game must be in the lobby with no window in the way.
    /// </summary>
    private void Invite(string how)
    {
        Game.Click(LobbyTopBar.instance!._optionsButton!);
        Game.Click(how);
    }
}
