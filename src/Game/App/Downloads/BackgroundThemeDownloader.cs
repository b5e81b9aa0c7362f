namespace Quillmarsh.Game;

/// <summary>Uses idle time to fetch the machines that a new player has unlocked, so that entering them needs no wait.</summary>
public static class BackgroundThemeDownloader
{
    private const int ENOUGH_MACHINES = 4;

    private static bool _started;
    private static DownloadRequest? _last;
    private static HashSet<string> _failed = [];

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

        // what failed would fail again at once, and again
        if (_last is { _error: not null } failed) _failed.Add(failed._theme);
        foreach (var id in unlocked)
            if (!_failed.Contains(id) && UiManager.instance?.GetThemeConfig(id) is { _dlSlot: true } && !downloads.IsThemeDownloaded(id))
            {
                _last = downloads.DownloadThemeInBackground(id);
                return;
            }
        End();
    }

    private static void End()
    {
        DownloadManager.instance._onEmptyQueue -= OnEmptyQueue;
        if (PromoManager.instance is { } promos) promos._onCheckedForActivePromos -= OnEmptyQueue;
    }
}
