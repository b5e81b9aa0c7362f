using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The sequences that a machine can play, with the chances and the wins that call for each.</summary>
public partial class ReelSpinList : DataAsset
{
    /// <summary>Suspense before a win above <see cref="_suspenseWinLevel"/>.</summary>
    public List<ReelSpinSequenceWithProbability> _genericSequences = [];

    /// <summary>The chance, up to 1, of trying the second list when the first has nothing that suits.</summary>
    public float _percentTryGenericSequences2 = 1;
    public List<ReelSpinSequenceWithProbability> _genericSequences2 = [];

    /// <summary>Suspense for spins that won free spins or a bonus game.</summary>
    public List<ReelSpinSequenceWithProbability> _scatterSequences = [];

    /// <summary>Suspense for spins that could have won free spins or a bonus game.</summary>
    public List<ReelSpinSequenceWithProbability> _scatterMissSequences = [];

    /// <summary>Suspense for spins that win nothing; the backup has its chance when these were not chosen.</summary>
    public List<ReelSpinSequenceWithProbability> _normalMissSequences = [];
    public List<ReelSpinSequenceWithProbability> _backupMissSequences = [];

    /// <summary>The sequence whose first block fills each reel up to a common end.</summary>
    public SingleReelSequence? _appendFiller;

    /// <summary>What each reel does after the filler.</summary>
    public SingleReelSequence? _appendSequence;

    /// <summary>The plain spin.</summary>
    public ReelSpinSequence? _normalSpinNoSuspense;
    public ReelSpinSequence? _freeSpinSequence;

    /// <summary>For special spins, the free ones that a mechanic gives.</summary>
    public ReelSpinSequence? _specialSpinSequence;

    // Null takes the manager's own.
    public ReelSpinSequence? _quickStop;
    public ReelSpinSequence? _quickStopFreeSpins;
    public ReelSpinSequence? _quickStopSpecialSpins;

    /// <summary>When these hold, the board could still bring the feature while the reels stop.</summary>
    public ReelSpinConditionBlock[] _scatterAnticipateConditions = [];

    public VfxOverride[] _vfxOverrides = [];
    public CustomLandingSound[] _customLandingSounds = [];
    public CustomMovementConfig[] _customMovementConfigs = [];

    // Chances from 0 to 1.
    public float _suspenseOnMissPercent;
    public float _suspenseOnBackupMissPercent;
    public float _suspenseOnScatterMissPercent;
    public float _suspenseOnScatterHitPercent;

    // Wins as multiples of the bet.
    public float _suspenseWinLevel;
    public float _bigWinAmount;
    public float _megaWinAmount;
    public float _epicWinAmount;

    /// <summary>The announcer cheers wins above this.</summary>
    public float _randomExclamationAmount;

    /// <summary>Only reels before this one announce that one more symbol is needed.</summary>
    public int _oneMoreSoundReelCutoff = 4;

    /// <summary>Tells developers which sequences each spin could have had.</summary>
    public Template? _reelSpinResultsWriter;

    /// <summary>A theme's own look in place of a shared one.</summary>
    public class VfxOverride
    {
        public ReelSpinVFXConfiguration? _oldVfx;
        public ReelSpinVFXConfiguration? _newVfx;
    }

    /// <summary>A sound that is heard when its symbol lands.</summary>
    public class CustomLandingSound
    {
        public SymbolValue _value;
        public SoundClip? _sound;
    }

    /// <summary>The theme's time for blocks that ask for one.</summary>
    public class CustomMovementConfig
    {
        public ReelSpinMovement _movement;
        public float _time;
    }
}
