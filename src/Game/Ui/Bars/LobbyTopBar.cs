using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bar across the top of the lobby and of every machine: balance, keys, level and the doors to the windows.</summary>
public partial class LobbyTopBar : Component
{
    public static LobbyTopBar instance = null!;

    public SpriteButtonWrapper[] _buttons = [];
    public SpriteButtonWrapper? _backButton;
    public SpriteButtonWrapper? _quitButton;
    public SpriteButtonWrapper? _vipButtonW;

    /// <summary>Where coins fly to and burst.</summary>
    public Node? _coinBankFlyTarget;
    public Node? _coinHitFxPos;

    public Node? _addCreditsButton;
    public Node? _optionsButton;
    public Node? _infoButton;
    public Node? _paytableButton;
    public Node? _collectionButton;
    public Node? _vipButton;
    public CreditBalance? _creditBalance;
    public Node? _winnerBonusRoot;
    public Node? _piggyBankView;
    public Node? _mysteryGift;
    public KeyManager? _keyManager;

    /// <summary>Named places that an edition's layout moves things to.</summary>
    public Node[] _uiSlots = [];

    protected override void OnCreated() => instance = this;

    public void Show(bool immediately) { }
    public void Hide(bool immediately) { }
    public void SetupForLobby(bool immediately) { }
    public void SetupForSlots(bool immediately) { }
    public void MoveAboveBlack(bool aboveBlack, bool moveXp) { }
    public void MoveCreditBalanceToTop() { }
    public void RestoreCreditBalance() { }
    public void MoveKeyManagerToTop() { }
    public void RestoreKeyManager() { }
    public void AddSlotMachineCallbacks() { }
    public void RemoveSlotMachineCallbacks() { }
    public void SetupTournamentMode() { }
    public void EndTournamentMode() { }
    public void UpdateCustomerSupportBadgeCount() { }
}
