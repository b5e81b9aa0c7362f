/*
 * Sends the server what an honest game would not: damaged, oversized and forged requests, hostile
 * ids and paths, calls from web pages, and floods of reports or ranking queries. Expected is a
 * refusal with the right status, or an ordinary answer that leaves tables, memory and disk use
 * intact. TestGame builds proper requests, which the tests then spoil. FirstLine writes raw text
 * to a socket where an HTTP client would correct the request or refuse to send it.
 */
using System.Net.Sockets;
using System.Text;
using Microsoft.Data.Sqlite;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class AttackTests : RunningServer
{
    [Fact]
    public async Task Damaged_and_oversized_requests_are_refused()
    {
        using var game = Game();
        var upload = TestGame.Upload(game.Record).ToBytes();
        // One flipped bit near the end leaves length and start intact, so only a check over the
        // whole content can find it.
        upload[^3] ^= 1;
        Assert.Equal("HTTP 400", await game.Send("/saves/put2", upload));
        // Too short to hold a message at all; it must be refused without reading past its end.
        Assert.Equal("HTTP 400", await game.Send("/saves/put2", new byte[5]));
        // A record must be an object that names its device; an empty one gets an answer of its own.
        Assert.Equal("HTTP 400", await game.Send("/saves/put2", TestGame.Upload("[]").ToBytes()));
        Assert.Equal("HTTP 400", await game.Send("/saves/put2", TestGame.Upload("{\"guid\":\"g\"}").ToBytes()));
        Assert.Equal("-3", await game.Send("/saves/put2", TestGame.Upload("").ToBytes()));
        // Only the headers are sent, so the answer has to come from the announced length, without
        // waiting for a body.
        Assert.Contains(" 413 ",
            await FirstLine("POST /saves/put2 HTTP/1.1\r\nHost: localhost\r\nContent-Length: 5000000\r\n\r\n"));

        var fields = game.Form(f => f.giftGuid = "mine").HashMessageAndGetForm();
        // The replacement is encoded as the game would do it, but the hash was made for "mine".
        fields[fields.FindIndex(f => f.Key == "_giftGuid")] = new("_giftGuid", WireText.Encode("yours"));
        Assert.Equal("HTTP 400", await game.Send("/gifts/claimGift", new FormUrlEncodedContent(fields)));
    }

    [Fact]
    public async Task Ids_are_only_ever_names()
    {
        // One device id tries a path and an SQL statement at once; the guid below tries to widen a
        // query to all rows.
        using var game = Game("../../a'; DROP TABLE players; --");
        await game.Save();
        game.Guid = "' OR 1=1 --";
        await game.Save();
        await game.Ask<GuidResponse>("/gifts/claimGift", game.Form(f => f.giftGuid = "/etc/passwd"));
        // The tables are still there: a new player gets his guid, and his next save is taken.
        using var other = Game("a-2");
        await other.Save();
        Assert.Equal(32, other.Guid.Length);
        // The server sends a record back when it holds one the game should take instead, so null
        // means that the save was accepted.
        Assert.Null((await other.Save()).gr);
    }

    // an ordinary client would tidy these paths before sending them
    [Theory]
    [InlineData("/../server.db")]
    [InlineData("/%2e%2e/server.db")]
    [InlineData("/..%2fserver.db")]
    [InlineData("/bundles-4/../../server.db")]
    [InlineData("/..%5cserver.db")]
    [InlineData("//etc/passwd")]
    [InlineData("/pages/..%2ftuning/skus.txt")]
    [InlineData("/nothing")]
    public async Task Nothing_outside_the_hosted_folder_can_be_fetched(string path) =>
        Assert.Matches("^HTTP/1.1 40[04]",
            await FirstLine($"GET {path} HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n"));

    // The last page has a host name of its own, which it has pointed to this computer.
    [Theory]
    [InlineData("Host: 127.0.0.1:8181", "200")]
    [InlineData("Host: 127.0.0.1:8181\r\nOrigin: https://pages.example", "403")]
    [InlineData("Host: 127.0.0.1:8181\r\nOrigin: null", "403")]
    [InlineData("Host: pointed-here.example:8181", "403")]
    public async Task A_web_page_in_the_players_browser_is_turned_away(string headers, string status)
    {
        using var game = Game();
        // Decoding as ASCII gives one character per byte, so body.Length can serve as
        // Content-Length.
        var body = Encoding.ASCII.GetString(TestGame.Upload(game.Record).ToBytes());
        Assert.Contains($" {status} ",
            await FirstLine($"POST /saves/put2 HTTP/1.1\r\n{headers}\r\nContent-Length: {body.Length}\r\n\r\n{body}"));
    }

    [Fact]
    public async Task Rounds_that_are_still_to_come_are_not_kept_for_whoever_names_them()
    {
        using var game = Game();
        using var http = TestGame.Connect(Server.Address);
        await game.Save();
        var running = (await game.Save(upload => upload.tournaments = true)).tl!;
        var key = running.Last(tournament => !tournament.IsProgressiveTournament()).key!;
        // A key ends in its round number: "x-41" splits into the contest "x-", dash included, and
        // 41.
        var end = key.LastIndexOf('-') + 1;
        var contest = key[..end];
        var number = long.Parse(key[end..]);
        // Collecting first leaves only memory still in use, so the difference further down is what
        // the queries made the server keep.
        var before = GC.GetTotalMemory(forceFullCollection: true);

        // Rounds to come are answered like running ones, with a list; the point is that the
        // answers are not stored.
        for (var ahead = 1; ahead <= 1000; ahead++)
            Assert.StartsWith("[{",
                await http.GetStringAsync($"/leaderboard/PayoutWithKey?key={contest}{number + ahead}"));

        // The rankings of so many rounds, with their rivals, would take far more.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 30_000_000);
    }

    [Fact]
    public async Task Of_large_reports_only_the_newest_few_are_kept()
    {
        using var game = Game();
        for (var number = 0; number < 10; number++)
        {
            // Each report opens with its own digit, by which the query below tells which ones are
            // left.
            var log = Encoding.UTF8.GetBytes($"{number}{new string('x', 4_000_000)}");
            var checksum = Encoding.UTF8.GetBytes(SimpleHash.HashConstantLength(log));
            // The body is the version, a checksum of constant length, and then the log it covers.
            Assert.Equal("0", await game.Send("/logs/postLog2", [DataVersion.CURRENT, .. checksum, .. log]));
        }
        using var database = new SqliteConnection($"Data Source={DataFile};Pooling=False");
        database.Open();
        using var kept = new SqliteCommand("SELECT GROUP_CONCAT(SUBSTR(json, 1, 1), '') FROM reports", database);
        // The server keeps 16 MB of each kind of report.
        Assert.Equal("6789", kept.ExecuteScalar());
    }

    [Fact]
    public async Task Hosted_files_and_the_version_are_served()
    {
        Directory.CreateDirectory(Path.Combine(HostedFolder, "bundles-4", "reef"));
        File.WriteAllText(Path.Combine(HostedFolder, "bundles-4", "reef", "reef.2x.android.77.bundle"), "fish");
        using var http = TestGame.Connect(Server.Address);
        Assert.Equal("fish", await http.GetStringAsync("/bundles-4/reef/reef.2x.android.77.bundle"));
        // No version is required, and none is on offer.
        Assert.Equal("0,0", await http.GetStringAsync("/version-android2-prod.txt"));
        // The sender's id comes from the link and must not reach the page as markup.
        Assert.DoesNotContain("<script>", await http.GetStringAsync("/friendInvite/invite?senderGuid=<script>"));
        Assert.Contains("Quillmarsh", await http.GetStringAsync("/store-link/?platform=android"));
    }

    private async Task<string?> FirstLine(string request)
    {
        // Each call opens its own connection and reads only the status line. The result is null if
        // the server closes without an answer.
        using var socket = new TcpClient("127.0.0.1", new Uri(Server.Address).Port);
        await using var stream = socket.GetStream();
        await stream.WriteAsync(Encoding.ASCII.GetBytes(request));
        using var reader = new StreamReader(stream);
        return await reader.ReadLineAsync();
    }
}
