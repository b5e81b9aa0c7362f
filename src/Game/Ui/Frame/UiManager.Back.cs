using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>Goes one step back: out of the window, the machine or the game. The answer is always true.</summary>
    /// <param name="lobbyFromFSW">Goes on from a window to the lobby.</param>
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
            case UiState.Lobby when UILobbyContainer.Current?.IsOpen == true:
                UILobbyContainer.Current.Hide();
                break;
            case UiState.Lobby:
                QuitButtonPressed();
                break;
            case UiState.SlotMachine when WaitingOnSlotMachine || _slotMachineModel?._numSpecialSpins > 0:
                // The machine has to finish first: this hurries its spin, or starts the next of those that are left.
                SpinReels();
                break;
            case UiState.SlotMachine when RemindsOfTournament:
                ShowTournamentIsntOverScreen();
                break;
            default:
                ShowLobby();
                break;
        }
        return true;
    }

    /// <summary>A player who leaves is first reminded of what his rank would win, but not during free spins.</summary>
    private bool RemindsOfTournament => GameSettings.instance._useTournamentIsntOver
        && TournamentIsntOverScreen.ShouldShow()
        && !(_slotMachineModel?._numFreeSpins > 0);

    /// <summary>Closes a list that stands open without being a window; false when there is none.</summary>
    public bool FoldOpenList() => _state switch
    {
        UiState.Lobby => FoldTournaments(),
        UiState.SlotMachine => FoldBets() || FoldPrizes(),
        _ => false,
    };

    private static bool FoldTournaments()
    {
        var tournaments = TournamentLobbySideBar.instance.OrNull();
        if (tournaments?.IsExpanded != true)
            return false;
        tournaments.ShowCollapsed(force: false);
        return true;
    }

    private bool FoldBets()
    {
        var bets = _slotMachineUi.OrNull()?.Node.GetAllBelow<BetPanel>().Find(panel => panel._shown);
        bets?.Hide();
        return bets != null;
    }

    private static bool FoldPrizes()
    {
        var prizes = TournamentGameUiPanel.instance.OrNull()?._prizePoolSlideout;
        if (prizes?.Node.ActiveInTree != true)
            return false;
        prizes.Hide();
        return true;
    }

    /// <summary>Goes back by the top bar's button, and silences coins that still run.</summary>
    [Bindable]
    public void BackButtonPressed()
    {
        SpewManager.instance.OrNull()?.StopCoinLoopAudio();
        GoBack(lobbyFromFSW: false);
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
