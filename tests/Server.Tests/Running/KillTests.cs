using System.Diagnostics;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public sealed class KillTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmarsh-kill-").FullName;
    private Process? _process;

    [Fact]
    public async Task What_was_answered_survives_a_kill()
    {
        using var before = new TestGame(await StartProcess(), "a-1");
        await before.Save();
        before.Coins = 123_456;
        await before.Save();
        var bought = await before.Ask<ShopPurchase>("/shop/buy", before.Form(f => (f.giftGuid, f.forcePromo) = ("p", "coin1_99")));
        await before.Ask<GuidResponse>("/gifts/claimGift", before.Form(f => f.giftGuid = "gift"));
        _process!.Kill();
        await _process.WaitForExitAsync();

        using var after = new TestGame(await StartProcess(), "a-1");
        Assert.Contains("\"numCoins\":123456", (await after.Save()).gr!.pdJson);
        var again = await after.Ask<ShopPurchase>("/shop/buy", after.Form(f => (f.giftGuid, f.forcePromo) = ("p", "coin1_99")));
        Assert.Equal(bought.orderId, again.orderId);
    }

    [Fact]
    public async Task A_ruined_database_is_set_aside()
    {
        File.WriteAllText(Path.Combine(_folder, "server.db"), new string('x', 5000));
        using var game = new TestGame(await StartProcess(), "a-1");
        await game.Save();
        Assert.Single(Directory.GetFiles(_folder, "*.damaged-*"));
    }

    public void Dispose()
    {
        if (_process is { HasExited: false })
        {
            _process.Kill();
            _process.WaitForExit();
        }
        Directory.Delete(_folder, true);
    }

    private async Task<string> StartProcess()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(GameServer).Assembly.Location, "0", Path.Combine(_folder, "server.db")])
        {
            RedirectStandardOutput = true,
        };
        _process = Process.Start(start)!;
        var line = await _process.StandardOutput.ReadLineAsync();
        return line!.Split(' ').Last();
    }
}
