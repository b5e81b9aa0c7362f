/*
 * Samples the average frame rate and uploads it as a debug event, with WaitForSample and OnUpdate
 * taking turns through _recording: the routine waits and opens a sample, the update counts its
 * frames, reports, closes it and starts the routine again.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class BrainForPausing
{
    private const double _fpsRecordingDuration = 60;

    private bool _recording;
    private int _frames;
    private double _fpsStartTime;

    protected override void OnUpdate()
    {
        if (!_recording) return;
        _frames++;
        var seconds = Time.Unscaled - _fpsStartTime;
        if (seconds < _fpsRecordingDuration) return;
        // The last frame overshoots the minute, so the measured time is the divisor: 3606 frames
        // in 60.1 seconds give 60.
        ReportFrameRate(_frames / seconds);
        _recording = false;
        StartRoutine(WaitForSample(leastMinutes: 1, mostMinutes: 2));
    }

    private IEnumerator WaitForSample(double leastMinutes, double mostMinutes)
    {
        while (!Brain.FullyLoaded) yield return null;
        // With 1 and 2 minutes, a draw of 0.5 waits 90 seconds.
        yield return Wait.Seconds(60 * (leastMinutes + (mostMinutes - leastMinutes) * Dice.Shared.NextDouble()));
        _recording = true;
        _frames = 0;
        _fpsStartTime = Time.Unscaled;
    }

    private static void ReportFrameRate(double framesPerSecond)
    {
        var state = UiManager.instance?._state ?? UiState.Lobby;
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.frame_rate,
            sub3 = state.ToString(),
            sub4 = state == UiState.SlotMachine ? SlotMachine.instance?._themeId ?? "" : "",
            cnt = 1,
            val = framesPerSecond,
        }, sendToOurTrackingSystem: true);
    }
}
