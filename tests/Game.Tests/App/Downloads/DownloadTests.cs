/*
 * Exercises theme and promo downloads from the request to the opened bundle, including broken
 * lines, wrong contents, a full stop by ResetData, a spoiled cache and shared use. The tests point
 * GameHosts at a local host before they ask for anything, then step frames until the callbacks
 * built by Ears have written the awaited word into _heard. That list is thus both the signal to go
 * on and the record of the order in which things were told. xUnit makes a new instance for each
 * test case, so _heard starts empty and the manager is newly added. Most hosts are a FaultyHost,
 * whose request count shows whether a file was fetched again or reused.
 */
using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

public class DownloadTests : GameTest
{
    private const string THEME = "Ostrelay";
    /// <summary>
    /// Counts the first try too, so a file that stays bad brings six requests to the host before
    /// the error callback is heard.
    /// </summary>
    private const int MOST_TRIES = 6;

    private readonly DownloadManager _downloads;
    private readonly List<string> _heard = [];

    public DownloadTests()
    {
        Add<Brain>();
        _downloads = Add<DownloadManager>();
    }

    /// <summary>
    /// Builds a new group at each use, but all groups write to the same _heard. The success
    /// callback itself asks for the bundle to be opened, which is why "opened" can follow "arrived"
    /// without a further call by the test.
    /// </summary>
    private DownloadRequestCallbackGroup Ears => new()
    {
        _startedDownloadCb = _ => _heard.Add("started"),
        _statusCb = percent => _heard.Add($"{percent}%"),
        _errorCb = _ => _heard.Add("given up"),
        _assetBundleLoadedCb = _ => _heard.Add("opened"),
        _successCb = request =>
        {
            _heard.Add("arrived");
            request.LoadAssetBundle(DownloadRequestSource.SlotMachine);
            // The file is accepted.
            return true;
        },
    };

    private static byte[] TheBundle =>
        File.ReadAllBytes(Path.Combine(GameContent.Find(), "hosted", DownloadManager.GetThemePackageFilename(THEME)));

    private DownloadRequest Ask() => _downloads.DownloadTheme(THEME, DownloadRequestSource.SlotMachine, Ears);

    [Fact]
    public async Task A_machine_arrives_from_the_content_host_and_opens()
    {
        var server = await GameServer.Start(new()
        {
            DataFile = Path.Combine(Device.Current.DataFolder, "server.db"),
            HostedFolder = Path.Combine(GameContent.Find(), "hosted"),
        });
        GameHosts.MoveTo(server.Address);

        var request = Ask();
        StepUntil(() => _heard.Contains("opened"));
        await server.StopAsync();

        Assert.Equal("started", _heard[0]);
        // Only the end is compared, since the number of percentages told before 100% depends on
        // how the transfer is split up.
        Assert.Equal(["100%", "arrived", "opened"], _heard[^3..]);
        Assert.NotNull(request._assetBundle!.Load(typeof(Template), "ostrelay/theme"));

        request.DoneWithAssetBundle(DownloadRequestSource.SlotMachine, clearUnusedResources: true);
        // The bundle is let go of above, but its closing needs frames to run before the reference
        // and the count are checked.
        Step(1);
        Assert.Null(request._assetBundle);
        Assert.Equal(0, DownloadRequest._unloadRefCount);

        // the next start needs no server
        _heard.Clear();
        Ask();
        // No frame has been stepped since Ask, so these three come from within the call, out of
        // the copy on disk. "opened" is missing because the bundle was closed and has yet to be
        // opened again.
        Assert.Equal(["started", "100%", "arrived"], _heard);
    }

    [Fact]
    public void A_lost_line_leaves_nothing_behind_and_is_tried_again()
    {
        // The first two answers stop after half the file and the third is whole, hence the three
        // requests and the single "arrived" below.
        using var host = new FaultyHost(TheBundle) { Cut = 2 };
        GameHosts.MoveTo(host.Address);
        Ask();
        // Stops between the first failure and the second try, the moment at which a half-written
        // file would show up as downloaded.
        StepUntil(() => host.Requests == 1 && _downloads._currentDownload!._error != null);
        Assert.False(_downloads.IsThemeDownloaded(THEME));

        StepUntil(() => _heard.Contains("opened"));
        Assert.Equal(3, host.Requests);
        Assert.Single(_heard, "arrived");
    }

