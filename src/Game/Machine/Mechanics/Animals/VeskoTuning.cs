using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>All the chances and prizes of Vesko's machine that its strips don't decide.</summary>
public sealed class VeskoTuning : DataAsset
{
    /// <summary>The tuning while Vesko's machine is loaded, else null.</summary>
    public static VeskoTuning? instance;

    /// <summary>Multiplies what the lines pay.</summary>
    public float _paytableModifier = 1;

    /// <summary>The server decides where the reels stop.</summary>
    public bool _useServerReelIndexes;

    /// <summary>An animal's value as a multiple of the bet.</summary>
    public float _animalBetMod;

    /// <summary>What a box counts before it is filled.</summary>
    public double _defaultAnimalValue;
    public float _captureAnimalChance;
    public int _animalsNeededForBonus;

    /// <summary>An animal comes not by chance, but when the board shows all of <see cref="_animalSymbols"/>.</summary>
    public bool _useTigerMechanicForAnimals;
    public SymbolValue[] _animalSymbols = [];

    public bool _wildStacksEnabled;
    public bool _noRespinsOnWildStack;
    public int _totalLockedReelsAllowed;

    // The chance that a capsule opens and fills its reel with wilds: while no reel is locked, and while one is.
    public float _firstWildStackChance;
    public float _secondWildStackChance;
    public float _firstWildStackChanceFreeSpins;
    public float _secondWildStackChanceFreeSpins;

    /// <summary>The stretches of the bonus game.</summary>
    public Round[] _bonusRounds = [];

    /// <summary>One stretch of the bonus game.</summary>
    public sealed class Round
    {
        public int _minBaskets;
        public int _maxBaskets;

        /// <summary>
        /// What a basket may hold, as shares of the boxes' sum. A share that is named twice comes twice as often.
        /// </summary>
        public double[] _shares = [];
    }
}
