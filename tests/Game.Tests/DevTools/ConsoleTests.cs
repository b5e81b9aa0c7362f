/*
 * Drives the developer console over real HTTP on the loopback address while the game runs in the
 * same process. The constructor starts a game as admin and opens the console from the panel, so
 * each test finds it running. Post sends one line and keeps the game's frames going until the
 * answer is there. Table serves twice: its rows are run one after another, and they are then held
 * against DevConsoleCommands.All, so a new command without a row makes the test fail.
 */
using System.Net;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class ConsoleTests : PlayedTest
{
    // Each line with what its answer holds.
    private static readonly (string Line, string Answer)[] Table =
    [
        ("help", "turns shady on|off"), ("log", "has started"), ("", ""), ("Guid", "There is no command"),
        ("set", "There is no command"), ("press SetPromoTestMode", "Grabbing new promos"),
        ("press DezezUzuChests", "The next spin"), ("press", "WinWithMid7"), ("press OnCreated", "requires one of"),
        ("press TestDailyWheelWeights", ""), ("press AllMidReelWild", "The next spin"),
        ("press ScatterWinWithMid1", "The next spin"), ("press WinWithWildsCount2", "The next spin"),
        ("promo showpromo", "requires 1 or more"), ("promo showpromo nothing clear", "Could not find"),
        ("promo showpromo trial-welcome other", "Could not find"),
        ("promo showpromo trial-welcome clear", "Found promo"), ("promo refresh", "Grabbing"),
        ("promo reset now", "Removing all"), ("setreels 1 2", "no effect"), ("test crash log", "no effect"),
        ("force save", ""), ("save hash", ","), ("guid", "device id        : a-"), ("memory print", "warnings=0"),
        ("memory warning", "warnings=1"), ("skus", "unlock1_99 => "), ("view purchase tracking", ""),
        ("clear purchase tracking", ""), ("set shady on", ""), ("set shady on off", ""),
        ("set llt 1234.5", "llt set to 1,234.5000"), ("set llt", "requires a float"),
        ("set llt Infinity", "requires a float"),
        ("set fps 45", "fps set to 45"), ("set fps 30.5", "requires an int"), ("set fps 0", "requires an int"),
        ("set fps 99999999999", "requires an int"),
        ("set physics .05", "set to 0.0500"), ("set physics 0", "requires a float"),
        ("set physics NaN", "requires a float"),
        ("set timescale 0", "set to 0.0000"), ("set timescale 2", "set to 2.0000"),
        ("set timescale -1", "requires a float"), ("set timescale NaN", "requires a float"),
        ("set timescale 1 2", "requires a float"),
        ("set memorytier min", "set to minimum"), ("set memorytier Min", "requires a string"),
        ("set memorytier", "requires a string"), ("set memorytier auto", "changing memory tier to: auto"),
    ];

    public ConsoleTests()
    {
        Game.StartAsAdmin();
        Game.PressOnPanel("Remote console");
    }

    /// <summary>
    /// Read anew at each use, because a console that is opened again can have another port.
    /// </summary>
    private static Uri Address => new(RemoteConsole.instance!.Address!);

    [Fact]
    public void A_port_that_is_taken_makes_it_choose_another()
    {
        var taken = Address.Port;
        // The console must let go of its port first, or the listener below could not bind it. The
        // listener then holds the port until the test ends.
        RemoteConsole.instance!.DestroyNow();
        using var squatter = new System.Net.Sockets.TcpListener(IPAddress.Loopback, taken);
        squatter.Start();
        Game.PressOnPanel("Remote console");

        Assert.NotEqual(taken, Address.Port);
        Assert.Contains("turns shady", Post("help", Address.Query).Text);
    }

    [Fact]
    public void Every_command_answers_good_and_bad_words()
    {
        // The order of the rows matters, as they leave their settings behind. Refused values such
        // as "set fps 0" or "set physics NaN" must not disturb the accepted 45 and 0.05, which are
        // checked after the loop, and "set timescale 2" sets the game going again after the 0.
        foreach (var (line, answer) in Table)
        {
            Assert.Contains(answer, Post(line, Address.Query).Text);
            Game.Wait(0.3);
        }
        // The "guid" command may tell the id in its answer, but the log must not hold it.
        Assert.DoesNotContain(Game.Log, line => line.Contains(Game.Record.guid!));
        // "set shady" with anything but a lone "on" means off.
        Assert.Equal((45, 0.05f, 2f, false), (Time.TargetRate, Time.FixedStep, Time.Scale, Game.Record.shady));
        // This command has no row because it opens a dialog, which has to be answered before the
        // game can go on.
        Post("force cloud sync", Address.Query);
        Game.Click(PlayedGame.ButtonsInReach(Game.Window<CloudSyncDialog>().Node)[0].Node);
        Game.TapUntil(() => Game.IsInLobby);
        // After all these commands the game can still be played.
        Game.Enter("halvenrun");
        Game.PlaySpin();

        // A command counts as tried when a row begins with its words. Only the one sent by hand
        // above may be left over.
        var untried = DevConsoleCommands.All.Select(command => command.Words)
            .Where(words => !Table.Any(row => row.Line.StartsWith(words)));
        Assert.Equal(["force cloud sync"], untried);
        Assert.DoesNotContain(Game.Errors, error => error.Contains("Exception"));
    }

    [Fact]
    public void Without_the_token_or_from_another_page_nothing_changes()
    {
        // Scheme, host and port without path or query: the origin that the console's own page
        // would send. The cases are no token, an empty one, a wrong one from the right page, and
        // the right one from two foreign origins.
        var own = Address.GetLeftPart(UriPartial.Authority);
        (string, string?)[] strangers =
        [
            ("", null), ("?token=", null), (Address.Query + "0", own),
            (Address.Query, "https://example.org"), (Address.Query, "null"),
        ];
        foreach (var (query, origin) in strangers)
            Assert.Equal(HttpStatusCode.Forbidden, Post("set shady on", query, origin).Status);
        Assert.False(Game.Record.shady);

        // The same line with the right token and origin does work, which shows that the refusals
        // above were not due to the command.
        Post("set shady on", Address.Query, own);
        Assert.True(Game.Record.shady);
        Assert.True(Address.IsLoopback);
        Assert.Contains(Address.Query, Game.Panel!._remoteConsole!._text.text);
        // The range cuts off "?token=", so the log is searched for the bare token.
        Assert.DoesNotContain(Game.Log, line => line.Contains(Address.Query["?token=".Length..]));
    }

    /// <summary>
    /// The request is sent from a worker, since a blocking call on this thread would stop the
    /// frames that the console may need to answer. The path "/run" replaces the path and query of
    /// Address, so the console sees just the query that the caller passes.
    /// </summary>
    private (HttpStatusCode Status, string Text) Post(string line, string query, string? origin = null)
    {
        // A proxy set up on the computer must not get hold of requests to the loopback address.
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(Address, "/run" + query));
        request.Content = new StringContent(line);
        if (origin != null)
            request.Headers.Add("Origin", origin);
        var asking = Task.Run(() => client.Send(request));
        // Waits up to 20 ms for the answer, then runs the game on. After 1000 rounds, some 20
        // seconds of waiting, the test fails instead of hanging. A request that fails also ends
        // the wait, and its exception then comes out of Result.
        for (var frames = 0; !((IAsyncResult)asking).AsyncWaitHandle.WaitOne(20); frames++)
        {
            Assert.True(frames < 1000, "the console does not answer");
            Game.Wait();
        }
        using var reader = new StreamReader(asking.Result.Content.ReadAsStream());
        return (asking.Result.StatusCode, reader.ReadToEnd());
    }
}
