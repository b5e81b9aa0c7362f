namespace Quillmarsh.Game;

/// <summary>Tells the player of lost connections and of everything that went wrong.</summary>
public partial class DownloadingAndErrorDialog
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

    public static void ShowDialog(
        DialogState state, string internalError, Action? onOneButtonCb, string? oneButtonText, string? genericError, string? customTitle,
        bool stillShowTopBar, bool closeFromBlack, string? twoButtonsText1, string? twoButtonsText2, Action? onLeft, Action? onRight)
    {
    }
}
