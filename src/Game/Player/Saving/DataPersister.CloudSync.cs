using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    /// <summary>
    /// Takes over a save that the server holds; when it is spoiled the player keeps the present one. The callback runs
    /// in both cases.
    /// </summary>
    public void ReplaceDataWithDownloadedSave(string? json, string? newGuid, int expectedRandomId, Action? cb)
    {
        var downloaded = StoredRecord.FromServer(json, out var error)?.Read(expectedRandomId, out error);
        if (downloaded != null)
        {
            Logger.Log("loaded ##remote## save successfully");
            Replace(downloaded);
            OnDataLoaded();
        }
        else
            KeepPresentRecord(newGuid, error);

        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.cloud_sync,
            sub6 = downloaded != null ? nameof(TrackingEventSub6.success) : nameof(TrackingEventSub6.fail),
            val = 1,
            cnt = 1,
            txt_val = UiManager.instance.OrNull()?.GetCloudSyncSaveInfoString("loaded save"),
        }, sendToOurTrackingSystem: true);
        cb?.Invoke();
        SaveToServer(forceUploadSave: true, writeToDisk: false, forceGetTuningData: true);
    }

    /// <summary>
    /// True when a record of the server cannot be read. Ours will replace it there, so a copy is kept for whoever can
    /// mend it.
    /// </summary>
    public bool SetAsideIfSpoiled(string offered)
    {
        var record = StoredRecord.FromServer(offered, out var error)?.Read(expectedRandomId: 0, out error);
        if (record != null)
            return false;
        RemoteSaves.instance?.UploadUserError("LoadSave", error ?? "", alsoSendLogDump: false);
        TryWriting(() => SaveFiles.WriteToDisk(_files.GetSpoiledFilename(), offered, checksum: null));
        return true;
    }

    // The record in memory, not the one last written: saving has rested since the server's was announced.
    private void KeepPresentRecord(string? newGuid, string? error)
    {
        Logger.LogError("error loading downloaded save: " + error);
        RemoteSaves.instance?.UploadUserError("LoadSave", error ?? "", alsoSendLogDump: false);
        GoOnAs(newGuid);
    }
}
