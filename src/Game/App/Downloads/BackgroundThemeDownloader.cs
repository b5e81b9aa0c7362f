using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Uses idle time to fetch the machines that a new player has unlocked, before he enters them.</summary>
public static class BackgroundThemeDownloader
{
    private const int ENOUGH_MACHINES = 4;
    private const double PAUSE_AFTER_FAILURE = 60;

    private static bool _started;
    private static DownloadRequest? _last;
    private static HashSet<string> _failed = [];
    private static double _nextTryOfFailed;

    public static void Start()
    {
        if (_started) return;
        _started = true;
        DownloadManager.instance._onEmptyQueue += OnEmptyQueue;
        if (PromoManager.instance is { } promos) promos._onCheckedForActivePromos += OnEmptyQueue;
        OnEmptyQueue();
    }

    /// <summary>Fetches the next machine when nothing else is under way, or ends the work for this run.</summary>
    public static void OnEmptyQueue()
    {
        var downloads = DownloadManager.instance;
        var unlocked = DataPersister.instance._data?.unlockedMachines ?? [];
        if (unlocked.Count >= ENOUGH_MACHINES)
        {
            End();
            return;
        }
        if (downloads._currentDownload != null || downloads._queue.Count > 0) return;
        if (PromoManager.instance is not { _checkedPromos: true } || !PromoManager._allPromosDownloaded) return;

        // What failed would fail again at once, and again.
        if (_last is { _isGivenUp: true })
        {
            _failed.Add(_last._theme);
            _last = null;
            _nextTryOfFailed = Time.Now + PAUSE_AFTER_FAILURE;
        }
        if (Time.Now >= _nextTryOfFailed) _failed.Clear();
        var missing = unlocked.Where(IsMissing).ToList();
        if (missing.Count == 0) End();
        else if (missing.Find(id => !_failed.Contains(id)) is { } next)
            _last = downloads.DownloadThemeInBackground(next);
    }

    private static bool IsMissing(string themeId)
    {
        var comesAsDownload = UiManager.instance?.GetThemeConfig(themeId)?._dlSlot == true;
        return comesAsDownload && !DownloadManager.instance.IsThemeDownloaded(themeId);
    }

    private static void End()
    {
        DownloadManager.instance._onEmptyQueue -= OnEmptyQueue;
        if (PromoManager.instance is { } promos) promos._onCheckedForActivePromos -= OnEmptyQueue;
    }
}
