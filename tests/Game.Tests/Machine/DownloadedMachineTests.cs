using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class DownloadedMachineTests
{
    [Fact]
    public void A_machine_from_its_bundle_is_entered_and_spins()
    {
        using var game = new PlayedGame();
        var file = Directory.GetFiles(game.ServerOptions.HostedFolder!, "ostrelay.*.bundle", SearchOption.AllDirectories).Single();
        game.Start();
        Assert.Contains("slot machine - ostrelay", new PackedContent(Bundle.Open(File.ReadAllBytes(file)).Files).Names(typeof(Template)));

        UiManager.GetThemeLobbyConfig("ostrelay")!._dlSlot = true;
        game.Enter("ostrelay");
        game.Force(ForcedWinType.Win);
        game.PlaySpin();

        Assert.True(DownloadManager.instance.IsThemeDownloaded("ostrelay"));
        game.AssertNoErrors();
    }
}
