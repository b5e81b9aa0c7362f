using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Chooses a way to spin that suits the outcome, and moves the reels along it onto the final board.</summary>
public sealed partial class ReelSpinManager : Component
{
    public static ReelSpinManager? instance;

    public List<ReelSpinMovementConfiguration> _movementConfigs = [];
    public ReelSpinSequence? _defaultQuickStopReelSequence;
    public ReelSpinSequence? _defaultQuickStopReelSequenceFreeSpins;
    public ReelSpinSequence? _defaultQuickStopReelSequenceSpecialSpins;

    /// <summary>The list of themes and editions that have none of their own.</summary>
    public ReelSpinList? _defaultReelSpinList;

    /// <summary>The sequence that is played when nothing else can be.</summary>
    public ReelSpinSequence? _defaultSpin;
    public List<ReelSpinSequence> _globalTestSequences = [];
    public ReelSpinSequence? _defaultTestSequence;
    public ReelSpinManagerMode _reelSpinManagerMode = ReelSpinManagerMode.UseNewListTech;
    public bool _midSpinLogging;

    /// <summary>Raised when the manager has taken a theme over.</summary>
    public event Action? OnReelSpinManagerSetUpForMachine;

    private int _numReels;
    private SlotMachineModel _slotMachineModel = null!;
    private SymbolCollectionManagerModel _symbolCollectionManagerModel = null!;

    /// <summary>Where sequences come from; all but the last are for trying them out.</summary>
    public enum ReelSpinManagerMode
    {
        Disabled = 0,
        UseGlobalTestSequences = 1,
        UseDefaultTestSequence = 2,

        /// <summary>Plays the default spin, since the settings name no mode.</summary>
        UseModeFromGameSettings = 3,
        UseNewListTech = 4,
    }

    /// <summary>The list of the machine that is being played.</summary>
    public ReelSpinList? _reelSpinList { get; private set; }

    public ReelController[] _reels { get; private set; } = [];

    /// <summary>What is left of the running spin, reel by reel.</summary>
    public List<List<ReelSpinInfo>> _reelSpinInfos { get; private set; } = [];

    public Dictionary<ReelSpinMovement, ReelSpinMovementConfiguration> _movementConfigDict { get; private set; } = [];

    public ReelSpinSequence? _currentSequence { get; private set; }

    /// <summary>The last sequence outside free spins, for reports.</summary>
    public ReelSpinSequence? _currentSequenceForStats { get; private set; }

    public string _currentReelSpinStatsName { get; private set; } = "";

    public ReelSpinAudioAssistant _audio { get; private set; } = null!;

    /// <summary>Takes the reels of the machine that is being entered.</summary>
    public void SetReels(ReelController[] reels) => _reels = reels;
}
