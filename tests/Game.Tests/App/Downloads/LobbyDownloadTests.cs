/*
 * Plays the downloading of a machine through the whole game: in the background, by a click on its
 * lobby card, and with a disk that refuses files. PlayedGame runs the game and its clock, while
 * the tests look into DownloadManager and the request for THEME to see what was fetched and
 * whether its bundle is open. The machine has to be marked as downloadable first, in the settings
 * asset during launch or on the lobby card in Start.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class LobbyDownloadTests : IDisposable
{
    private const string THEME = "ostrelay";

    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    private static DownloadManager Downloads => DownloadManager.instance;
    /// <summary>
    /// Finds the request by its package file name, so something must have asked for the machine
    /// before this is read.
    /// </summary>
    private static DownloadRequest Request => Downloads._downloads[DownloadManager.GetThemePackageFilename(THEME)];

    [Fact]
    public void An_unlocked_machine_is_fetched_while_nothing_happens()
    {
        _game.Launch(() =>
        {
            var machines = Assets.Load<GameSettingsAsset>("game-settings-target")!._themes._value;
            // This machine has to be downloaded.
            machines.Single(theme => theme._id == THEME)._dlSlot = true;
        });
        _game.Until(() => Brain._fullyLoaded);
        _game.Until(() => Downloads.IsThemeDownloaded(THEME) && Downloads._currentDownload == null, 600);
        // The idle download stores the file but leaves the bundle closed.
        Assert.Null(Request._assetBundle);
        _game.AssertNoErrors();
    }

    [Fact]
    public void An_idle_download_that_is_refused_at_once_waits_before_the_next_try()
    {
        Start();
        var host = GameHosts._content;
        // Downloads from another machine need https.
        GameHosts._content = "http://marsh.example";
        // Idle downloads wait until promotions have been checked, and each later check lets them go on.
        PromoManager.instance!._checkedPromos = true;
        BackgroundThemeDownloader.OnEmptyQueue();
        _game.Wait(2);
        // A refusal at once could empty the queue and start the next try without end; after two
        // seconds there must be just one start in the log.
        Assert.Single(_game.Log, line => line.Contains("started download"));
        Assert.Null(Downloads._currentDownload);

        GameHosts._content = host;
        // Lets the pause after the refusal run out, so that the next promotion check may start the
        // download, now with the working host.
        _game.Wait(60);
        PromoManager.instance.OnCheckedForActivePromos();
        _game.Until(() => Downloads.IsThemeDownloaded(THEME));
    }

    [Fact]
    public void A_click_fetches_the_machine_and_plays_it_and_another_machine_closes_its_bundle()
    {
        Start();
        // The second visit shows that the machine can be entered and played again after a return
        // to the lobby.
        for (var visit = 0; visit < 2; visit++)
        {
            ClickCard();
            UntilPlayable();
            Assert.NotNull(Request._assetBundle);
            _game.PlaySpin();
            Leave();
        }
        _game.Enter("halvenrun");
        // The reference and the unloading flag are both checked, since a closing bundle may still
        // be at work.
        _game.Until(() => Request._assetBundle == null && !Request._isUnloading, 5);
        _game.PlaySpin();
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_disk_that_takes_nothing_is_told_of_once_and_the_machine_is_played_from_memory()
    {
        Start();
        File.WriteAllText(Downloads._disk.GetFullPath("bundles-4"), "no room for a folder");
        ClickCard();
        _game.Until(() => UiManager.instance._currentFullScreenWindow != null);
        // This only closes the message: the machine is in memory already.
        _game.Click("Retry");
        _game.UntilFree();
        ClickCard();
        UntilPlayable();
        // Both clicks together led to one download, so the second was served from memory.
        Assert.Single(_game.Log, line => line.Contains("started download"));
    }

    private void Start()
    {
        _game.Start();
        // This machine has to be downloaded.
        GameSettings.instance.GetLobbyCard(THEME)!._dlSlot = true;
    }

    private void ClickCard() =>
        _game.Click(UILobby.instance!.Node.GetAllBelow<UITileNew>().Single(tile => tile.ThemeId == THEME).Node);

    private void Leave()
    {
        _game.Type(Key.Escape);
        _game.UntilBackInLobby();
        _game.Wait(2);
    }

    /// <summary>
    /// The state alone isn't enough: the transition may still run and the theme may still load when
    /// it has already changed.
    /// </summary>
    private void UntilPlayable()
    {
        _game.Until(() => UiManager.instance._state == UiState.SlotMachine
            && !UiManager.instance._inStateTransition
            && _game.Machine._themeLoaded);
        _game.Wait(0.5);
    }
}
