using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Saves and counts time when the game goes to the background, comes back or ends.</summary>
public partial class BrainForPausing : Component
{
    private const double MINUTES_TO_A_NEW_SESSION = 30;
    private const double MINUTES_TO_A_GIFT_CHECK = 10;

    public static BrainForPausing? instance;

    /// <summary>Set when the run ends; nobody need tidy up any more.</summary>
    public static bool _appIsQuitting;

    private bool _loaded;
    private bool _paused;
    private DateTime _backgroundedTime;
    private DateTime _sessionStartTime;
    private double _sessionTime;
    private event Action? _backFromPauseEvent;

    /// <summary>Has a callback run at every return from the background.</summary>
    public void AddBackFromPauseCallback(Action callback)
    {
        _backFromPauseEvent -= callback;
        _backFromPauseEvent += callback;
    }

    public void RemoveBackFromPauseCallback(Action callback) => _backFromPauseEvent -= callback;

    protected override void OnCreated()
    {
        instance = this;
        DeviceNotifs.Init();
    }

    protected override void OnLateUpdate() => Device.Current.Notifications.Deliver();

    protected override void OnStart()
    {
        _sessionStartTime = WallClock.UtcNow;
        // Of the frame rate, to be reported.
        StartRoutine(WaitForSample(leastMinutes: 0.75, mostMinutes: 1));
    }

    /// <summary>Called when all that the game needs is there: from the end of this frame on, pauses count.</summary>
    public void AfterLoaded()
    {
        StartRoutine(LoadedAfterFrame());
        TuningDataManager.instance?.AddOnGotTuningDataCallback(GotTuningData);
    }

    protected override void OnPause(bool paused)
    {
        Logger.Log($"BrainForPausing: paused {paused}");
        if (!_loaded || !Brain._fullyLoaded || paused == _paused) return;
        _paused = paused;
        // the server is asked for the time again after each pause
        ServerTimeManager.instance?._hasServerTime = false;
        if (paused) GoToBackground();
        else ComeBack((WallClock.UtcNow - _backgroundedTime).TotalMinutes);
    }

    protected override void OnQuit()
    {
        _appIsQuitting = true;
        Logger.Log("BrainForPausing: quitting");
        if (!_loaded) return;
        SlotMachine.instance?.SaveData();
        // time in the background is no time played
        if (!_paused) CountSessionTime();
        ReportSession();
        SayFarewell();
    }

    private void GoToBackground()
    {
        CountSessionTime();
        // the count has just set this to the present
        _backgroundedTime = _sessionStartTime;
        SlotMachine.instance?.GoToBackground();
        SayFarewell();
    }

    private void ComeBack(double minutes)
    {
        IAPManager.instance?.OnResumePause();
        DeviceNotifs.OnResumeFromPause();
        SocialNetworkFacebook.OnResumeFromPause();
        if (minutes >= MINUTES_TO_A_NEW_SESSION)
        {
            if (DataPersister.instance._data is { } record) PersistedDataChangeInfoSetAppVersion.Commit(record);
            ReportSession();
            _sessionTime = 0;
            if (PromoManager.instance.Exists()) PromoManager.RefreshPromos();
        }
        if (minutes >= MINUTES_TO_A_GIFT_CHECK) RemoteSaves.instance?._nextGiftCheckTime = 0;
        _sessionStartTime = WallClock.UtcNow;
        RemoteSaves.instance?.CheckConnection();
        StopRoutine(nameof(ResumeMusic));
        StartRoutine(ResumeMusic());
        _backFromPauseEvent.Raise();
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    private void CountSessionTime()
    {
        var now = WallClock.UtcNow;
        _sessionTime += (now - _sessionStartTime).TotalMinutes;
        _sessionStartTime = now;
    }

    private void ReportSession() => TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.session)
    {
        sub1 = TrackingEventSub1.session_complete,
        cnt = 1,
        val = _sessionTime,
    }, sendToOurTrackingSystem: true);

    private static IEnumerator ResumeMusic()
    {
        yield return Wait.Frames(3);
        yield return Wait.Seconds(1);
        MusicController.instance?.ResumeMusic();
    }

    private IEnumerator LoadedAfterFrame()
    {
        yield return Wait.EndOfFrame;
        _loaded = true;
    }
}
