using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The controls of the machine on screen: spinning, betting, and what was won.</summary>
public partial class UiManagerSlotMachine : Component
{
    public SpriteButtonWrapper? _spinButton;
    public SortGroup? _spinButtonCanvas;
    public TextBoxProxy? _spinButtonText;
    public TextBoxProxy? _spinButtonSubText;
    public TextBoxProxy? _autospinLabel;
    public TextBoxProxy? _freeSpinAmountText;
    public TextBoxProxy? _freeSpinsAmountLabel;

    /// <summary>The two message lines, of which one shows.</summary>
    public TextBoxProxy? _xPaysY;
    public TextBoxProxy? _youWonX;

    public SpriteButtonWrapper? _betPlus;
    public SpriteButtonWrapper? _betMinus;
    public SpriteButtonWrapper? _betCycle;
    public SpriteButtonWrapper? _maxBet;
    public SpriteButtonWrapper? _payTable;

    /// <summary>The coin-store button in use.</summary>
    public SpriteButtonWrapper? _buyCredits;

    public Node? _rootBet;
    public Node? _bottomBackground;
    public Node[] _helpScreenHighlightedAreas = [];
    public Node[] _uiSlots = [];

    /// <summary>Hidden while the machine is left; others hang their views below it.</summary>
    public Node? _uiRoot;
    public SortGroup? _uiFrontRoot;
    public Node? _uiBehindRoot;
    public Node? _leftSideUi;
    public Node? _rightSideUi;
    public Node? _jackpotPos;
    public Node? _winnerBonusInGamePos;

    /// <summary>The effect with which free spins begin.</summary>
    public Template? _freeSpinEffectPrefab;

    public void Handle_spinButtonButtonDownEventInternal(bool fromSpinButton) { }
    public void SetFreeSpinUiEnabled(bool status, bool immediate) { }
    public void SetSpinButtonText(int freeSpins) { }
    public void SetSpinButtonTexts(string mainText, string subText) { }
    public void ResetSpinButtonText() { }
    public void SetSpinSubText(string subText) { }
    public void ShowReelsBackgrounds() { }
    public void HideReelsBackgrounds() { }
    public void HideUIForFreeSpins() { }
    public void ResetUIForFreeSpins() { }
    public void ChangeUiFrontLayer(string layer) { }
    public void ResetUiFrontLayer() { }
    public void TurnOnBlackLayers(float time) { }
    public void TurnOffBlackLayers(float time) { }
    public void SetupProgressiveCounter() { }
    public static void LoadTheme(SlotMachineThemeConfig theme) { }
}
