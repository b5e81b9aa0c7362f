using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    /// <summary>Claims the player's account for this device and releases the lock.</summary>
    public Routine RegisterGuid(Action? cb) => StartRoutine(AskUntilAnswered(
        isReady: () => IsReady,
        ask: output =>
        {
            Logger.Log("RegisterGuidCor");
            return new WebPost().Post(output, REGISTER_GUID_URL, new PostData().HashMessageAndGetForm(), bytes: null,
                timeout: 10, emergencyTimeout: 60);
        },
        read: text =>
        {
            if (text != "0")
                return $"non-zero result ({text})";
            OnRegistered();
            cb.Raise();
            return null;
        },
        failed: (failure, triesBefore) =>
        {
            Logger.Log($"RegisterGuid error from {REGISTER_GUID_URL} : {failure}");
            // the player has pressed a button and sees nothing else until it answers
            return triesBefore == 0 ? Pause(0, 0) : Pause(5, 10);
        }));

    /// <summary>Asks the server for its universal time, which is the same for every player.</summary>
    public void GetServerTime(Action<DateTime>? cb)
    {
        var data = new PostData();
        StartRoutine(AskUntilAnswered(
            isReady: () => true,
            ask: output =>
            {
                Logger.LogDetail("GetServerTimeCor");
                data = new PostData(generateRandomId: true);
                return PostOnce(output, TUNING_TIME_URL, data.HashMessageAndGetForm());
            },
            read: text =>
            {
                var failure = ReadServerTime(text, data, out var time);
                if (failure != null)
                    return failure;
                Logger.Log("GetServerTimeCor - success! " + time!.dt);
                cb.Raise(time.dt);
                return null;
            },
            failed: (failure, triesBefore) =>
            {
                CheckConnection();
                Logger.Log($"GetServerTime error from {TUNING_TIME_URL}: {failure}");
                return Pause(5 * (triesBefore + 1), 10 * (triesBefore + 1));
            },
            isAnybodys: true));
    }

    private void OnRegistered()
    {
        Logger.Log("ShowDeviceGuidConflictScreen: RegisterGuidCor complete. no longer _apiLocked!");
        _apiLocked = false;
        // what the player has met on the other device, this one learns with the next save that is accepted
        PromoManager.ResetCheckTime();
        _getTournaments = true;
        _nextGiftCheckTime = 0;
        // ordinary saves rest until the server has accepted the first one, which the conflict had refused
        if (_firstSave)
            DataPersister.instance.SaveToServer(forceUploadSave: true, writeToDisk: false, forceGetTuningData: true);
        else
            DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: true);
    }

    private static string? ReadServerTime(string text, PostData data, out ServerTime? time)
    {
        time = null;
        if (text.Length == 0)
            return "empty response";
        if (!Json.TryRead(text, out time) || time == null)
            return "json parse failed: " + text;
        return time.ValidateMessage(data.rid) && time.d == data.deviceId ? null : "validate message failed: " + time;
    }
}
