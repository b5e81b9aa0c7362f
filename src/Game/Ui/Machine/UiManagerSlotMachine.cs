using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The controls of the machine on screen: spinning, betting, and what was won.</summary>
public partial class UiManagerSlotMachine : Component
{
    private const float WIDE_TABLET_INSET = 36;

    /// <summary>Whether the controls are on; <see cref="UiManager"/> switches them.</summary>
    public bool _slotMachineButtonStatus = true;

    /// <summary>The buttons that <see cref="UiManager"/> switches together.</summary>
    public SpriteButtonWrapper[] _slotMachineButtons = [];

    /// <summary>Touch areas behind the reels.</summary>
    public SpriteButton[] _reelBgButtons = [];

    public SpriteButtonWrapper? _payTable;

    /// <summary>The two message lines, of which one shows.</summary>
    public TextBoxProxy? _xPaysY;
    public TextBoxProxy? _youWonX;

    public Node[] _reelsBackgrounds = [];
    public Node? _rootBet;
    public Node? _bottomBackground;

    /// <summary>What stays bright under a machine's help.</summary>
    public Node[] _helpScreenHighlightedAreas = [];

    /// <summary>Places that a theme's own layout can give to parts of the bars.</summary>
    public Node[] _uiSlots = [];
    public TextBoxProxy? _debugText;

    /// <summary>Sinks out of sight when the machine is left; others hang their views below it.</summary>
    public Node? _uiRoot;
    public SortGroup? _uiFrontRoot;
    public Node? _uiBehindRoot;
    public Node? _leftSideUi;
    public Node? _rightSideUi;
    public Node? _winnerBonusInGamePos;

    /// <summary>Dims the controls behind a banner.</summary>
    public Group? _blackLayers;

    /// <summary>The effect with which free spins begin.</summary>
    public Template? _freeSpinEffectPrefab;

    private SlotMachine _slotMachine = null!;

    /// <summary>Raised with the theme whenever a machine is entered.</summary>
    public static event Action<string>? _onSlotMachinePlayed;

    /// <summary>Reports the visit and gives the banner its look.</summary>
    public static void LoadTheme(SlotMachineThemeConfig theme)
    {
        _onSlotMachinePlayed.Raise(theme._id);
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.play)
        {
            sub2 = TrackingEventSub2.enter_game,
            sub3 = theme._id,
            cnt = 1,
        }, sendToOurTrackingSystem: true);
        BigWinText.instance.OrNull()?.SetCustomBigWinSkin(GameSettings.instance._footprint?.genericBigWin);
    }

    protected override void OnCreated()
    {
        if (SlotMachine.instance is { } machine)
            _slotMachine = machine;
        else
            Logger.LogError("Slot machine not set.");
        _debugText?.Node.Active = false;
        _blackLayers?.Alpha = 0;
        if (GameSettings.instance._isPellham && GameLoadingManager._tabletSlotMachine && Brain._widescreen)
        {
            _leftSideUi?.Box?.AnchoredPosition = new(WIDE_TABLET_INSET, 0);
            _rightSideUi?.Box?.AnchoredPosition = new(-WIDE_TABLET_INSET, 0);
        }
    }

    protected override void OnStart()
    {
        if (ExpManager.instance.Exists())
            ExpManager.instance._starSpewOrigin = _spinButton?.Node;
        _slotMachine.OnStartFreeSpins += OnStartFreeSpins;
        _slotMachine.OnSpinStart += OnSpinStart;
        _slotMachine.OnPayout += OnPayout;
        _slotMachine.OnLoad += OnMachineLoad;
        _slotMachine.OnBeforeDisable += OnBeforeDisable;
        _slotMachine.OnReelsStopped += ShowSpinLook;
        PromoManager.instance?._onCheckedForActivePromos += ChooseBuyButton;
        SetFreeSpinUiEnabled(false, immediate: true);
    }

    protected override void OnDestroyed()
    {
        if (_slotMachine == null!)
            return;
        _slotMachine.OnStartFreeSpins -= OnStartFreeSpins;
        _slotMachine.OnSpinStart -= OnSpinStart;
        _slotMachine.OnPayout -= OnPayout;
        _slotMachine.OnLoad -= OnMachineLoad;
        _slotMachine.OnBeforeDisable -= OnBeforeDisable;
        _slotMachine.OnReelsStopped -= ShowSpinLook;
        PromoManager.instance?._onCheckedForActivePromos -= ChooseBuyButton;
    }

    private void OnMachineLoad(SlotMachineThemeConfig theme)
    {
        TournamentDataManager.instance.OrNull()?.PotentiallyStartTournament();
        if (TournamentDataManager.instance.OrNull()?.ProgressiveTournamentActive() == true)
            SetupProgressiveCounter();
        _uiRoot?.Active = true;
        SetFreeSpinUiEnabled(false, immediate: true);
        ShowPayoutLabel(LAST_WIN);
        ChooseBuyButton();
    }

    private void OnBeforeDisable()
    {
        _counter?.Node.Destroy();
        _counter = null;
        _uiRoot?.Get<Animator>()?.Play("sink");
    }

    [Bindable]
    public void ShowReelsBackgrounds() => SetActive(_reelsBackgrounds, true);

    [Bindable]
    public void HideReelsBackgrounds() => SetActive(_reelsBackgrounds, false);

    [Bindable]
    public void HideUIForFreeSpins() => SetActive([_rootBet, _bottomBackground], false);

    [Bindable]
    public void ResetUIForFreeSpins() => SetActive([_rootBet, _bottomBackground], true);

    /// <summary>Dims the controls.</summary>
    public void TurnOnBlackLayers(float time) => _blackLayers?.FadeTo(1, time);

    /// <summary>Lights the controls again.</summary>
    public void TurnOffBlackLayers(float time) => _blackLayers?.FadeTo(0, time);

    private static void SetActive(ReadOnlySpan<Node?> nodes, bool status)
    {
        foreach (var node in nodes)
            node?.Active = status;
    }
}
