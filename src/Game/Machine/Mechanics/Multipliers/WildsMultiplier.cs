using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Multiplies the wins that wilds take part in. Another mechanic decides in which spins.</summary>
public sealed partial class WildsMultiplier : CustomMechanics
{
    public MultiplierLogic _multiplierLogic;
    public MulitiplierGeneration _mulitiplierGeneration;

    /// <summary>How often each multiplier is drawn, one table a line.</summary>
    public TextAsset? _configWeights;

    /// <summary>The multiplier of the two constant kinds of logic.</summary>
    public int _constantMulitplier = 3;

    /// <summary>Several wilds in one win multiply each other.</summary>
    public bool _stackMultipliers;

    /// <summary>The wilds that multiplied wins of the spin.</summary>
    public List<WildEntry> _wilds { get; private set; } = [];

    /// <summary>Some win of the spin was multiplied.</summary>
    public bool _triggered { get; private set; }

    /// <summary>The number of free spins that chose the last board's table of multipliers.</summary>
    public int _currentNumberOfFreeSpins { get; private set; }

    /// <summary>Where a multiplier comes from.</summary>
    public enum MultiplierLogic
    {
        /// <summary>Drawn from the table for the number of free spins.</summary>
        DependsOnNumberOfFreeSpins = 0,

        /// <summary>Drawn from the one table for all spins.</summary>
        SimpleShuffleBag = 1,

        /// <summary>The same for every win with a wild.</summary>
        ConstantMultiplier = 2,

        /// <summary>Drawn as with <see cref="SimpleShuffleBag"/>.</summary>
        StackingShuffleBag = 3,

        /// <summary>The same for every win, with or without a wild.</summary>
        ConstantMulitiplierNoWilds = 4,
    }

    /// <summary>How many multipliers a board draws.</summary>
    public enum MulitiplierGeneration
    {
        /// <summary>One multiplier for all wilds of a board.</summary>
        OneForAll = 0,

        /// <summary>Each wild has its own.</summary>
        Individual = 1,
    }

    protected override void Init()
    {
        _wilds = [];
        ReadWeights(_configWeights);
        _model.OnSpinReels += OnSpinReels;
    }

    public override void Unload() => _model.OnSpinReels -= OnSpinReels;

    private void OnSpinReels() => _triggered = false;

    /// <summary>One wild on the board and what it multiplied by.</summary>
    public sealed class WildEntry
    {
        /// <summary>The reel, which is a row of the board's array.</summary>
        public int _row = -1;

        /// <summary>The place on that reel, which is a column of the board's array.</summary>
        public int _col = -1;
        public int _multiplier = 1;

        /// <summary>
        /// The place, in its line of the weights, of the board's last multiplier; the sound goes by it.
        /// </summary>
        public int _index = 1;
    }
}
