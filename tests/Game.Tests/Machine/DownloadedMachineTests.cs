/*
 * Checks that machines delivered as bundles can be downloaded, entered and spun, and that a second
 * start needs no host. The theory runs once for each id that NotBuiltIn finds in the packed files,
 * while the other test turns a built-in machine into a download. Each test creates and disposes
 * its own PlayedGame, because it changes the server or the machine's configuration.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class DownloadedMachineTests
{
    /// <summary>The machines that have a bundle and are not in the game's own files.</summary>
    public static TheoryData<string> NotBuiltIn
    {
        get
        {
            var built = PackedFiles.InFolder(GameContent.Find());
            // The id is the folder that directly holds the file, hence the last path segment but
            // one: "hosted/bundles-x/abc/file" gives "abc".
            var bundles = built.Names.Where(name => name.StartsWith("hosted/bundles-"))
                .Select(name => name.Split('/')[^2]);
            // Lobby cards have bundles of their own but are no machines, and a packed theme.json
            // marks a machine as built in.
            return [.. bundles.Where(id => !id.StartsWith("lobbycard-") && !built.Has($"machines/{id}/theme.json"))];
        }
    }

    [Theory]
    [MemberData(nameof(NotBuiltIn))]
    public void A_download_arrives_on_the_first_visit_and_starts_from_the_cache_with_the_host_away(string id)
    {
        using var game = new PlayedGame();
        game.StartAsRegular();
        // The theme must be unknown before the visit, or the download would prove nothing. The
        // lobby card has to load even so.
        Assert.Null(LoneMachine.FindTheme(id));
        Assert.False(DownloadManager.instance.IsThemeDownloaded(id));
        Assert.NotNull(Assets.Load<Template>("lobbycard-" + id)?.Get<ThemeSelectorCard>());

        game.Enter(id);
        Assert.Contains(game.Log, line => line.Contains("started download") && line.Contains(id));
        game.PlaySpin();
        game.GoBack();
        // Only entering another machine closes the last one's bundle.
        game.Enter("halvenrun");
        Assert.Null(LoneMachine.FindTheme(id));
        game.AssertNoErrors();

        game.Quit();
        game.StopServer();
        // The restarted server has no folder to serve bundles from, so the machine can only come
        // from the cache.
        game.ServerOptions.HostedFolder = null;
        game.StartServer();
        game.Start();
        game.Enter(id);
        game.PlaySpin();
        Assert.Equal(id, game.Machine._themeConfig!._id);
        Assert.DoesNotContain(game.Log, line => line.Contains("started download") && line.Contains(id));
        game.AssertNoErrors();
    }

    [Fact]
    public void A_machine_from_its_bundle_is_entered_and_spins()
    {
        using var game = new PlayedGame();
        var hosted = game.ServerOptions.HostedFolder!;
        // Single makes the test fail unless exactly one bundle matches.
        var file = Directory.GetFiles(hosted, "ostrelay.*.bundle", SearchOption.AllDirectories).Single();
        game.Start();
        var content = new PackedContent(Bundle.Open(File.ReadAllBytes(file)).Files);
        Assert.Contains("slot machine - ostrelay", content.Names(typeof(Template)));

        // Ostrelay is built in, and from now on comes as a download.
        UiManager.GetThemeLobbyConfig("ostrelay")!._dlSlot = true;
        game.Enter("ostrelay");
        game.Force(ForcedWinType.Win);
        game.PlaySpin();

        Assert.True(DownloadManager.instance.IsThemeDownloaded("ostrelay"));
        game.AssertNoErrors();
    }
}
