using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class FullScreenWindow
{
    /// <summary>The button that the next growing window comes from, set by whoever opens it.</summary>
    public static Node? _sExpandFromPosition;

    /// <summary>Windows from their registration until they have hidden; the last one has the focus.</summary>
    public static List<iWindow> _windows = [];

    /// <summary>Windows from their registration until they begin to hide; the last one decides the backdrop.</summary>
    public static List<iWindow> _windowsForHiding = [];

    /// <summary>Runs once, when the last window has hidden.</summary>
    public static Action? _lastWindowHidingCallback;

    /// <summary>Raised whenever a window stands.</summary>
    public static event Action<iWindow>? _onOtherWindowOpened;

    /// <summary>Raised when a window begins to show while no other is open.</summary>
    public static event Action<iWindow>? _onOtherWindowOpening;

    /// <summary>Raised when the last open window has hidden.</summary>
    public static event Action? _onOtherWindowClosed;

    /// <summary>Raised when the last open window begins to hide.</summary>
    public static event Action? _onOtherWindowClosing;

    /// <summary>Puts off a click or another step until no window is left.</summary>
    public static void AddLastWindowHidingCallback(Action callback) => _lastWindowHidingCallback += callback;

    /// <summary>Forgets a step that was put off until no window is left.</summary>
    public static void RemoveLastWindowHidingCallback(Action callback) => _lastWindowHidingCallback -= callback;

    /// <summary>Puts a window that starts to show on the stacks, and gives it the focus.</summary>
    public static void WindowIsShowing(iWindow window, bool setBlack)
    {
        var frame = UiManager.instance.OrNull();
        if (frame == null)
        {
            Brain.instance.OrNull()?.StartRoutine(WaitForFrame(window, setBlack));
            return;
        }
        if (setBlack && !frame._blackStatus)
            window.SetBlackStatus(true);
        if (_windowsForHiding.Count == 0)
            _onOtherWindowOpening.Raise(window);
        frame.UpdateUIButtonStatusToWindow(window);
        (window as FullScreenWindow)?.LieOnTop();
        _windows.Add(window);
        _windowsForHiding.Add(window);
        frame.SetTopBarCanGreyOut(!window.StillShowTopBar());
        frame._currentFullScreenWindow?.LostFocus();
        frame._currentFullScreenWindow = window;
    }

    /// <summary>Tells that a window stands.</summary>
    public static void WindowHasShown(iWindow window) => _onOtherWindowOpened.Raise(window);

    /// <summary>Takes the backdrop from a window that starts to hide.</summary>
    public static void WindowIsHiding(iWindow window)
    {
        _windowsForHiding.Remove(window);
        (window as FullScreenWindow)?.LiftShade();
        if (_windowsForHiding.Count > 0)
        {
            // One that wants no backdrop for itself has no say in that of the window below.
            var below = _windowsForHiding[^1];
            var wantsNoBackdrop = window is FullScreenWindow { _showBlackLayer: false };
            var asked = wantsNoBackdrop ? below : window;
            asked.SetBlackStatus(below.IsBlackEnabled());
            return;
        }
        if (UiManager.instance.OrNull()?.IsBackdropVisible == true)
            window.SetBlackStatus(false);
        _onOtherWindowClosing.Raise();
    }

    /// <summary>Takes a window that has hidden from the stacks, and the focus from it.</summary>
    public static void WindowIsHidden(iWindow window)
    {
        _windows.Remove(window);
        var frame = UiManager.instance.OrNull();
        if (frame == null)
            return;
        if (_windows.Count > 0)
        {
            if (frame._currentFullScreenWindow != null && frame._currentFullScreenWindow != window)
                return;
            var top = _windows[^1];
            top.GainedFocus();
            frame._currentFullScreenWindow = top;
            frame.UpdateUIButtonStatusToWindow(top);
            frame.SetTopBarCanGreyOut(!top.StillShowTopBar());
            return;
        }
        // A FullScreenWindow frees the lock itself.
        if (window is not FullScreenWindow)
            frame.ReleaseAfterWindow();
        frame._currentFullScreenWindow = null;
        frame.SetTopBarCanGreyOut(true);
        _onOtherWindowClosed.Raise();

        // Emptied first, so that what is put off while these steps run is kept for the next time.
        var waiting = _lastWindowHidingCallback;
        _lastWindowHidingCallback = null;
        waiting.Raise();
    }

    /// <summary>Closes all windows at once, the oldest first.</summary>
    public static void HideAllWindows()
    {
        foreach (var window in _windowsForHiding.ToArray())
            window.HideImmediately();
    }

    private static IEnumerator WaitForFrame(iWindow window, bool setBlack)
    {
        yield return null;
        if (!UiManager.instance.Exists())
            Logger.Log("window waiting for ui manager: " + window);
        while (!UiManager.instance.Exists())
            yield return null;
        WindowIsShowing(window, setBlack);
    }
}