    [Fact]
    public void A_file_with_another_checksum_is_given_up_in_the_end()
    {
        // This is a well-formed bundle with other contents, so it is its checksum and not its
        // format that gets it refused.
        var forged = Bundle.Pack([new("ostrelay/theme.json", "{}"u8.ToArray())], out _);
        using var host = new FaultyHost(forged);
        GameHosts.MoveTo(host.Address);
        Ask();
        StepUntil(() => _heard.Contains("given up"), mostFrames: 6000);

        Assert.Equal(MOST_TRIES, host.Requests);
        Assert.DoesNotContain("arrived", _heard);
        Assert.False(_downloads.IsThemeDownloaded(THEME));

        // the next one who asks starts anew
        host.File = TheBundle;
        Ask();
        StepUntil(() => _heard.Contains("opened"));
    }

    [Fact]
    public void The_art_of_an_offer_is_tried_as_often_as_a_machine()
    {
        // These bytes are no bundle at all. The promo goes through the same count of tries as a
        // theme.
        using var host = new FaultyHost("rotten"u8.ToArray());
        GameHosts.MoveTo(host.Address);
        _downloads.DownloadPromo("sale", DownloadRequestSource.PromoDownload, Ears, userData: "");
        StepUntil(() => _heard.Contains("given up"), mostFrames: 6000);
        Assert.Equal(MOST_TRIES, host.Requests);
    }

    [Fact]
    public void A_machine_that_the_disk_does_not_take_can_be_played_all_the_same()
    {
        using var host = new FaultyHost(TheBundle);
        GameHosts.MoveTo(host.Address);
        var folder = _downloads._disk.GetFullPath(AssetBundleUtility.ASSET_BUNDLE_FOLDER_NAME);
        // A plain file now has the name that the bundle folder needs, so the folder can't be made
        // and storing fails.
        File.WriteAllText(folder, "no room for a folder");
        Ask();
        StepUntil(() => _heard.Contains("opened"));
        Assert.Null(_downloads._disk.Get(DownloadManager.GetThemePackageFilename(THEME)));

        // The bundle is still open, so that all is told at once.
        _heard.Clear();
        Ask();
        Assert.Equal(["started", "100%", "arrived", "opened"], _heard);
    }

    [Fact]
    public void Progress_is_told_on_the_way_and_half_a_file_is_dropped_when_cancelled()
    {
        // The host holds back the second half until Stalls is cleared, so progress comes to rest
        // at about 50%.
        using var host = new FaultyHost(TheBundle) { Stalls = true };
        HoldsTransfersBack = true;
        GameHosts.MoveTo(host.Address);
        Ask();
        StepUntil(() => _downloads._currentDownload!._www != null);
        var transfer = _downloads._currentDownload!._www!;
        // The limit is a little below one half, because a file with an odd number of bytes is
        // halved downwards: of 101 bytes, 50 are sent.
        Steady.Await(() => transfer.Progress > 0.499f);
        StepUntil(() => _heard.Contains("50%"));

        _downloads.ResetData();
        // Lets the host's waiting loop end after the reset, so the held-back half may still be
        // sent. It must not turn the cancelled transfer into an arrival.
        host.Stalls = false;
        Step(1);
        Assert.Equal("cancelled", transfer.Error);
        Assert.DoesNotContain("arrived", _heard);
        Assert.False(_downloads.IsThemeDownloaded(THEME));
    }

    [Fact]
    public void Downloaded_content_can_name_only_our_components_and_what_they_offer_for_it()
    {
        // Three of these names belong to no component that templates may use. DownloadManager may
        // be named, but its instance may not be set, and ResetData may not be bound to a click.
        var window = """
            {
              "Process": {}, "System.IO.FileStream": {}, "DiskCache": {},
              "children": [
                { "id": "downloads", "DownloadManager": { "instance": null } },
                { "Button": { "Clicked": "#downloads.ResetData" } }
              ]
            }
            """u8;
        using var host = new FaultyHost(Bundle.Pack([new("sale.json", window.ToArray())], out _));
        GameHosts.MoveTo(host.Address);
        _downloads.DownloadPromo("sale", DownloadRequestSource.SlotMachine, Ears, userData: "");
        StepUntil(() => _heard.Contains("opened"));

        Assert.Empty(Assets.Load<Template>("sale")!.Prototype.Components.ToArray());
        // Had the null in the template been applied, the static instance would be gone.
        Assert.Same(_downloads, DownloadManager.instance);
        Assert.Equal(3, Assets.Errors.Count(error => error.Contains("no component is called")));
        Assert.Single(Assets.Errors, error => error.Contains("has no such field"));
        Assert.Single(Assets.Errors, error => error.Contains("can be called by \"ResetData\""));
    }

