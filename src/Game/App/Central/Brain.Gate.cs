using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    private const double SECONDS_TO_WONDER = 10;

    // tested in this order; one that never holds means an endless loading screen, so the log names it
    private static readonly (string Name, Func<bool> Holds)[] GATE =
    [
        ("the central object", () => instance.Exists()),
        ("the lobby", () => UILobby.instance is { _loaded: true }),
        ("the lobby's first tiles", () => UILobby.instance!.CheckForInitialTilesLoaded()),
        ("the UI frame", () => UiManager.instance is { _loaded: true }),
        ("the top bar", () => LobbyTopBar.instance.Exists()),
        ("the loader", () => GameLoadingManager._loaded),
        ("the log collector", () => ConsoleLog.instance.Exists()),
        ("the player's record", () => DataPersister.Existing is { _loadedData: true, _data: not null }),
        ("the timed bonus", () => Bonus.instance.Exists()),
        ("the sound player", () => AudioPlayer.instance.Exists()),
        ("the store client", () => IAPManager.instance.Exists()),
        ("the coin spew", () => SpewManager.instance.Exists()),
        ("the gift manager", () => FreeGiftManager.instance.Exists()),
        ("the total-credits view", () => CreditBalance.instanceTotalCredits.Exists()),
        ("the experience model", () => instance._xp != null),
        ("the first frame", () => _loaded),
    ];

    public static bool _fullyLoaded;
    public static double _fullyLoadedTime;

    /// <summary>When the loading screen appeared.</summary>
    public static double _gameStartLoadingTime;

    public static double TimeSinceFullyLoaded => Time.Now - _fullyLoadedTime;

    /// <summary>Whether all that the game needs is there; the reading that first says so starts the rest.</summary>
    public static bool FullyLoaded
    {
        get
        {
            if (_fullyLoaded) return true;
            if (StillMissing() != null) return false;
            _fullyLoaded = true;
            _fullyLoadedTime = Time.Now;
            // each runs even when the one before it has failed, since none gets a second chance
            foreach (var step in instance.StepsWhenLoaded()) step.Raise();
            return true;
        }
    }

    /// <summary>Logs what keeps the gate shut once that takes long, also when the loader has broken off.</summary>
    public static IEnumerator WatchGate()
    {
        var wondersAt = Time.Real + SECONDS_TO_WONDER;
        string? named = null;
        while (!_fullyLoaded)
        {
            if (Time.Real >= wondersAt && StillMissing() is { } missing && missing != named)
            {
                Logger.LogWarning("still loading, waiting for " + missing);
                named = missing;
            }
            yield return null;
        }
    }

    /// <summary>Waits for the gate, then sets the edition's own objects into the scene.</summary>
    public IEnumerator CheckFullyLoaded()
    {
        while (!FullyLoaded) yield return null;
        foreach (var template in _gameSettings._customTemplates) template.Spawn();
        Logger.Log($"FULLY LOADED: time({Time.Now:N2}) realTime({Time.Real:N2}) frame({Time.Frame:N0})");
    }

    private static string? StillMissing()
    {
        foreach (var (name, holds) in GATE)
            if (!holds())
                return name;
        return null;
    }

    private Action[] StepsWhenLoaded() =>
    [
        () => TuningDataManager.instance?.AddOnGotTuningDataCallback(GotTuningData),
        () => BrainForPausing.instance?.AfterLoaded(),
        () => IAPManager.instance!.AfterLoaded(),
        BackgroundThemeDownloader.Start,
        ReportStartUp,
        FlexibleUICamera.ForceUpdateAll,
        () => DataPersister.instance.SaveData(),
    ];

    private static void ReportStartUp() => TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
    {
        sub1 = TrackingEventSub1.startup_time,
        val = _gameStartLoadingTime,
        val2 = _fullyLoadedTime,
        AdjustDeviceId = AdjustExtension.AdvertisingId,
        AndroidId = AdjustExtension.AndroidId,
        cnt = 1,
    }, sendToOurTrackingSystem: true);
}
