/*
 * Turns key releases into actions, polled by OnUpdate through HandleKeys: Escape steps back, Space
 * spins the reels if the machine is both active and the frame's current state.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    /// <summary>What the back key does instead of going back, while somebody has taken it.</summary>
    public event Action? _escapeKeyOverrideCb;

    private void HandleKeys()
    {
        if (Input.WasReleased(Key.Escape)) GoBack();
        if (Input.WasReleased(Key.Space)) Spin();
    }

    private static void Spin()
    {
        var frame = UiManager.instance;
        var isMachineShown = SlotMachine.instance is { Node.ActiveInTree: true };
        if (isMachineShown && frame?._state == UiState.SlotMachine) frame.SpinReels();
    }

    /// <summary>
    /// The first match takes the key: a running transition swallows it, then comes the override,
    /// then an open list to fold, and only then real navigation.
    /// </summary>
    private void GoBack()
    {
        var frame = UiManager.instance;
        if (frame is { _inStateTransition: true })
            Logger.Log("Brain.Update: UiManager._inStateTransition");
        else if (_escapeKeyOverrideCb != null) _escapeKeyOverrideCb.Raise();
        else if (frame != null)
        {
            var hasFoldedList = frame.FoldOpenList();
            if (!hasFoldedList) frame.GoBack(lobbyFromFSW: false);
        }
    }
}
