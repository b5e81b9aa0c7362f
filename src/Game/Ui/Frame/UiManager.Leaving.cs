using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The lobby slides up out of sight for a machine and comes down again after it.
public partial class UiManager
{
    private const float LOBBY_HIDDEN_HEIGHT = 1000;

    /// <summary>The lobby is on its way in: windows that close meanwhile change neither lock nor controls.</summary>
    private bool _isReturning;

    /// <summary>Raised when the player returns to the lobby.</summary>
    public event Action? _onLobbyShow;

    /// <summary>Where the cards wait while a machine is played.</summary>
    public Vector2 GetLobbyHidePosition() => new(UILobby.instance!._scrollRectShownPos.X, LOBBY_HIDDEN_HEIGHT);

    /// <summary>Takes the lobby and its bar away from a machine that has been set up.</summary>
    public void HideLobby(bool immediately)
    {
        if (immediately)
        {
            SetUiButtonStatus(true);
            SetSlotMachineButtonStatus(true, hideBigWinMessage: true);
            LobbyTopBar.instance.OrNull()?._backButton?.Show(true, animationTime: 0);
            TournamentLobbySideBar.instance.OrNull()?.HideImmediate();
            PutLobbyAway();
            StartRoutine(FreeWhenMachineIsLoaded());
        }
        else
        {
            SetUiButtonStatus(false);
            SetSlotMachineButtonStatus(false, hideBigWinMessage: true);
            _inStateTransition = true;
            HideBottomBar();
            TournamentLobbySideBar.instance.OrNull()?.Hide(force: true, onComplete: null);
            SlideLobbyOut();
            LobbyTopBar.instance.OrNull()?._backButton?.Show(true, animationTime: 0.5f);
        }
        CreditBalance.instanceTotalCredits.OrNull()?.StopCreditsAnimation();
        UnloadAssets(delay: 1, ignoreTimer: true);
    }

    /// <summary>Leaves the machine to the player when the lobby has left the screen.</summary>
    public void UnloadLobby()
    {
        // Behind a loading panel or a growing card the lobby has not moved, but it comes back by sliding.
        var cards = UILobby.instance?._scrollRectTransform;
        if (!GameSettings.instance._useInfiniteLobby && cards != null)
            cards.LocalPosition = new Vector3(GetLobbyHidePosition(), cards.LocalPosition.Z);
        SetUiButtonsToProperStatus();
        PutLobbyAway();
        _inStateTransition = false;
    }

    private void SlideLobbyOut()
    {
        var cards = UILobby.instance?._scrollRectTransform;
        if (ThemeSelectorAnimation._runningInstance.Exists())
            ThemeSelectorAnimation._runningInstance.OnMachineLoad(UnloadLobby);
        else if (cards != null)
            cards.MoveLocalTo(new Vector3(GetLobbyHidePosition(), cards.LocalPosition.Z), 0.3f)
                .Ease(Ease.InCubic).OnDone(UnloadLobby);
        else if (_mainScreenMiddle.Exists())
            // It rests where it starts, so this only takes its time.
            _mainScreenMiddle.Node.MoveLocalTo(_mainScreenMiddle._startPosition, 0.5f)
                .Ease(Ease.InCubic).OnDone(UnloadLobby);
        else
            UnloadLobby();
    }

    private static void HideBottomBar()
    {
        if (LobbyBottomBar.instance is not { } bar)
            return;
        void Sleep()
        {
            LobbyBottomBar._onHideComplete -= Sleep;
            bar.Node.Active = false;
        }
        LobbyBottomBar._onHideComplete += Sleep;
        bar.Hide();
    }

    private void PutLobbyAway()
    {
        UILobby.instance.OrNull()?.Hide();
        UILobbyMap.Hide();
        _mainScreenMiddle.OrNull()?.Node.Active = false;
    }

    // Nothing slides that could free the lock at its end, and the machine's load ends with its controls off.
    private IEnumerator FreeWhenMachineIsLoaded()
    {
        while (_parentState == UiState.SlotMachine && !IsMachineThemeLoaded)
            yield return null;
        if (_parentState != UiState.SlotMachine)
            yield break;
        _inStateTransition = false;
        SetSlotMachineButtonStatus(_currentFullScreenWindow == null, hideBigWinMessage: true);
    }
}
