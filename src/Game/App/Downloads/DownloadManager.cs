using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Fetches content files into the cache, one at a time; what the player waits for comes first.</summary>
public partial class DownloadManager : Component
{
    public static DownloadManager instance = null!;

    public DiskCache _disk = null!;

    /// <summary>The request that transfers or waits for its next try.</summary>
    public DownloadRequest? _currentDownload;

    /// <summary>Waiting requests, oldest first.</summary>
    public readonly Queue<DownloadRequest> _queue = [];

    /// <summary>Every file that was fetched or found in this run.</summary>
    public readonly Dictionary<string, DownloadRequest> _downloads = [];

    /// <summary>Raised when a download has ended and none waits.</summary>
    public event Action? _onEmptyQueue;

    /// <summary>Raised with the percentage of whatever is under way.</summary>
    public event Action<DownloadRequest, int>? _globalDownloadStatus;

    protected override void OnCreated()
    {
        instance = this;
        _disk = new DiskCache(Device.Current.DataFolder);
        // where early versions kept their downloads
        _disk.DeleteDirectory("packages");
    }

    // The last run's products for the store lie in the cache, which is ready now.
    protected override void OnStart() => IAPManager.instance.OrNull()?.GetSkusFromCache();

    public void AddGlobalDownloadStatusCb(Action<DownloadRequest, int> cb) => _globalDownloadStatus += cb;

    public void RemoveGlobalDownloadStatusCb(Action<DownloadRequest, int> cb) => _globalDownloadStatus -= cb;

    public bool IsThemeDownloaded(string? theme) =>
        theme.IsNotEmpty() && IsFileDownloaded(GetThemePackageFilename(theme));

    /// <summary>The file is in the cache, or in memory for this run because the disk did not take it.</summary>
    public bool IsFileDownloaded(string path) =>
        _disk.GetFullPathIfExists(path) != null || _downloads.GetValueOrDefault(path)?._unsaved != null;

    /// <summary>The waiting or running request for a machine or its card.</summary>
    public DownloadRequest? IsThemeDownloading(string theme) =>
        _queue.FirstOrDefault(request => Themes.Same(request._theme, theme))
        ?? (Themes.Same(_currentDownload?._theme, theme) ? _currentDownload : null);

    /// <summary>Whether a part of the game waits for nothing any more.</summary>
    public bool SourceIsReady(DownloadRequestSource source)
    {
        // A win banner that is due asks this in every frame, so it must not allocate.
        foreach (var request in _queue)
            if (request.HasSourceCallback(source))
                return false;
        return _currentDownload?.HasSourceCallback(source) != true;
    }

    /// <summary>Forgets a download and its file.</summary>
    public void DeleteFile(string filename)
    {
        _downloads.Remove(filename);
        _disk.DeleteFile(filename);
    }

    public void DeletePromoFolder() => _disk.DeleteDirectory(AssetBundleUtility.ASSET_BUNDLE_FOLDER_NAME_PROMOS_ROOT);

    /// <summary>Begins anew without a single file. Bundles that are being closed still finish.</summary>
    public void ResetData()
    {
        _transfer?.Stop();
        _currentDownload?._www?.Cancel();
        _currentDownload = null;
        _queue.Clear();
        _downloads.Clear();
        _disk.DeleteDirectory("");
    }

    /// <summary>Waits while any bundle is being closed; nothing may be opened meanwhile.</summary>
    public static IEnumerator WaitForAssetBundleUnloaded()
    {
        if (DownloadRequest._unloadRefCount <= 0) yield break;
        Logger.LogDetail("WaitForAssetBundleUnloaded: waiting for our unload ref count to go to 0: "
            + $"{DownloadRequest._unloadRefCount:N0}");
        while (DownloadRequest._unloadRefCount > 0) yield return null;
    }

    /// <summary>What turns a file's path into an address.</summary>
    public static string GetFilePrefix() => "file://";

    /// <summary>The cached file of a machine, or of a card when the name begins with "lobbycard-".</summary>
    public static string GetThemePackageFilename(string theme) =>
        AssetBundleUtility.GetAssetBundleFileName(BundleName(theme));

    public static string GetPromoPackageFilename(string promo) =>
        AssetBundleUtility.GetAssetBundleFileName(promo, crc: "", HelperMethods.Platform, isPromo: true,
            AssetBundleUtility.RESOLUTION);

    /// <summary>The folder that holds every version of a machine.</summary>
    public static string GetThemePackageDirectory(string theme) =>
        AssetBundleUtility.GetAssetBundleFolder(BundleName(theme), isPromo: false);

    public static string GetPromoPackageDirectory(string promo) =>
        AssetBundleUtility.GetAssetBundleFolder(promo, isPromo: true);

    private static string BundleName(string theme) => theme.ToLowerInvariant().Replace(" ", "");
}
