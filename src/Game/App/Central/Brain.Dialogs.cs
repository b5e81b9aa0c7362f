using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    /// <summary>Raised with the text of the button that closed a message.</summary>
    public event Action<string>? _alertButtonClicked;

    /// <summary>Raised when a message was put away without its button.</summary>
    public event Action? _alertCancelled;

    /// <summary>
    /// Opens the app-wide dialog. While a new level is celebrated over another window, or a spin is under way there,
    /// it comes later, and one that only waits for something not at all.
    /// <paramref name="closeFromBlack"/> changes nothing: the state decides whether a click outside may close it.
    /// </summary>
    public void ShowDownloadingAndErrorDialog(
        DownloadingAndErrorDialog.DialogState dialogState, string internalError, Action? onOneButtonCb = null,
        string? oneButtonText = null, string? genericError = null, string? customTitle = null,
        bool stillShowTopBar = false, bool closeFromBlack = false)
    {
        Logger.Log($"ShowDownloadingAndErrorDialog: {dialogState}, {internalError}");
        void Show() => DownloadingAndErrorDialog.ShowDialog(dialogState, internalError, onOneButtonCb, oneButtonText,
            genericError, customTitle, stillShowTopBar, closeFromBlack, twoButtonsText1: null, twoButtonsText2: null,
            onLeft: null, onRight: null);

        if (!IsCelebrating)
            Show();
        else if (!DownloadingAndErrorDialog.Waits(dialogState))
            StartRoutine(CallAfterCondition(Show, () => !IsCelebrating));
    }

    private static bool IsCelebrating => UiManager.instance?._currentFullScreenWindow != null
        && (SpewManager.instance?.Shown() == true || SlotMachine.instance is { IsSpinningOrEndOfSpin: true });

    public void ShowGenericErrorMessage(string txt, Action? cb, string buttonText) =>
        ShowDownloadingAndErrorDialog(DownloadingAndErrorDialog.DialogState.GenericError, internalError: txt, cb,
            buttonText, genericError: txt, customTitle: null, stillShowTopBar: false, closeFromBlack: false);

    public void ShowGenericInfoMessage(
        string txt, Action? cb, string buttonText, string? customTitle = null, bool stillShowTopBar = false) =>
        ShowDownloadingAndErrorDialog(DownloadingAndErrorDialog.DialogState.Info, internalError: txt, cb, buttonText,
            genericError: txt, customTitle, stillShowTopBar, closeFromBlack: true);

    public void AlertButtonClickedEvent(string buttonText)
    {
        Logger.Log("Alert button clicked: " + buttonText);
        _alertButtonClicked.Raise(buttonText);
    }

    public void AlertCancelledEvent()
    {
        Logger.Log("Alert button cancelled");
        _alertCancelled.Raise();
    }
}
