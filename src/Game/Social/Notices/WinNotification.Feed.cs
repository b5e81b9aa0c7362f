using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// Other players' wins wait in the device's log and are shown more and more rarely.
public partial class WinNotification
{
    private const double SECONDS_BETWEEN_SYNC = 30;

    // Seconds from the start to each of the first banners; after those the last gap lies between any two.
    private static readonly (int From, int To)[] GAPS = [(10, 20), (60, 120), (120, 300), (300, 600), (600, 1200)];

    private double _startTime;
    private double _nextShowTime;
    private double _nextSyncTime;
    private DateTime _pauseTime;
    private int _showTier;

    private static List<WinNotif>? _notifs => DataPersister.Existing?._log?.winNotifs;

    /// <summary>Asks the server for wins when none is left to show.</summary>
    public void CheckForUpdate(bool force)
    {
        var isDue = _notifs?.Count == 0 && Time.Now >= _nextSyncTime;
        if (!force && !isDue)
            return;
        _nextSyncTime = Time.Now + SECONDS_BETWEEN_SYNC;
        RemoteSaves.instance?.GetWinNotifications(GotNotifs);
    }

    /// <summary>Keeps the wins that can be shown here, the largest first.</summary>
    public static void GotNotifs(WinNotif[] notifs)
    {
        if (notifs.Length == 0 || DataPersister.Existing?._log is not { } log)
            return;
        foreach (var notif in notifs.Where(IsValid))
        {
            log.winNotifs.Add(notif);
            if (notif.timestamp > log.newestWinNotifTimestamp)
                log.newestWinNotifTimestamp = notif.timestamp;
        }
        log.winNotifs = [.. log.winNotifs.OrderByDescending(notif => notif.win)];
    }

    protected override void OnStart()
    {
        _startTime = Time.Now;
        StartTimer();
        CheckForUpdate(force: false);
    }

    protected override void OnLateUpdate()
    {
        if (Time.Now >= _nextShowTime && CanShowNotif())
            ShowNextNotification();
    }

    protected override void OnPause(bool paused)
    {
        _startTime = Time.Now;
        if (paused)
            _pauseTime = WallClock.UtcNow;
        else
            // Each hour away brings the next banners one step sooner again.
            _showTier = Math.Max(0, _showTier - (int)(WallClock.UtcNow - _pauseTime).TotalHours);
    }

    private static bool IsValid(WinNotif? notif)
    {
        if (notif == null || notif.win == 0 || notif.type == NotifType.None
            || notif.fbId.IsEmpty() || notif.machine.IsEmpty() || !HelperMethods.IsSet(notif.timestamp))
            return false;
        return UiManager.GetThemeLobbyConfig(notif.machine) != null
            && notif.fbId != DataPersister.instance._FacebookUserId;
    }

    private bool CanShowNotif() => !_isShowing && Brain._fullyLoaded && Notices.MayCome
        && UILobby.instance?._startPlayingAfterJump == false
        && PromoManager._allPromosDownloaded
        && DailyGiftController.instance?._checkedDailyBonus == true
        && PromoManager.instance?.PromosAvailableToShow == false;

    private void ShowNextNotification()
    {
        var feed = _notifs;
        if (feed?.Count > 0)
        {
            var next = feed[0];
            feed.RemoveAt(0);
            Show(next, isOwn: false);
        }
        CheckForUpdate(force: false);
    }

    private void CountShown()
    {
        _showTier++;
        StartTimer();
    }

    private void StartTimer() => _nextShowTime = GetNextShowTime();

    private double GetNextShowTime()
    {
        var (from, to) = GAPS[Math.Min(_showTier, GAPS.Length - 1)];
        var start = _showTier < GAPS.Length ? _startTime : Time.Now;
        return start + Dice.Shared.Next(from, to);
    }
}
