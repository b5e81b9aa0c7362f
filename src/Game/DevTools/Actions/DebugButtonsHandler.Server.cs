using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    [Bindable]
    public void SetServerProd() => SetServer(RemoteSaves.ServerType.Prod);

    [Bindable]
    public void SetServerDev() => SetServer(RemoteSaves.ServerType.Dev);

    [Bindable]
    public void SetServerStage() => SetServer(RemoteSaves.ServerType.Stage);

    /// <summary>Each press takes the other of the two local servers.</summary>
    [Bindable]
    public void SetServerLocal()
    {
        RemoteSaves._localServerCounter++;
        SetServer(RemoteSaves.ServerType.Local);
    }

    /// <summary>The next check of the version requires an update.</summary>
    [Bindable]
    public void ForceUpdate()
    {
        RemoteSaves._forceUpdate = true;
        RemoteSaves.instance?.CheckConnection();
    }

    /// <summary>Goes on as a new player.</summary>
    [Bindable]
    public void ResetData() => HideThen(() => Brain.instance.StartRoutine(Administration.PartFromPlayer(BecomeNew)));

    [Bindable]
    public void ForceCloudSync() => HideThen(() => Brain.instance.StartRoutine(ForceCloudSyncCor()));

    /// <summary>Has the server offer its record, as it does to a game with older files.</summary>
    public static IEnumerator ForceCloudSyncCor()
    {
        yield return Administration.Ask("forceCloudSync", Record.guid);
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    private static void BecomeNew() => UiManager.instance.ResetData(fromOptionsScreen: true, doneCb: null);

    private void SetServer(RemoteSaves.ServerType type)
    {
        RemoteSaves._server = type;
        DataPersister.instance._log!.serverTypeOverride = (int)type;
        ShowServer();
        PromoManager.ResetCheckTime();
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: true);
        Logger.Log($"Game server: {type}, {RemoteSaves.SAVE_HOST}");
    }

    private void ShowServer() => _buttons?._server?.text = RemoteSaves.SAVE_HOST;
}
