using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The machine on the screen: it runs each spin from request to last coin, and tells everyone of its steps.
/// </summary>
public sealed partial class SlotMachine : Component
{
    public const float NO_WIN_AUTOSPIN_DELAY = 0.5f;

    public static SlotMachine? instance;

    /// <summary>Seconds of one payline pulse.</summary>
    public static float _paylineAnimTime;
    public static float _additionalAutospinDelay;

    public Node? _reelsHolder;
    public Animator? _reelHolderAnimator;

    /// <summary>Holding the spin button switches auto-spin on.</summary>
    public bool _allowAutoSpin = true;

    /// <summary>A press while the reels turn stops them quickly.</summary>
    public bool _allowForceStop = true;
    public Template? _symbolCollectionManagerPrefab;
    public Template? _symbolLandAnimationPrefab;
    public Template? _regularWinMessagesPrefab;

    /// <summary>Set by mechanics that need time after the results of one spin.</summary>
    public float _processingDelay;

    /// <summary>Set by mechanics that tell a part of the payout themselves: the "+amount" leaves it out.</summary>
    public double _toldAmount;

    /// <summary>The pause after a spin that has won free spins.</summary>
    public float _freeSpinsDelay;

    /// <summary>How long the sound of a win keeps the free spins' total back.</summary>
    public float _freeSpinsBannerShowDelay;

    /// <summary>The pause between the last reel's stop and what follows, when the spin has won.</summary>
    public float _delayBeforeAnyWin = 0.25f;

    /// <summary>The same pause when the spin has won nothing.</summary>
    public float _delayNoWin;

    public SlotMachineModel? _model;
    public SlotMachineSpinResolverModel? _spinResolver;

    /// <summary>The controls of the loaded theme.</summary>
    public UiManagerSlotMachine? _uiManagerSlotMachine;

    /// <summary>The symbols that all themes share.</summary>
    public SymbolCollectionManager? _symbolCollectionManager;

    /// <summary>Runs delayed calls that end with the machine.</summary>
    public CallAfterDelayObj? _callAfterDelay;

    /// <summary>The "+amount" above the reels.</summary>
    public RegularWinMessages? _regularWinMessages;

    /// <summary>Where coins fly from: the spin button.</summary>
    public Node? _spewCoinsTransform;

    /// <summary>What is reported of the spins on this machine.</summary>
    public SpinTracking _spinTracking { get; } = new();

    public State _state { get; private set; }

    /// <summary>Where in a spin the machine is.</summary>
    public enum State
    {
        Idle = 0,
        HandlingResults = 1,
        MinigGame = 2,
        FreeSpinsSummary = 3,
        Spinning = 4,
    }

    private static AudioPlayerGlobalAudio? Sounds => AudioPlayer.instance.OrNull()?._globalAudio;
}
