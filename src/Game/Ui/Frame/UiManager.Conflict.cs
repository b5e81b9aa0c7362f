namespace Quillmarsh.Game;

// Another device plays this account, or has saved since. Nothing is saved until the player has answered to that.
public partial class UiManager
{
    protected override void OnUpdate()
    {
        var isElsewhere = RemoteSaves.instance?._apiLocked == true;
        if (!isElsewhere && !_getNewestSave)
            return;
        // This one waits for what only comes after the answer.
        DownloadingAndErrorDialog.Close(DownloadingAndErrorDialog.DialogState.DownloadingTuningData);
        if (isElsewhere && IsFree && !WaitingOnSlotMachine)
            ShowDeviceGuidConflictScreen();
    }

    /// <summary>Tells that another device plays this account.</summary>
    private void ShowDeviceGuidConflictScreen()
    {
        if (_footprint.deviceGuidConflict.IsNotEmpty() && TryShowingFullscreenWindow())
            Open(_footprint.deviceGuidConflict);
    }
}
