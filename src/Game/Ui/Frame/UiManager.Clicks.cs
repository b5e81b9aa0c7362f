using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A click that comes while the screen is busy is kept and made again when the screen is free.
public partial class UiManager
{
    /// <summary>Hurries the experience stars that are on their way to the level bar.</summary>
    public Action? _pendingExpManagerStars;

    /// <summary>The machine takes input: no spin, and nothing of the last one left to show.</summary>
    public bool _slotMachineButtonsEnabled = true;

    private Action? _clickAfterTransition;
    // Something waits for the screen to stand, so nothing else may open then.
    private bool _callAfterTransition;
    private Action? _onSlotMachineButtonEnableCallback;

    /// <summary>True when the click has been kept for later or dropped, and whoever got it must stop.</summary>
    public bool CacheSlotMachineButtonClick(Action cb)
    {
        if (!Brain.FullyLoaded)
        {
            Logger.Log("CacheSlotMachineButtonClick: Brain.FullyLoaded == false, not doing anything!");
            return true;
        }
        if (_inStateTransition)
        {
            if (_clickAfterTransition == cb)
                return true;
            Logger.LogDetail("CacheSlotMachineButtonClick: _inStateTransition = true, "
                + "caching click via CallAfterTransition");
            _clickAfterTransition = cb;
            StartRoutine(CallAfterTransition(cb));
            return true;
        }
        if (IsMachineOn && _slotMachine!._loaded && _state == UiState.SlotMachine && !_slotMachineButtonsEnabled)
        {
            Logger.Log("CacheSlotMachineButtonClick: in slot machine while spinning and no other windows are up, "
                + "caching click via AddOnSlotMachineButtonEnableCallback");
            AddOnSlotMachineButtonEnableCallback(cb);
            // Hurries the spin that is under way.
            SpinReels();
            return true;
        }
        if (_state == UiState.FullScreenWindow)
        {
            Logger.Log("CacheSlotMachineButtonClick: in FSW state, caching click via AddLastWindowHidingCallback");
            FullScreenWindow.AddLastWindowHidingCallback(cb);
            return true;
        }
        return false;
    }

    /// <summary>
    /// Asks whether a window may open now, and opens none itself. If so, it takes the screen's lock, which the window
    /// frees later. Stars of experience that are still due are hurried first.
    /// </summary>
    public bool TryShowingFullscreenWindow()
    {
        if (!Brain.FullyLoaded)
            return false;
        _pendingExpManagerStars?.Invoke();
        if (_getNewestSave || !IsInLobby() && ExpManager._levelingUp)
            return false;
        _inStateTransition = true;
        return true;
    }

    /// <summary>Keeps one click until the machine takes input again; a later one replaces it.</summary>
    public void AddOnSlotMachineButtonEnableCallback(Action? cb) => _onSlotMachineButtonEnableCallback = cb;

    /// <summary>Notes that the machine takes input again, or has become busy.</summary>
    public void SetSlotMachineButtonStatusForSpin(bool status)
    {
        _slotMachineButtonsEnabled = status;
        if (!status)
        {
            BigWinText.instance.OrNull()?.HideBigWinMessage(killImmediately: false);
            return;
        }
        if (_onSlotMachineButtonEnableCallback is not { } click)
            return;
        _onSlotMachineButtonEnableCallback = null;
        Logger.LogDetail("running callback 1");
        click();
    }

    private IEnumerator CallAfterTransition(Action click)
    {
        _callAfterTransition = true;
        while (_inStateTransition)
            yield return null;
        _callAfterTransition = false;
        try
        {
            click();
        }
        finally
        {
            _clickAfterTransition = null;
        }
    }

    // What the machine was busy with has no meaning in the next one.
    private void ForgetMachineClicks()
    {
        _onSlotMachineButtonEnableCallback = null;
        _slotMachineButtonsEnabled = true;
    }
}
