using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The doors to the windows. Most of them ask the same: is it open already, is the screen free, may a window come now?
public partial class UiManager
{
    /// <summary>True when the click may open its window now; the lock is then set.</summary>
    /// <param name="window">The window's template; empty in an edition without it.</param>
    /// <param name="click">Called again later, if the screen is busy.</param>
    /// <param name="isRefused">The window may not open now, but a busy screen still keeps the click.</param>
    private bool MayOpen(string window, Action click, bool isRefused = false)
    {
        if (window.IsEmpty())
            return false;
        var isBusy = CacheSlotMachineButtonClick(click);
        return !isBusy && !isRefused && TryShowingFullscreenWindow();
    }

    /// <summary>Loads a window that has passed the gate. When none comes, the lock goes free again.</summary>
    private void Open(string window, Action<Node>? arrived = null, Action? failed = null) =>
        StartRoutine(OpenCor(window, arrived, failed));

    private IEnumerator OpenCor(string window, Action<Node>? arrived, Action? failed)
    {
        Node? made = null;
        var request = AsynchronousLoadingManager.RequestGameObjectLoad(window, node =>
        {
            made = node;
            if (node.Exists())
                arrived?.Invoke(node);
        });
        // Without a request the same window is already on its way and frees the lock itself.
        if (request == null)
            yield break;
        while (request._loading)
            yield return null;
        if (made.Exists())
            yield break;
        Logger.LogError($"UiManager: the window \"{window}\" did not open");
        _inStateTransition = false;
        failed?.Invoke();
    }

    // Loaded and made before this returns.
    private static Node? MakeNow(string window) => window.IsEmpty() ? null : Assets.Load<Template>(window)?.Spawn();

    private static void Grow(Node window, Node? fromPos, TransitionType transitionIn = TransitionType.scale)
    {
        if (window.Get<FullScreenWindow>() is not { } grown)
            return;
        grown._expandFromPosition = fromPos;
        grown._transitionIn = transitionIn;
    }

    /// <summary>The spin is not over, and what it won will raise the level: windows wait.</summary>
    private bool IsLevelUpNear => _slotMachine.Exists() && _slotMachine._state != SlotMachine.State.Idle
        && Brain.instance._xp?.WillLevelUp() == true;

    /// <summary>Asks yes or no, or without a text for "no" tells something; dropped while another is open.</summary>
    public void ShowGenericDialog(string title, string bodyText, Action<bool>? callback,
        string yesButtonText, string? noButtonText)
    {
        if (!GenericDialog.instance.Exists())
            AsynchronousLoadingManager.RequestGameObjectLoad(_footprint.generic, node =>
                node?.Get<GenericDialog>()?.SetData(title, bodyText, callback, yesButtonText, noButtonText));
    }

    /// <summary>Opens the options, unless a level-up comes first.</summary>
    [Bindable]
    public void OptionsButtonPressed()
    {
        if (MayOpen(_footprint.options, OptionsButtonPressed, isRefused: IsLevelUpNear))
            Open(_footprint.options);
    }

    /// <summary>Asks for a practice account; the callback runs when the window has closed, or failed to come.</summary>
    public void ShowLoginWindow(PracticeNetwork network, Action closed)
    {
        if (MayOpen(_footprint.login, () => ShowLoginWindow(network, closed)))
            Open(_footprint.login, node =>
            {
                var window = node.Get<LoginWindow>()!;
                window.Setup(network);
                window.AddOnCloseCallback(closed);
            }, failed: closed);
    }

    /// <summary>Opens the side menu, in an edition that has one.</summary>
    [Bindable]
    public void SidebarButtonPressed()
    {
        var inLobby = !InSlotMachine;
        if (MayOpen(_footprint.globalSidebar, SidebarButtonPressed, isRefused: IsLevelUpNear))
            Open(_footprint.globalSidebar, node => node.Get<Sidebar>()?.Setup(inLobby));
    }

    /// <summary>Tells the player of a newer version; without it, when required, nothing goes on.</summary>
    public void ShowNewVersionAvailableDialog(bool required)
    {
        void InsistIfRequired(NewVersionAvailableDialog? dialog)
        {
            if (required)
                dialog?.Require();
        }

        InsistIfRequired(NewVersionAvailableDialog.instance.OrNull());
        if (NewVersionAvailableDialog.instance.Exists() || !TryShowingFullscreenWindow())
            return;
        DeviceGuidConflictDialog.instance.OrNull()?.Hide(overrideAdvance: true);
        Open(NewVersionAvailableDialog.TEMPLATE, node => InsistIfRequired(node.Get<NewVersionAvailableDialog>()));
    }
}
