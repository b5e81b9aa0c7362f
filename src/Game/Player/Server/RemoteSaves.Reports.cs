/*
 * Sends the server what it should know beside the saves: the player's profile, errors, log dumps
 * and a sign of activity. The profile is asked for again until the server answers "0", while a log
 * dump is posted once and its outcome only logged. Errors pass their dumps through UploadLogDump,
 * so they share its limit with the other dumps.
 */
using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const int OOS_LOGS_LIMIT = 8;

    /// <summary>The pause, in seconds, after which log dumps are sent again.</summary>
    private const double UPLOAD_TIME_LIMIT = 300;
    private const int HOURS_BETWEEN_DAU_REPORTS = 8;

    /// <summary>
    /// Counts the OOS dumps since the last pause that they caused; a GenericError leaves it alone.
    /// </summary>
    public int _oosLogIndex;
    public double _nextLogUploadTime;
    public Routine? _uploadUserTrackingData;

    /// <summary>Sends the player's profile, in place of an upload that may still be running.</summary>
    public void UploadUserTrackingData()
    {
        StopRoutine(_uploadUserTrackingData);
        _uploadUserTrackingData = StartRoutine(UploadUserTrackingDataCor());
    }

    /// <summary>Reports something that went wrong for the player.</summary>
    public void UploadUserError(string error_category, string error, bool alsoSendLogDump)
    {
        Logger.LogError($"{error_category}: {error}");
        TrackingEventManager.UploadUserEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.error,
            sub3 = error_category,
            sub6 = error_category,
            txt_val = error,
            cnt = 1,
        });
        // Sent as GenericError, this starts the pause: a second error within 300 seconds is still
        // tracked, but its dump is dropped.
        if (alsoSendLogDump)
            UploadLogDump(ConsoleLog.GetLogDump(), LogDumpType.GenericError);
    }

    /// <summary>Sends a log dump, unless too many went out a short while ago.</summary>
    public void UploadLogDump(string msg, LogDumpType logType)
    {
        // Holds back dumps of each type, and those refused here are dropped, not kept for later.
        if (Time.Now < _nextLogUploadTime)
        {
            Logger.Log("UploadLogDump: not sending log. need to wait. "
                + $"nextTime({_nextLogUploadTime}) currentTime({Time.Now})");
            return;
        }
        if (logType == LogDumpType.None)
            return;
        if (logType == LogDumpType.OOS)
            _oosLogIndex++;
        // One GenericError is enough to start the pause, while OOS dumps 1 to 7 leave the way open
        // and the eighth closes it. That last dump itself still goes out.
        var isLastBeforePause = logType == LogDumpType.GenericError || _oosLogIndex == OOS_LOGS_LIMIT;
        if (isLastBeforePause)
        {
            if (logType == LogDumpType.OOS)
                _oosLogIndex = 0;
            // Set before the upload starts, so a dump that fails to arrive uses up the allowance
            // as well.
            _nextLogUploadTime = Time.Now + UPLOAD_TIME_LIMIT;
        }
        StartRoutine(UploadLogDumpCor(msg, logType));
    }

    /// <summary>Counts the player as active, once every eight hours.</summary>
    public void ReportDau()
    {
        if (PersistedDataLog.GetLog() is not { } log)
            return;
        // With 18:00 stored, a call at 12:00 gets 20:00 here and returns, since 18:00 is still
        // ahead and within reach. Had 23:00 been stored, it would report at once.
        var next = WallClock.UtcNow.AddHours(HOURS_BETWEEN_DAU_REPORTS);
        // One that lies further off was planned while the clock was ahead.
        if (WallClock.UtcNow < log.nextDauDate && log.nextDauDate <= next)
            return;
        // Moved on before the routine starts, as that may wait long for a guid and further calls
        // must not start a second report.
        log.nextDauDate = next;
        StartRoutine(ReportDauCor());
    }

    private static IEnumerator UploadUserTrackingDataCor()
    {
        // Also added to the pause between tries, which makes it Pause(50, 80).
        const double SECONDS_BEFORE = 20;
        static bool CanUpload() => IsReady && TuningDataManager.HasTuning;
        while (!CanUpload())
            yield return null;
        yield return Wait.Seconds(SECONDS_BEFORE);
        yield return AskUntilAnswered(
            isReady: CanUpload,
            ask: output =>
            {
                // Done inside the request, so that a repeated try sends the profile as it is by
                // then.
                UserTrackingData.instance.UpdateData();
                var data = new PostData { json = Json.Write(UserTrackingData.instance) };
                return PostOnce(output, USER_TRACKING_DATA_URL + "/user", data.HashMessageAndGetForm());
            },
            read: text =>
            {
                if (text != "0")
                    return "non-zero response: " + text;
                Logger.LogDetail("uData uploaded successfully");
                return null;
            },
            failed: (failure, _) =>
            {
                Logger.Log($"uData upload failed. ({failure}). retrying soon.");
                return Pause(30 + SECONDS_BEFORE, 60 + SECONDS_BEFORE);
            });
    }

    private static IEnumerator UploadLogDumpCor(string msg, LogDumpType logType)
    {
        var data = new PostData { log = msg, gameVersion = AppVersion.fullVersion, isError = logType.ToString() };
        // Dumps don't wait for a guid, so trouble before the player has one can be reported too;
        // the device id then tells them apart.
        if (!DataPersister.HasGuid)
            data.guid = "no-guid-yet-" + Device.Current.Id;
        if (DataPersister.Existing?._data?.fbUserId is { } snId)
            data.snId = snId;
        using var post = WebRequest.Post(LOG_DUMP_URL, data.CreateUploadBytes());
        yield return post;
        Logger.Log(post.Error != null ? "log upload failed: " + post.Error : "log upload successful: " + post.Text);
    }

    private static IEnumerator ReportDauCor()
    {
        // Unlike a log dump, this event is held until there is a guid, looking again each frame.
        while (!DataPersister.HasGuid)
            yield return null;
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.play)
        {
            sub6 = nameof(TrackingEventSub6.DAU),
            cnt = 1,
            mmpName = "DAU",
        }, sendToOurTrackingSystem: true);
    }
}
