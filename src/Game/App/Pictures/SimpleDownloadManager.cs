using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Fetches the small pictures of lists and panels, several at a time, without a word to the player.</summary>
public class SimpleDownloadManager : Component
{
    private const int MAX_TRANSFERS = 10;
    private const int MAX_RETRIES = 5;

    public static SimpleDownloadManager? instance;

    private readonly Dictionary<string, DownloadRequest> _currentDownloads = [];

    // Requests whose files lie on the disk. Some still have their pictures in memory.
    private readonly Dictionary<string, DownloadRequest> _diskCache = [];
    private readonly MemoryCache<DownloadRequest> _cache = new(maxSize: 60, purgeAmount: 10, CacheObjectRemoved);

    /// <summary>How many transfers run; the other current downloads wait for their turn.</summary>
    private int _currentDownloadCount;

    protected override void OnCreated() => instance = this;

    /// <summary>Asks for a picture. One that is in memory answers before this returns.</summary>
    public DownloadRequest Download(string url, DownloadFlags flags, Action<DownloadRequest> cbLoaded,
        Action<DownloadRequest>? cbUnloaded = null)
    {
        var ready = flags.HasFlag(DownloadFlags.CacheToMemory) ? _cache.Get(url) : null;
        if (ready == null && flags.HasFlag(DownloadFlags.CacheToDisk))
        {
            var kept = _diskCache.GetValueOrDefault(url);
            if (kept?._texture != null) ready = kept;
        }
        if (ready != null)
        {
            ready.Listen(loaded: null, cbUnloaded);
            cbLoaded(ready);
            return ready;
        }
        if (_currentDownloads.TryGetValue(url, out var running))
        {
            running.Listen(cbLoaded, cbUnloaded);
            return running;
        }
        var request = new DownloadRequest
        {
            _filename = url,
            _flags = flags,
            _externalHosted = flags.HasFlag(DownloadFlags.External),
        };
        _currentDownloads[url] = request;
        request.Listen(cbLoaded, cbUnloaded);
        StartRoutine(DownloadCor(request));
        return request;
    }

    /// <summary>Keeps a picture that is in view from leaving the memory; false when it is not there.</summary>
    public bool CacheAccess(string url) => _cache.Access(url);

    /// <summary>Forgets a picture that has turned out to be of no use; a copy on the disk stays.</summary>
    public void FileIsBad(string url) => _cache.Delete(url);

    private IEnumerator DownloadCor(DownloadRequest request)
    {
        while (_currentDownloadCount >= MAX_TRANSFERS) yield return Wait.Frames(5);
        if (!request.HasListeners)
        {
            _currentDownloads.Remove(request._filename);
            yield break;
        }
        var onDisk = request.HasFlag(DownloadFlags.CacheToDisk)
            ? DownloadManager.instance._disk.GetFullPathIfExists(request._filename)
            : null;
        var url = onDisk == null ? request.GetDownloadUrl() : DownloadManager.GetFilePrefix() + onDisk;
        var result = new WebPostResult();
        var started = Time.Now;
        _currentDownloadCount++;
        // without a form or bytes it only asks for the file
        yield return new WebPost().Post(result, url, form: null, bytes: null, timeout: 10, emergencyTimeout: 60);
        _currentDownloadCount--;

        if (request.ReadTexture(result.www?.Bytes))
        {
            if (onDisk == null && request.HasFlag(DownloadFlags.CacheToDisk))
                DownloadManager.instance._disk.Add(request._filename, result.www!.Bytes);
            DownloadManager.ReportTime(request, host: "external", Time.Now - started);
            Finish(request);
            yield break;
        }

        request._error = result.error ?? "bad texture";
        // a copy that went bad must not stand in the way of a new one
        if (onDisk != null) DownloadManager.instance._disk.DeleteFile(request._filename);
        request._retryCount++;
        if (request._retryCount <= MAX_RETRIES)
        {
            Logger.LogWarning($"SimpleDownloadManager: retrying. error({request._error}) url({request._filename})");
            yield return Wait.Seconds(Dice.Shared.Next(3, 6));
            yield return DownloadCor(request);
            yield break;
        }
        Logger.LogError("SimpleDownloadManager: failed (no more retries). "
            + $"error({request._error}) url({request._filename})");
        request._isGivenUp = true;
        _currentDownloads.Remove(request._filename);
    }

    private void Finish(DownloadRequest request)
    {
        request._complete = true;
        request._error = null;
        _currentDownloads.Remove(request._filename);
        if (request.HasFlag(DownloadFlags.CacheToMemory)) _cache.Add(request._filename, request);
        if (request.HasFlag(DownloadFlags.CacheToDisk)) _diskCache[request._filename] = request;
        request.RunCbLoaded();
    }

    private static void CacheObjectRemoved(DownloadRequest request)
    {
        request.RunCbUnloaded();
        request.DestroyTex();
    }
}