    [Fact]
    public void A_reset_while_a_bundle_closes_holds_up_no_later_download()
    {
        using var host = new FaultyHost(TheBundle);
        GameHosts.MoveTo(host.Address);
        var request = Ask();
        StepUntil(() => _heard.Contains("opened"));
        _heard.Clear();
        request.DoneWithAssetBundle(DownloadRequestSource.SlotMachine, clearUnusedResources: true);
        // Comes without a frame after the release, so that the reset meets a bundle that is still
        // closing.
        _downloads.ResetData();
        Ask();
        StepUntil(() => _heard.Contains("opened"));
        // One request before the reset and one after it: the reset makes the manager fetch the
        // file anew.
        Assert.Equal(2, host.Requests);
    }

    [Fact]
    public void What_nobody_waits_for_gives_way_to_the_player()
    {
        using var host = new FaultyHost(TheBundle) { Stalls = true };
        HoldsTransfersBack = true;
        GameHosts.MoveTo(host.Address);
        var emptied = 0;
        _downloads._onEmptyQueue += () => emptied++;

        var idle = _downloads.DownloadThemeInBackground("halvenrun");
        StepUntil(() => idle._www != null);
        // The idle transfer has to have reached the host before the player's request pushes it
        // aside; otherwise the count of two below would prove nothing.
        Steady.Await(() => host.Requests == 1);
        var wanted = Ask();
        StepUntil(() => wanted._www != null);
        Steady.Await(() => host.Requests == 2);
        Assert.False(idle._isDownloading || idle._complete);
        // Giving way to another request doesn't count as an empty queue, so the handler isn't
        // called until the wanted machine is done.
        Assert.Equal(0, emptied);

        host.Stalls = false;
        Steady.Await(() => wanted._www!.IsDone);
        StepUntil(() => _heard.Contains("opened"));
        Assert.Equal(1, emptied);
        Assert.False(_downloads.IsThemeDownloaded("halvenrun"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bundle_that_went_bad_or_was_swapped_in_the_cache_is_fetched_anew(bool isWhole)
    {
        using var host = new FaultyHost(TheBundle);
        GameHosts.MoveTo(host.Address);
        var name = DownloadManager.GetThemePackageFilename(THEME);
        // A whole but empty bundle stands for the swapped case, and bytes that can't be read as a
        // bundle for the bad one. Both lie under the theme's own file name, where the manager
        // looks first.
        _downloads._disk.Add(name, isWhole ? Bundle.Pack([], out _) : "rotten"u8.ToArray());
        Ask();
        StepUntil(() => _heard.Contains("opened"));
        Assert.Equal(TheBundle, _downloads._disk.Get(name));
    }

    [Fact]
    public void Two_parts_share_one_transfer_and_the_last_one_closes_the_bundle()
    {
        using var host = new FaultyHost(TheBundle);
        GameHosts.MoveTo(host.Address);
        var request = Ask();
        // The same file yields the same request object, even for another source and without
        // callbacks.
        Assert.Same(request, _downloads.DownloadTheme(THEME, DownloadRequestSource.ThemeSelector, callbacks: null));
        StepUntil(() => _heard.Contains("opened"));
        // Makes the second part a holder as well, so the bundle must outlast the release by
        // SlotMachine.
        request.LoadAssetBundle(DownloadRequestSource.ThemeSelector);

        request.DoneWithAssetBundle(DownloadRequestSource.SlotMachine, clearUnusedResources: false);
        Step(1);
        Assert.NotNull(request._assetBundle);
        request.DoneWithAssetBundle(DownloadRequestSource.ThemeSelector, clearUnusedResources: false);
        Step(1);
        Assert.Null(request._assetBundle);
        Assert.Equal(1, host.Requests);

        // the part that has let go does not hear of the next opening
        request.LoadAssetBundle(DownloadRequestSource.ThemeSelector);
        StepUntil(() => request._assetBundle != null);
        // The callbacks came in with SlotMachine, which has let go, so the one "opened" is from
        // the first opening.
        Assert.Single(_heard, "opened");
    }
}
