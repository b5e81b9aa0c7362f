using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The winner-bonus bar lies among the controls of a machine; in the lobby it waits here, hidden.
public partial class LobbyTopBar
{
    public Node? _winnerBonusRoot;

    /// <summary>How far the bonus bar gives way to reels that a tournament moves; 0 if it docks to the edge.</summary>
    public float _winnerBonusTournamentShift = -30;

    /// <summary>How far the bonus bar moves out on a very wide screen; 0 if it docks to the edge.</summary>
    public float _winnerBonusWidescreenShift = 100;

    // The bar that has been made, no template.
    private Node? _winnerBonusPrefabT;

    /// <summary>Makes the winner-bonus bar anew for the screen that the player is on.</summary>
    public void CreateWinnerBonus(bool inLobby)
    {
        _winnerBonusPrefabT.Destroy();
        _winnerBonusPrefabT = null;
        var footprint = GameSettings.instance._footprint;
        if (WinnerBonusModel.IsOver || footprint == null)
            return;
        var name = footprint.winnerBonusProgressBar;
        if (!inLobby && footprint.winnerBonusProgressBarInGame.IsNotEmpty())
            name = footprint.winnerBonusProgressBarInGame;
        if (!inLobby && footprint.winnerBonusProgressBarInGameTablet.IsNotEmpty()
            && Brain._aspectRatio < Brain.ASPECT_RATIO_FOR_WIDESCREEN_SLOTMACHINE)
            name = footprint.winnerBonusProgressBarInGameTablet;
        if (name.IsEmpty())
            return;

        Logger.Log($"WinnerBonusView.CreateWinnerBonus: {name} inLobby={inLobby}");
        AsynchronousLoadingManager.RequestGameObjectLoad(name, made =>
        {
            var outcome = made == null ? "template missing" : "made";
            Logger.Log($"WinnerBonusView.CreateWinnerBonus: {outcome}: {name} inLobby={inLobby}");
            if (made == null)
                return;
            _winnerBonusPrefabT = made;
            if (inLobby)
                MoveWinnerBonusToLobbyPos();
            else
                MoveWinnerBonusToGamePos();
        });
    }

    /// <summary>Follows the machine: its bonus bar lies in the machine's controls.</summary>
    public void AddSlotMachineCallbacks()
    {
        if (SlotMachine.instance is not { } machine)
            return;
        RemoveSlotMachineCallbacks();
        machine.OnLoad += OnMachineLoad;
        machine.OnBeforeDisable += OnMachineBeforeDisable;
    }

    /// <summary>No longer follows the machine.</summary>
    public void RemoveSlotMachineCallbacks()
    {
        if (SlotMachine.instance is not { } machine)
            return;
        machine.OnLoad -= OnMachineLoad;
        machine.OnBeforeDisable -= OnMachineBeforeDisable;
    }

    private void OnMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        CreateWinnerBonus(inLobby: false);
        if (GameSettings.instance._useMysteryGift)
            _mysteryGift?.Active = false;
    }

    private void OnMachineBeforeDisable()
    {
        CreateWinnerBonus(inLobby: true);
        if (GameSettings.instance._useMysteryGift)
            _mysteryGift?.Active = true;
    }

    private void MoveWinnerBonusToLobbyPos()
    {
        if (!_winnerBonusPrefabT.Exists() || !_winnerBonusRoot.Exists())
            return;
        Logger.Log("WinnerBonusView: MoveWinnerBonusToLobbyPos");
        PutWinnerBonus(_winnerBonusRoot, Vector2.Zero);
        _winnerBonusPrefabT.Get<WinnerBonusView>()?.HideBoxes();
        _winnerBonusPrefabT.Active = false;
    }

    private void MoveWinnerBonusToGamePos()
    {
        if (!_winnerBonusPrefabT.Exists())
            return;
        _winnerBonusPrefabT.Get<WinnerBonusView>()?.HideBoxes();
        if (SlotMachine.instance.OrNull()?._uiManagerSlotMachine is not { } controls)
        {
            Logger.LogError("LobbyTopBar.MoveWinnerBonusToGamePos: "
                + "SlotMachine.instance._uiManagerSlotMachine is null!");
            return;
        }
        if (!controls._winnerBonusInGamePos.Exists())
        {
            Logger.LogError("LobbyTopBar.MoveWinnerBonusToGamePos: "
                + "SlotMachine.instance._uiManagerSlotMachine._winnerBonusInGamePos is null!");
            return;
        }
        var shift = 0f;
        if (TournamentGameUiPanel.instance.OrNull()?._movedReels == true)
            shift += _winnerBonusTournamentShift;
        if (LoadingBackgroundController.IS_SUPER_WIDESCREEN)
            shift += _winnerBonusWidescreenShift;
        PutWinnerBonus(controls._winnerBonusInGamePos, new Vector2(shift, 0));
        _winnerBonusPrefabT.LocalScale = Vector3.One;
        _winnerBonusPrefabT.Active = true;
    }

    private void PutWinnerBonus(Node place, Vector2 offset)
    {
        var bar = _winnerBonusPrefabT!;
        bar.SetParent(place);
        var box = bar.AddBox();
        box.AnchorMin = new Vector2(0.5f);
        box.AnchorMax = box.AnchorMin;
        box.AnchoredPosition = offset;
        bar.SetLayerInTree(place.Layer);
    }
}
