using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    /// <summary>Claims the player's account for this device and releases the lock.</summary>
    public void RegisterGuid(Action? cb) => StartRoutine(RegisterGuidCor(cb));

    /// <summary>Asks the server for its universal time.</summary>
    public void GetServerTime(Action<DateTime>? cb) => StartRoutine(GetServerTimeCor(cb));

    private IEnumerator RegisterGuidCor(Action? cb)
    {
        for (var tries = 0; ; tries++)
        {
            while (!IsReady)
                yield return null;
            Logger.Log("RegisterGuidCor");
            var data = new PostData();
            var output = new WebPostResult();
            yield return new WebPost().Post(output, REGISTER_GUID_URL, data.HashMessageAndGetForm(), null, 10, 60);
            var result = output.www?.Text;
            if (result == "0")
                break;
            var failure = output.error ?? $"non-zero result ({result})";
            Logger.Log($"RegisterGuid error from {REGISTER_GUID_URL} : {failure}");
            yield return Pause(5 * tries, 10 * tries);
        }
        Logger.Log("ShowDeviceGuidConflictScreen: RegisterGuidCor complete. no longer _apiLocked!");
        _apiLocked = false;
        PromoManager.ResetCheckTime();
        // ordinary saves rest until the server has accepted the first one, which the conflict had refused
        if (_firstSave)
            DataPersister.instance.SaveToServer(forceUploadSave: true, writeToDisk: false, forceGetTuningData: true);
        else
            DataPersister.instance.SaveData(true, true);
        cb?.Invoke();
    }

    private IEnumerator GetServerTimeCor(Action<DateTime>? cb)
    {
        for (var tries = 1; ; tries++)
        {
            var data = new PostData(true);
            Logger.LogDetail("GetServerTimeCor");
            using var post = Post(TUNING_TIME_URL, data);
            yield return post;
            var failure = ReadServerTime(post, data, out var time);
            if (failure == null)
            {
                Logger.Log("GetServerTimeCor - success! " + time!.dt);
                cb?.Invoke(time.dt);
                yield break;
            }
            CheckConnection();
            Logger.Log($"GetServerTime error from {TUNING_TIME_URL}: {failure}");
            yield return Pause(5 * tries, 10 * tries);
        }
    }

    private static string? ReadServerTime(WebRequest post, PostData data, out ServerTime? time)
    {
        time = null;
        if (Failure(post, "empty response") is { } failure)
            return failure;
        if (!Json.TryRead(post.Text, out time) || time == null)
            return "json parse failed: " + post.Text;
        return time.ValidateMessage(data.rid) && time.d == data.deviceId ? null : "validate message failed: " + time;
    }
}
