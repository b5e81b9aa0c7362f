using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Gives pages and texts to the computer's other programs, or to the clipboard where there are none.</summary>
public static class Handover
{
    private static bool IsScreenAtRest
    {
        get
        {
            var frame = UiManager.instance;
            if (frame == null || frame._inStateTransition)
                return false;
            var window = frame._currentFullScreenWindow;
            if (window == null)
                return true;
            // The options stay open while they hand something over; every other window leaves first.
            return window is OptionsScreen options && options.CanHide(overrideAdvance: true);
        }
    }

    /// <summary>Opens the page where the game is rated.</summary>
    public static void OpenStorePage()
    {
        if (!Device.Current.OpenAddress(RemoteSaves.ANDROID_STORE_URL))
            Copy(RemoteSaves.ANDROID_STORE_URL, "Rate the game",
                "No browser was found, so the page's address was copied.");
    }

    /// <summary>
    /// Puts a text on the clipboard and says so, when the window that asked for it has left or stands still.
    /// </summary>
    public static void Copy(string text, string title, string notice)
    {
        Device.Current.Clipboard = text;
        HelperMethods.CallAfterCondition(
            () => UiManager.instance.ShowGenericDialog(title, notice, callback: null, "Okay!", noButtonText: null),
            () => IsScreenAtRest);
    }
}
