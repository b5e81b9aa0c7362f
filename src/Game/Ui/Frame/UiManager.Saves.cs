using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// The server knows another record of this player: it takes the place of ours, or the player chooses.
public partial class UiManager
{
    private const int CHECKSUM_LENGTH = 12;

    /// <summary>1 while the player logs in to fetch an old record, 2 when that has worked.</summary>
    public static int _facebookConnectedCloudSync;

    /// <summary>The record about to be offered is a later one of the same game; either may be the wanted one.</summary>
    public bool _ownSaveIsOlder;

    /// <summary>Takes a record that the server reported, as soon as the lobby is free.</summary>
    public void GotExistingGuidSoShowDialogAndLoadExistingSave(string? guid, bool autoLoadSave,
        string? pdJson, int expectedRandomId)
    {
        Logger.Log($"GotExistingGuidSoShowDialogAndLoadExistingSave, autoLoadSave={autoLoadSave}");
        _getNewestSave = true;
        if (autoLoadSave)
        {
            TakeDownloadedSave(pdJson, guid, expectedRandomId);
            return;
        }
        if (_state == UiState.FullScreenWindow && SaveDialog.Exists())
        {
            Logger.Log("GotExistingGuidSoShowDialogAndLoadExistingSave but "
                + "Downloading save dialog already exists.  Returning!");
            return;
        }
        if (_state != UiState.Lobby || _inStateTransition)
        {
            StartRoutine(WaitForLobbyToReloadSaveCor(guid, pdJson, expectedRandomId));
            return;
        }
        if (_facebookConnectedCloudSync == 2 || _ownSaveIsOlder && _footprint.cloudSync.IsNotEmpty())
            OfferChoice(guid, pdJson, expectedRandomId);
        else
            Brain.instance.ShowDownloadingAndErrorDialog(
                DownloadingAndErrorDialog.DialogState.DownloadedSaveReadyToLoad,
                GetCloudSyncSaveInfoString("loading save"), () => ResetDataAndLoadSave(pdJson, guid, expectedRandomId),
                oneButtonText: null, genericError: null, customTitle: null,
                stillShowTopBar: false, closeFromBlack: false);
        _facebookConnectedCloudSync = 0;
        _ownSaveIsOlder = false;
    }

    /// <summary>Lets the player choose between two records; without a window for that, ours stays.</summary>
    public void ShowCloudSyncDialog(string bodyText1, string bodyText2, Action<CloudSyncDialog.CloudSyncData>? callback,
        string? newSaveJson, string? newSaveGuid, int newSaveRid, int newSaveVersion)
    {
        CloseSaveDialog();
        var dialog = CloudSyncDialog.instance.OrNull() ?? MakeNow(_footprint.cloudSync)?.Get<CloudSyncDialog>();
        if (dialog == null)
            KeepOwnSave(newSaveGuid, newSaveVersion);
        else
            dialog.SetData(bodyText1, bodyText2, callback, newSaveJson, newSaveGuid, newSaveRid, newSaveVersion);
    }

    /// <summary>Names a record in reports.</summary>
    public string GetCloudSyncSaveInfoString(string txt) =>
        $"{txt}:  daysPlayedInARow({DataPersister.Existing?._data?.daysPlayedInARow})";

    private IEnumerator WaitForLobbyToReloadSaveCor(string? guid, string? pdJson, int expectedRandomId)
    {
        Logger.Log("WaitForLobbyToReloadSaveCor start");
        while (_state != UiState.Lobby || _inStateTransition)
        {
            if (_state == UiState.FullScreenWindow && SaveDialog.Exists())
            {
                Logger.Log("WaitForLobbyToReloadSaveCor breaking out because "
                    + "we're looking at the downloading stuff dialog");
                break;
            }
            // Spins are refused until the record is settled, so those that are left could never be played here.
            if (_state == UiState.SlotMachine && !WaitingOnSlotMachine && !ExpManager._levelingUp)
                ReturnToLobby(immediately: false, onFirstLoad: false);
            yield return null;
        }
        Logger.Log("WaitForLobbyToReloadSaveCor reloading save now");
        SetUiButtonStatus(false);
        yield return Wait.Seconds(0.25);
        GotExistingGuidSoShowDialogAndLoadExistingSave(guid, autoLoadSave: false, pdJson, expectedRandomId);
    }

    private void OfferChoice(string? guid, string? pdJson, int expectedRandomId)
    {
        var json = pdJson?.Length > CHECKSUM_LENGTH ? pdJson[CHECKSUM_LENGTH..] : null;
        // The record itself holds the player's whole history and does not belong in a log that gets sent.
        if (!Json.TryRead<PersistedData>(json, out var theirs))
            Logger.LogError($"LoadNewData fail! A record of {pdJson?.Length ?? 0} letters cannot be read.");
        var ours = DataPersister.instance._data;
        if (theirs != null && ours != null)
            ShowCloudSyncDialog(Summary(ours), Summary(theirs), LoadSaveCallback, pdJson, guid,
                expectedRandomId, theirs.versionNumber);
        else
        {
            Logger.LogWarning("LoadNewData fail! deserialized object was null.");
            EndSaveConflict(guid);
        }
        CloseSaveDialog();
    }

    private void LoadSaveCallback(CloudSyncDialog.CloudSyncData data)
    {
        var takesServerSave = data.p1;
        if (takesServerSave)
            ResetDataAndLoadSave(data.newSaveJson, data.newSaveGuid, data.newSaveRid);
        else
            KeepOwnSave(data.newSaveGuid, data.newSaveVersion);
    }

    // The bars were switched off for a dialog that may never have come.
    private void EndSaveConflict(string? guid)
    {
        DataPersister.instance.GoOnAs(guid);
        _getNewestSave = false;
        SetUiButtonsToProperStatus();
    }

    private void KeepOwnSave(string? guid, int newSaveVersion)
    {
        EndSaveConflict(guid);
        DataPersister.instance._data?.versionNumber = newSaveVersion;
        DataPersister.instance.WriteData(forceUploadSave: true, writeData: true, forceGetTuningData: false);
    }

    private static string Summary(PersistedData record)
    {
        var played = HelperMethods.IsSet(record.updateDate) ? record.updateDate : WallClock.Now;
        return $"Last Played: {played:MMMM dd, yyyy}\nLevel: {record.xpLevel}\nCoins: {record.numCoins:N0}";
    }

    private static DownloadingAndErrorDialog? SaveDialog =>
        DownloadingAndErrorDialog.GetInstance(DownloadingAndErrorDialog.DialogState.DownloadedSaveReadyToLoad);

    private static void CloseSaveDialog() => SaveDialog.OrNull()?.HideImmediately();
}
