using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    /// <summary>Takes over a save that the server holds; when it is spoiled the player keeps the present one.</summary>
    public bool ReplaceDataWithDownloadedSave(string? json, string? newGuid, int expectedRandomId, Action? cb)
    {
        if (string.IsNullOrEmpty(_json))
            WriteData(false, true, false);
        var working = _json;
        if (string.IsNullOrEmpty(working))
            Logger.LogError("ReplaceDataWithDownloadedSave _json IS STILL NULL!");

        if (StoredRecord.FromServer(json, out var error)?.Read(expectedRandomId, out error) is { } downloaded)
        {
            Logger.Log("loaded ##remote## save successfully");
            Replace(downloaded);
        }
        else
            Revert(working, newGuid, error);

        OnDataLoaded();
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.cloud_sync,
            sub6 = nameof(TrackingEventSub6.success),
            val = 1,
            cnt = 1,
            txt_val = UiManager.instance.OrNull()?.GetCloudSyncSaveInfoString("loaded save"),
        }, true);
        cb?.Invoke();
        SaveToServer(forceUploadSave: true, writeToDisk: false, forceGetTuningData: true);
        return true;
    }

    private void Revert(string? working, string? newGuid, string? error)
    {
        Logger.Log("error loading downloaded save:");
        Logger.LogError(error);
        RemoteSaves.instance?.UploadUserError("LoadSave", error ?? "", false);
        if (Json.TryRead<PersistedData>(working, out var data) && data != null)
        {
            Logger.Log("reverted to 'working' json");
            _data = data;
            _data.guid = newGuid ?? "";
            return;
        }
        Logger.LogError("error loading 'working' json too. creating new data. error: " + error);
        SetupNewData();
        _data!.numSessions--;
    }
}
