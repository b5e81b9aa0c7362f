using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bar across the top of the lobby and of every machine: balance, keys, level and buttons.</summary>
public partial class LobbyTopBar : Component
{
    public static LobbyTopBar instance = null!;

    /// <summary>The part that slides in and out.</summary>
    public Node? _mainScreenTop;

    /// <summary>Every button of the bar; <see cref="UiManager"/> switches them together.</summary>
    public SpriteButtonWrapper[] _buttons = [];
    public SpriteButtonWrapper? _backButton;
    public SpriteButtonWrapper? _vipButtonW;

    /// <summary>Where coins fly to and burst.</summary>
    public Node? _coinBankFlyTarget;
    public Node? _coinHitFxPos;

    /// <summary>The buttons as places that their windows grow from.</summary>
    public Node? _addCreditsButton;
    public Node? _optionsButton;
    public Node? _infoButton;
    public Node? _paytableButton;
    public Node? _collectionButton;
    public Node? _vipButton;

    /// <summary>Takes the place of the options in an edition with a side menu.</summary>
    public Node? _sidebarButton;

    public CreditBalance? _creditBalance;
    public Node? _piggyBankView;
    public Node? _mysteryGift;
    public KeyManagerUI? _keyManagerUI;
    public KeyManager? _keyManager;

    /// <summary>Named places that an edition's layout moves things to.</summary>
    public Node[] _uiSlots = [];

    /// <summary>How far up the bar hides.</summary>
    public float _hideOffset = 100;
    public float _showOrHideAnimTime = 0.7f;

    private Vector3 _shownPos;

    protected override void OnCreated()
    {
        instance = this;
        _keyManager ??= Brain.instance.OrNull()?._keyManager;
        StartRoutine(DelayedStart());
        var scaler = Get<CanvasAutoScaler>();
        if (scaler?.IsInitialized == false)
            scaler._onInitialized += RememberPlace;
        else
            RememberPlace();
        CreateWinnerBonus(inLobby: true);
        _piggyBankView?.Active = GameSettings.instance._usePiggyBank;
        if (!GameSettings.instance._useMysteryGift)
            _mysteryGift?.Active = false;
        if (_sidebarButton != null && GameSettings.instance._footprint?.globalSidebar.IsNotEmpty() == true)
        {
            _optionsButton?.Active = false;
            _sidebarButton.Active = true;
        }
    }

    protected override void OnStart()
    {
        _backButton?.Show(false, animationTime: 0);
        _vipButtonW?.Show(true, animationTime: 0);
        MoveCreditBalanceToLobbyPos(immediately: true);
    }

    /// <summary>Lets the bar down to its place.</summary>
    public void Show(bool immediately) => SlideTo(_shownPos, immediately);

    /// <summary>Takes the bar up out of sight.</summary>
    public void Hide(bool immediately) => SlideTo(_shownPos + new Vector3(0, _hideOffset, 0), immediately);

    private void SlideTo(Vector3 place, bool immediately)
    {
        if (!_mainScreenTop.Exists())
            return;
        Tween.Kill(_mainScreenTop);
        if (immediately)
            _mainScreenTop.Position = place;
        else
            _mainScreenTop.MoveTo(place, _showOrHideAnimTime).Ease(Ease.OutCubic);
    }

    private void RememberPlace()
    {
        if (Get<CanvasAutoScaler>() is { } scaler)
            scaler._onInitialized -= RememberPlace;
        _mainScreenTop ??= Node;
        _shownPos = _mainScreenTop.Position;
    }

    // What needs the player's record waits for it.
    private IEnumerator DelayedStart()
    {
        while (DataPersister.Existing?._loadedData != true)
            yield return null;
        _keyManager?.DelayedStart();
        // Only the record tells whether the player is through with the bonus, so its bar is made anew.
        CreateWinnerBonus(inLobby: true);
    }
}
