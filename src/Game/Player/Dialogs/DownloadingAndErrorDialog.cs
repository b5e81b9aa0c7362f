using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tells the player of lost connections, saves on their way and everything that went wrong.</summary>
public partial class DownloadingAndErrorDialog : FullScreenWindow
{
    public enum DialogState
    {
        None = 0,
        Info = 1,
        GenericErrorTwoButtons = 2,
        GenericError = 3,
        DownloadingTuningData = 4,
        DownloadedSaveReadyToLoad = 5,
        DownloadingSaveReloadAutomatically = 6,
        NoInternet = 7,
    }

    private enum Group
    {
        Other,
        Tuning,
        Save,
        NoInternet,
    }

    private static Dictionary<Group, DownloadingAndErrorDialog> _open = [];

    /// <summary>The open dialog that serves a state, or null.</summary>
    public static DownloadingAndErrorDialog? GetInstance(DialogState state) =>
        _open.GetValueOrDefault(GroupOf(state)).OrNull();

    /// <summary>The dialog tells nothing in that state but that something is on its way.</summary>
    public static bool Waits(DialogState state) => state is DialogState.DownloadingTuningData
        or DialogState.DownloadingSaveReloadAutomatically
        or DialogState.NoInternet;

    /// <summary>Closes the dialog that serves a state, if it is open.</summary>
    public static void Close(DialogState state) => GetInstance(state)?.HideOrHideImmediately(runPendingActions: true);

    /// <summary>
    /// Shows a state in the dialog that is open for such things, or in a new one. <paramref name="closeFromBlack"/>
    /// changes nothing.
    /// </summary>
    public static void ShowDialog(
        DialogState state, string internalError, Action? onOneButtonCb, string? oneButtonText,
        string? genericError, string? customTitle, bool stillShowTopBar, bool closeFromBlack,
        string? twoButtonsText1, string? twoButtonsText2, Action? onLeft, Action? onRight)
    {
        var template = GameSettings.instance.OrNull()?._footprint?.downloadingAndError;
        var dialog = GetInstance(state);
        if (dialog == null && template.IsNotEmpty())
            dialog = Assets.Load<Template>(template)?.Spawn().Get<DownloadingAndErrorDialog>();
        dialog?.SetDialogState(state, internalError, onOneButtonCb, oneButtonText, genericError, customTitle,
            stillShowTopBar, twoButtonsText1, twoButtonsText2, onLeft, onRight);
    }

    // What is to be told from now on needs a dialog of its own.
    protected override void BeforeClose()
    {
        if (GetInstance(_dialogState) == this)
            _open.Remove(GroupOf(_dialogState));
    }

    protected override void OnDestroyed()
    {
        Report("closed", Time.Now - _dialogStartedTime);
        base.OnDestroyed();
    }

    /// <summary>True keeps the window open: it waits for something, or for a button.</summary>
    public override bool Advance() => _inStateTransition || _dialogState != DialogState.Info && !_readyToClose;

    public override void Hide(bool overrideAdvance, bool runPendingActions)
    {
        var closes = CanHide(overrideAdvance);
        base.Hide(overrideAdvance, runPendingActions);
        if (!closes)
            return;
        if (_dialogState == DialogState.Info && !_readyToClose)
            Brain.instance.AlertCancelledEvent();
        // The answer may fail anew, and that must not be written into a dialog that is going.
        BeforeClose();
        TakeOneButtonAnswer();
    }

    private static Group GroupOf(DialogState state) => state switch
    {
        DialogState.DownloadingTuningData => Group.Tuning,
        DialogState.DownloadedSaveReadyToLoad or DialogState.DownloadingSaveReloadAutomatically => Group.Save,
        DialogState.NoInternet => Group.NoInternet,
        _ => Group.Other,
    };

    private void Report(string what, double seconds) =>
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.error_dialog,
            sub3 = _dialogState.ToString(),
            sub6 = what,
            val = seconds,
            cnt = 1,
            txt_val = _internalError,
        }, sendToOurTrackingSystem: true);
}
