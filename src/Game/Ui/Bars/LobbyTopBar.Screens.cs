using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The bar looks a little different in the lobby, in a machine and in a tournament.
public partial class LobbyTopBar
{
    private const float BALANCE_MOVE_TIME = 0.4f;
    private const float SWAP_TIME = 0.3f;

    public Node? _creditBalanceLobbyPos;
    public Node? _creditBalanceGamePos;

    /// <summary>Gives the balance its scale in a tournament.</summary>
    public Node? _creditBalanceTournamentPos;

    /// <summary>Shows what belongs to the lobby.</summary>
    public void SetupForLobby(bool immediately)
    {
        var seconds = immediately ? 0 : SWAP_TIME;
        _backButton?.Show(false, seconds);
        _vipButtonW?.Show(true, seconds);
        CustomGameStateObjects.SetAll(CustomGameStateObjects.TargetState.Lobby, seconds);
        MoveCreditBalanceToLobbyPos(immediately: true);
        MoveWinnerBonusToLobbyPos();
    }

    /// <summary>Shows what belongs to a machine; the back button comes when the lobby has left.</summary>
    public void SetupForSlots(bool immediately)
    {
        _backButton?.Show(false, animationTime: 0);
        _vipButtonW?.Show(false, SWAP_TIME);
        CustomGameStateObjects.SetAll(CustomGameStateObjects.TargetState.SlotMachine, SWAP_TIME);
        MoveCreditBalanceToGamePos(immediately);
        MoveWinnerBonusToGamePos();
    }

    /// <summary>Puts the balance where the lobby has it; in Pellham and Brisbow it stays where it is.</summary>
    public void MoveCreditBalanceToLobbyPos(bool immediately)
    {
        if (!GameSettings.instance._isPellham)
            MoveBalance(_creditBalanceLobbyPos, immediately);
    }

    /// <summary>Puts the balance where machines have it.</summary>
    public void MoveCreditBalanceToGamePos(bool immediately) => MoveBalance(_creditBalanceGamePos, immediately);

    /// <summary>Makes room for a tournament's panel.</summary>
    public void SetupTournamentMode()
    {
        if (_creditBalance.Exists() && _creditBalanceTournamentPos.Exists())
            _creditBalance.Node.ScaleTo(_creditBalanceTournamentPos.LocalScale, BALANCE_MOVE_TIME).Ease(Ease.Linear);
        UITools.SetActive(_collectionButton, false);
    }

    /// <summary>Takes back the room of a tournament's panel, and the info button with it.</summary>
    public void EndTournamentMode()
    {
        _creditBalance.OrNull()?.Node.ScaleTo(Vector3.One, 0.2f).Ease(Ease.Linear);
        UITools.SetActive(_infoButton, false);
    }

    private void MoveBalance(Node? place, bool immediately)
    {
        if (!place.Exists() || !_creditBalance.Exists())
            return;
        if (immediately)
            _creditBalance.Node.Position = place.Position;
        else
            _creditBalance.Node.MoveTo(place.Position, BALANCE_MOVE_TIME).Ease(Ease.Linear);
    }
}
