using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>One step back: out of the window, out of the machine, out of the game. <paramref name="lobbyFromFSW"/> goes on from a window to the lobby.</summary>
    public bool GoBack(bool lobbyFromFSW)
    {
        if (_inStateTransition)
        {
            Logger.Log("UiManager.GoBack - _inStateTransition");
            return true;
        }
        Logger.LogDetail($"UiManager.GoBack - {_state}");
        switch (_state)
        {
            case UiState.FullScreenWindow:
                _currentFullScreenWindow?.Hide();
                if (lobbyFromFSW)
                    ShowLobby();
                break;
            case UiState.Lobby when UILobbyContainer.Current is { IsOpen: true } panel:
                panel.Hide();
                break;
            case UiState.Lobby:
                QuitButtonPressed();
                break;
            case UiState.SlotMachine when WaitingOnSlotMachine || _slotMachineModel?._numSpecialSpins > 0:
                SpinReels();
                break;
            case UiState.SlotMachine when GameSettings.instance._useTournamentIsntOver && TournamentIsntOverScreen.ShouldShow() && _slotMachineModel?._numFreeSpins is not > 0:
                ShowTournamentIsntOverScreen();
                break;
            default:
                ShowLobby();
                break;
        }
        return true;
    }

    /// <summary>Closes a list that stands open over the lobby or the machine without being a window; false when there is none.</summary>
    public bool FoldOpenList()
    {
        switch (_state)
        {
            case UiState.Lobby when TournamentLobbySideBar.instance.OrNull() is { IsExpanded: true } tournaments:
                tournaments.ShowCollapsed(false);
                return true;
            case UiState.SlotMachine when _slotMachineUi.OrNull()?.Node.GetAllBelow<BetPanel>().Find(panel => panel._shown) is { } bets:
                bets.Hide();
                return true;
            case UiState.SlotMachine when TournamentGameUiPanel.instance.OrNull()?._prizePoolSlideout is { Node.ActiveInTree: true } prizes:
                prizes.Hide();
                return true;
            default:
                return false;
        }
    }

    /// <summary>The top bar's way back; it silences coins that still run.</summary>
    [Bindable]
    public void BackButtonPressed()
    {
        SpewManager.instance.OrNull()?.StopCoinLoopAudio();
        GoBack(false);
    }

    /// <summary>Asks before the game ends.</summary>
    [Bindable]
    public void QuitButtonPressed()
    {
        Logger.Log("UiManager.QuitButtonPressed");
        ShowGenericDialog("Quit?", "Quit Quillmarsh?", QuitResponseReturned, "Quit", "Cancel");
    }

    private static void QuitResponseReturned(bool response)
    {
        if (response)
            Device.Current.Quit();
    }
}
