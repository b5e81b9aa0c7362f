using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    private const double SECONDS_BETWEEN_MEMORY_REPORTS = 30;

    /// <summary><see cref="ResetMemoryWarning"/> is running.</summary>
    private bool _memoryReset;

    private bool _isShortOfMemory;
    private double _nextMemoryLook;
    private double _nextMemoryWarning;

    /// <summary>When the count of warnings starts again from 0, unless another one comes.</summary>
    private double _resetMemoryWarningTime;

    /// <summary>Writes the computer's memory, and how often it ran short, to the log.</summary>
    public void CollectMemoryStats() => Logger.Log("Memory startup stats: " + GetMemoryDebugMessage());

    public string GetMemoryDebugMessage()
    {
        var warnings = DataPersister.Existing?._log?.memoryWarnings ?? 0;
        return $"warnings={warnings:N0}, secondsSinceGameStart={Time.Real:N0}, "
            + $"systemMemorySize={Device.Current.MemoryMegabytes:N0}";
    }

    /// <summary>The system runs short of memory: frees what it can and, now and then, reports it.</summary>
    public void ReceivedMemoryWarning()
    {
        if (!FullyLoaded || DataPersister.instance._log is not { } log) return;
        log.memoryWarnings++;
        _resetMemoryWarningTime = Time.Now + SECONDS_BETWEEN_MEMORY_REPORTS;
        if (!_memoryReset) StartRoutine(ResetMemoryWarning(log));
        UiManager.instance?.UnloadAssets(delay: 0, ignoreTimer: false);
        if (Time.Now < _nextMemoryWarning)
        {
            Logger.Log("ReceivedMemoryWarning: need to wait");
            return;
        }

        _nextMemoryWarning = Time.Now + SECONDS_BETWEEN_MEMORY_REPORTS;
        Logger.LogError("ReceivedMemoryWarning !!!!!!!!!!!!!!!: " + GetMemoryDebugMessage());
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.memory_warning,
            txt_val = GetMemoryDebugMessage(),
            cnt = log.memoryWarnings,
        }, sendToOurTrackingSystem: true);
        ConsoleLog.instance?.Clear();
    }

    // A desktop sends no notice, so it is asked now and then.
    private void WatchMemory()
    {
        if (Time.Real < _nextMemoryLook) return;
        _nextMemoryLook = Time.Real + SECONDS_BETWEEN_MEMORY_REPORTS;
        var wasShort = _isShortOfMemory;
        _isShortOfMemory = _fullyLoaded && Device.Current.IsShortOfMemory;
        if (_isShortOfMemory && !wasShort) ReceivedMemoryWarning();
    }

    private IEnumerator ResetMemoryWarning(PersistedDataLog log)
    {
        _memoryReset = true;
        while (Time.Now < _resetMemoryWarningTime) yield return null;
        Logger.Log("ResetMemoryWarning: reset.");
        log.memoryWarnings = 0;
        _memoryReset = false;
    }
}
