using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    public UiState _state;

    /// <summary>The screen under the windows; never a window.</summary>
    public UiState _parentState;

    /// <summary>A screen is on its way in or out; input waits until it stands.</summary>
    public bool _inStateTransition;

    /// <summary>The window with the focus.</summary>
    public iWindow? _currentFullScreenWindow;

    /// <summary>The lobby still slides in; its pop-ups wait.</summary>
    public bool _enteringLobbyAnimationsPlaying;

    /// <summary>A machine is on the screen, be it under a window.</summary>
    public bool InSlotMachine => _state == UiState.SlotMachine || _parentState == UiState.SlotMachine;

    /// <summary>The machine, or a change of screens, must come to rest before the player can go on.</summary>
    public bool WaitingOnSlotMachine =>
        _inStateTransition
            || _slotMachine.Exists() && (_slotMachine._inBonusGame || _slotMachine.IsSpinningOrEndOfSpin);

    private bool IsMachineOn => _slotMachine.Exists() && _slotMachine.IsLive;

    private bool IsMachineThemeLoaded => _slotMachine.Exists() && _slotMachine._themeLoaded;

    /// <summary>No window is open or on its way.</summary>
    public bool IsFree => _currentFullScreenWindow == null && !_inStateTransition;

    /// <summary>The player is in the lobby with nothing open, on its way or waiting to open.</summary>
    public static bool IsInLobby() =>
        instance.Exists()
        && instance._state == UiState.Lobby
        && !instance._inStateTransition
        && !instance._callAfterTransition
        && instance._onSlotMachineButtonEnableCallback == null
        && FullScreenWindow._lastWindowHidingCallback == null;

    /// <summary>Whether the machine runs; it still does while the lobby slides in.</summary>
    public GameState GetCurrentGameState() => IsMachineOn ? GameState.SlotMachine : GameState.Lobby;

    /// <summary>The machine's theme, or "Lobby".</summary>
    public string GetCurrentGameStateTheme() => (IsMachineOn ? _slotMachine!._themeId : null) ?? "Lobby";

    /// <summary>Screen and machine in one line for the log.</summary>
    public string GetCurrentStateDebugInfo() =>
        $"lobbyState={_state}, gameState={GetCurrentGameState()}, "
        + $"machineTheme={_slotMachine.OrNull()?._themeId ?? "null"}, "
        + $"machineState={_slotMachine.OrNull()?._state.ToString() ?? "null"}";

    /// <summary>Takes or frees the screen's lock.</summary>
    public void SetInStateTransition(bool value) => _inStateTransition = value;

    /// <summary>Frees the screen's lock when a window stands or is gone, unless the lobby is on its way in.</summary>
    public void ReleaseAfterWindow() => _inStateTransition = _isReturning;

    /// <summary>Sets how much time a long frame may count. Outside the lobby it is less, for the reels' sake.</summary>
    public void SetPhysicsSettings()
    {
        var inLobby = _state == UiState.Lobby;
        Time.MaxDelta = inLobby ? Brain.PHYSICS_MAXDELTA_ENABLED : Brain.PHYSICS_MAXDELTA_DISABLED;
        Time.FixedStep = inLobby ? Brain.PHYSICS_TIMESTEP_ENABLED : Brain.PHYSICS_TIMESTEP_DISABLED;
        Logger.LogDetail($"SetPhysicsSettings: {Time.MaxDelta:N4}");
    }

    // A window that is open stays what the player sees, and what the back key closes.
    private void SetScreen(UiState screen)
    {
        _parentState = screen;
        _state = _currentFullScreenWindow == null ? screen : UiState.FullScreenWindow;
        SetPhysicsSettings();
    }

    // Only the first window comes here; those that open over it change nothing more.
    private void OnOtherUiOpen(iWindow window)
    {
        _state = UiState.FullScreenWindow;
        if (_parentState == UiState.SlotMachine && IsMachineThemeLoaded)
            SetSlotMachineButtonStatus(false, hideBigWinMessage: true);
    }

    // The last window has gone.
    private void OnOtherUiClosed()
    {
        if (_parentState == UiState.SlotMachine && IsMachineThemeLoaded)
        {
            // A click kept from before the window is dropped.
            _onSlotMachineButtonEnableCallback = null;
            SetSlotMachineButtonStatusForSpin(true);
        }
        SetUiButtonsToProperStatus();
        _state = _parentState;
        SetPhysicsSettings();
        // Once an offer has come by itself, closing a window that the player opened brings nothing further.
        if (!PromoManager._seenPromo)
            PromoManager.instance.OrNull()?.TryShowingLobbyPopUps();
    }
}
