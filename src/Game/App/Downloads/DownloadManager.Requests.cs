/*
 * Turns each wish for a file into a DownloadRequest that several callers can share. The methods
 * for machines, lobby cards and promos pick a file name and flags, then go through DownloadFile.
 * That tries three ways in order: join a request for the same name that is current or queued,
 * serve a cached or local copy, or begin or queue a new transfer. The current download, the queue
 * and the table of known requests are shared with the code that runs the transfers.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadManager
{
    private const string LOBBY_CARD = "lobbycard-";

    public DownloadRequest DownloadTheme(
        string theme, DownloadRequestSource source, DownloadRequestCallbackGroup? callbacks) =>
        DownloadFile(GetThemePackageFilename(theme), source, callbacks,
            DownloadFlags.AssetBundle | DownloadFlags.Theme, theme);

    /// <summary>
    /// The prefix goes into the bundle name only; the request keeps the bare theme, so callbacks
    /// see the same id as for the machine itself.
    /// </summary>
    public DownloadRequest DownloadLobbyCard(
        string theme, DownloadRequestSource source, DownloadRequestCallbackGroup? callbacks) =>
        DownloadFile(GetThemePackageFilename(LOBBY_CARD + theme), source, callbacks,
            DownloadFlags.AssetBundle | DownloadFlags.LobbyCard, theme);

    public DownloadRequest DownloadPromo(
        string promo, DownloadRequestSource source, DownloadRequestCallbackGroup? callbacks, string userData) =>
        DownloadFile(GetPromoPackageFilename(promo), source, callbacks,
            DownloadFlags.AssetBundle | DownloadFlags.Promo, "", userData);

    /// <summary>Fetches a machine that nobody waits for yet.</summary>
    public DownloadRequest DownloadThemeInBackground(string theme)
    {
        Logger.Log("DownloadThemeInBackground: " + theme);
        var flags = DownloadFlags.AssetBundle | DownloadFlags.Theme | DownloadFlags.Background;
        return DownloadFile(GetThemePackageFilename(theme), DownloadRequestSource.Dummy, callbacks: null, flags, theme);
    }

    /// <summary>Asks for a file. If it is cached or local, the callbacks have run before this returns.</summary>
    public DownloadRequest DownloadFile(
        string filename, DownloadRequestSource source, DownloadRequestCallbackGroup? callbacks,
        DownloadFlags downloadType, string theme = "", string userData = "", bool isLocal = false)
    {
        // Merges one caller into a request, whether new, under way or cached. Callbacks are kept
        // per source, so a second call from the same source replaces its earlier group, while the
        // first non-empty user data stays.
        void Join(DownloadRequest request)
        {
            if (callbacks != null) request._callbacks[source] = callbacks;
            if (theme.IsNotEmpty()) request._theme = theme;
            if (request._userData.IsEmpty()) request._userData = userData;
            // One caller who waits is enough to end background treatment, and DropCurrent then no
            // longer applies. Flags 1 + 256 + 512 = 769 become 257 when DownloadTheme joins a
            // background fetch.
            if (!downloadType.HasFlag(DownloadFlags.Background)) request._flags &= ~DownloadFlags.Background;
        }

        var underWay = _currentDownload?._filename == filename
            ? _currentDownload
            : _queue.FirstOrDefault(queued => queued._filename == filename);
        if (underWay != null)
        {
            Logger.LogDetail($"DownloadFile: already on its way. source({source}) file({filename})");
            Join(underWay);
            return underWay;
        }

        if (isLocal || IsFileDownloaded(filename))
        {
            Logger.LogDetail($"DownloadFile: already downloaded. source({source}) file({filename})");
            var cached = FromCache(filename, downloadType, isLocal);
            Join(cached);
            // an offer keeps the tag of whoever asked last
            if (downloadType.HasFlag(DownloadFlags.Promo)) cached._userData = userData;
            // The picture must be readable before the callbacks run, because they receive the
            // request with its texture. Without callbacks a usable copy counts as accepted.
            var isAccepted = IsUsable(cached) && (callbacks == null || Accepts(cached, source, callbacks));
            if (isAccepted) return cached;
            Logger.Log($"DownloadFile: found in cache but success cb failed. source({source}) file({filename})");
            // A refused copy has to go before the new transfer. The caller's started and status
            // callbacks may then run a second time for the same file.
            DeleteFile(filename);
        }

        var request = new DownloadRequest
        {
            _filename = filename,
            _path = _disk.GetFullPath(filename),
            _flags = downloadType,
        };
        Join(request);
        // A background fetch gives up its place only to a request that is not background itself.
        // The dropped one is not queued again; BackgroundThemeDownloader finds its machine still
        // missing at a later empty queue.
        if (_currentDownload?.HasFlag(DownloadFlags.Background) == true && !request.HasFlag(DownloadFlags.Background))
            DropCurrent();
        if (_currentDownload == null)
        {
            Begin(request);
            return request;
        }
        Logger.Log($"DownloadFile: queued DL. source({source}) file({filename})");
        callbacks?._statusCb(0);
        _queue.Enqueue(request);
        return request;
    }

    /// <summary>Whether a picture of the content host also came with the game.</summary>
    public static bool IsLocal(string filename) => LocalFile(filename) != null;

    private DownloadRequest FromCache(string filename, DownloadFlags downloadType, bool isLocal)
    {
        // Reusing the known entry keeps its loaded texture and any bytes the disk did not take.
        // Its flags stay too, so downloadType matters only for a new entry.
        if (_downloads.TryGetValue(filename, out var known)) return known;
        var request = new DownloadRequest
        {
            _filename = filename,
            _path = _disk.GetFullPath(filename),
            _flags = downloadType,
            _isLocal = isLocal,
            _complete = true,
        };
        _downloads[filename] = request;
        return request;
    }

    // Reads a picture that is not in memory; bundles are only checked when they are opened.
    private bool IsUsable(DownloadRequest cached)
    {
        if (!cached.IsPicture || cached._texture != null) return true;
        // Bytes that could not be written to disk are preferred, since the disk has no copy of
        // them.
        var png = cached._isLocal ? LocalFile(cached._filename) : cached._unsaved ?? _disk.Get(cached._filename);
        return cached.ReadTexture(png);
    }

    private static byte[]? LocalFile(string filename) => Assets.TryLoad<byte[]>("download/" + filename);

    private static bool Accepts(DownloadRequest request, DownloadRequestSource source,
        DownloadRequestCallbackGroup callbacks)
    {
        callbacks._startedDownloadCb(request);
        callbacks._statusCb(100);
        return AskSuccess(request, source, callbacks);
    }
}
