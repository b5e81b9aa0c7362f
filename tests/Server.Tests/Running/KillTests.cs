/*
 * Runs the server as a separate dotnet process, so that a test can kill it without a shutdown and
 * see what its database kept, or see how it behaves with only a command line and environment to
 * set it up. StartProcess returns the address to connect to; called again after a kill, it starts
 * a second process on the same database. The folder lasts for one test, and Dispose stops the
 * process before deleting it.
 */
using System.Diagnostics;
using System.Net;
using Microsoft.Data.Sqlite;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public sealed class KillTests : IDisposable
{
    private const string TOKEN = "reed-key";

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmarsh-kill-").FullName;
    private Process? _process;

    [Fact]
    public async Task What_was_answered_survives_a_kill()
    {
        using var before = new TestGame(await StartProcess(), "a-1");
        await before.Save();
        before.Coins = 123_456;
        await before.Save();
        var bought = await before.Ask<ShopPurchase>("/shop/buy", before.Form(f =>
        {
            f.giftGuid = "p";
            f.forcePromo = "coin1_99";
        }));
        await before.Send("/shop/consume", before.Form(f => f.giftGuid = bought.orderId));
        Give(before.Guid, "taken");
        Give(before.Guid, "left");
        // A game that missed the answer claims the gift again.
        for (var copy = 0; copy < 2; copy++)
            Assert.Equal("taken",
                (await before.Ask<GuidResponse>("/gifts/claimGift", before.Form(f => f.giftGuid = "taken"))).guid);
        // Kill leaves the process no chance to write anything more, so what the next one finds had
        // left it by now.
        _process!.Kill();
        await _process.WaitForExitAsync();

        using var after = new TestGame(await StartProcess(), "a-1");
        // The new game knows only its device id, with no guid or version, so the server must find
        // the record by device.
        Assert.Contains("\"numCoins\":123456", (await after.Save()).gr!.pdJson);
        var again = await after.Ask<ShopPurchase>("/shop/buy", after.Form(f =>
        {
            f.giftGuid = "p";
            f.forcePromo = "coin1_99";
        }));
        // The order was consumed before the kill, yet the same giftGuid still leads to it instead
        // of a second purchase, and the list of open purchases stays empty.
        Assert.Equal(bought.orderId, again.orderId);
        Assert.Equal("[]", await after.Send("/shop/purchases", after.Form()));
        // Except drops welcome-1, which this test did not insert. "taken" must not come back.
        Assert.Equal(["left"],
            (await after.Save(u => u.gifts = true)).gi!.freeGifts!.Select(gift => gift.giftGuid).Except(["welcome-1"]));
    }

    [Fact]
    public async Task Run_alone_it_gives_out_the_built_bundles()
    {
        // Five steps up from an output folder such as tests/Server.Tests/bin/Debug/net lies the
        // root. The bundles must have been built, or the search below finds nothing to index.
        var hosted = Path.GetFullPath(
            Path.Combine(AppContext.BaseDirectory, "../../../../../artifacts/content/hosted"));
        var bundle = Directory.GetFiles(hosted, "*.bundle", SearchOption.AllDirectories)[0];
        using var http = TestGame.Connect(await StartProcess());

        Assert.Equal(File.ReadAllBytes(bundle), await http.GetByteArrayAsync(Path.GetRelativePath(hosted, bundle)));
    }

    [Fact]
    public async Task Run_alone_it_takes_the_administrators_token_from_its_environment()
    {
        var address = await StartProcess();
        using var game = new TestGame(address, "a-1");
        using var http = TestGame.Connect(address);
        await game.Save();

        using var refused = await http.GetAsync($"admin/forgetRecord?guid={game.Guid}&token=guessed");
        using var done = await http.GetAsync($"admin/forgetRecord?guid={game.Guid}&token={TOKEN}");
        // "0" says that it was done.
        Assert.Equal((HttpStatusCode.Forbidden, "0"), (refused.StatusCode, await done.Content.ReadAsStringAsync()));
    }

    [Fact]
    public async Task A_ruined_database_is_set_aside()
    {
        // The ruined file must be there before the process starts. The server then has to take
        // saves as usual and keep one renamed copy of it.
        File.WriteAllText(Path.Combine(_folder, "server.db"), new string('x', 5000));
        using var game = new TestGame(await StartProcess(), "a-1");
        await game.Save();
        Assert.Single(Directory.GetFiles(_folder, "*.damaged-*"));
    }

    public void Dispose()
    {
        // The process is null if a test failed before starting one; the comparison is then false
        // and only the folder goes.
        if (_process?.HasExited == false)
        {
            _process.Kill();
            _process.WaitForExit();
        }
        Directory.Delete(_folder, true);
    }

    /// <summary>
    /// Puts a gift straight into the database while the server is running. Without pooling, the
    /// connection lets go of the file when it is disposed.
    /// </summary>
    private void Give(string guid, string giftGuid)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(_folder, "server.db")};Pooling=False");
        database.Open();
        var gift = Json.Write(new FreeGifts { guid = guid, giftGuid = giftGuid });
        using var insert = new SqliteCommand(
            $"INSERT INTO gifts (guid, gift_guid, json) VALUES ('{guid}', '{giftGuid}', '{gift}')", database);
        insert.ExecuteNonQuery();
    }

    private async Task<string> StartProcess()
    {
        // Port 0 lets the system pick a free one, so the real address has to be read from the
        // output.
        string[] arguments = [typeof(GameServer).Assembly.Location, "0", Path.Combine(_folder, "server.db")];
        var start = new ProcessStartInfo("dotnet", arguments)
        {
            // a killed process would leave its channel for debuggers in the temporary folder
            Environment = { ["DOTNET_EnableDiagnostics"] = "0", ["QUILLMARSH_ADMIN_TOKEN"] = TOKEN },
            RedirectStandardOutput = true,
        };
        _process = Process.Start(start)!;
        var line = await _process.StandardOutput.ReadLineAsync();
        // The address is the last word of the first line. If the process ends without writing one,
        // line is null and the test fails here.
        return line!.Split(' ').Last();
    }
}
