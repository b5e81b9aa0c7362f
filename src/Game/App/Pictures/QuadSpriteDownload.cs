using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows a picture of the content host or of another one as soon as it has arrived.</summary>
public class QuadSpriteDownload : QuadSprite
{
    private const DownloadFlags OTHER_HOST =
        DownloadFlags.Texture | DownloadFlags.External | DownloadFlags.CacheToMemory;
    private const DownloadFlags CONTENT_HOST = DownloadFlags.Texture | DownloadFlags.CacheToDisk;

    private string _filename = "";
    private DownloadRequest? _req;
    private Action? _onUnload;

    /// <summary>Shows a picture from a complete address, such as a friend's portrait.</summary>
    public void DownloadAndReplaceExternalTextureCacheToMemory(string url, Action? onUnload = null) =>
        DownloadAndReplace(url, OTHER_HOST, onUnload);

    /// <summary>Shows a picture of the content host, which later runs find on the disk.</summary>
    public void DownloadAndReplaceInternalTextureCacheToDisk(string filename, Action? onUnload = null) =>
        DownloadAndReplace(filename, CONTENT_HOST, onUnload);

    /// <summary>The picture could not be fetched, and may be asked for again.</summary>
    public bool IsGivenUp => _req?._isGivenUp == true;

    /// <summary>Tells the cache that the picture is still in view; false when it is not there.</summary>
    public bool MarkAsStillUsedForCache() =>
        _filename.IsNotEmpty() && SimpleDownloadManager.instance?.CacheAccess(_filename) == true;

    protected override void OnDestroyed() => LetGo();

    /// <summary>Shows a picture that is fetched and kept as the flags say.</summary>
    public void DownloadAndReplace(string filename, DownloadFlags flags, Action? onUnload = null)
    {
        if (_req != null && !IsGivenUp && _filename == filename) return;
        LetGo();
        _filename = filename;
        _onUnload = onUnload;
        var isOurs = !flags.HasFlag(DownloadFlags.External);
        var isLocal = isOurs && DownloadManager.IsLocal(filename);
        var isQueued = isLocal || (isOurs && flags.HasFlag(DownloadFlags.DownloadOneAtATime));
        _req = isQueued
            ? Enqueue(filename, flags, isLocal)
            : SimpleDownloadManager.instance?.Download(filename, flags, IconDoneDownloading, Unloaded);
        // pictures of other hosts leave the memory with their cache instead
        if (flags.HasFlag(CONTENT_HOST)) _req?.TextureUseStart();
    }

    // The queue keeps one group of callbacks for each source, and many sprites may wait for the same picture.
    private DownloadRequest Enqueue(string filename, DownloadFlags flags, bool isLocal)
    {
        var request = DownloadManager.instance.DownloadFile(filename, DownloadRequestSource.Dummy,
            new() { _successCb = TellListeners, _errorCb = IconDownloadingError }, flags, isLocal: isLocal);
        if (request._texture != null) IconDoneDownloading(request);
        else request.Listen(IconDoneDownloading, unloaded: null);
        return request;
    }

    private static bool TellListeners(DownloadRequest request)
    {
        request.RunCbLoaded();
        return true;
    }

    private static void IconDownloadingError(DownloadRequest request) =>
        Logger.LogError($"Error downloading QuadSpriteDownload icon: {request._error}: {request._filename}");

    // Others may wait for the same picture, so only this sprite's interest ends.
    private void LetGo()
    {
        _req?.Ignore(IconDoneDownloading, Unloaded);
        if (_req?.HasFlag(CONTENT_HOST) == true) _req.TextureUseEnd();
        _req = null;
    }

    private void IconDoneDownloading(DownloadRequest request)
    {
        if (request._filename != _filename || request._texture == null || !_image.Exists()) return;
        LoadTexture(request._texture);
        _image.Node.Active = true;
        Node.Active = true;
    }

    private void Unloaded(DownloadRequest request)
    {
        _req = null;
        _onUnload?.Invoke();
    }
}
