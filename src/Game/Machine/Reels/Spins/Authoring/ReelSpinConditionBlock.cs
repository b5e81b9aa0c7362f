namespace Quillmarsh.Game;

/// <summary>Conditions on a spin's outcome that must all hold, or one of them.</summary>
public class ReelSpinConditionBlock
{
    public ReelSpinCondition[] _conditions = [];
    public bool _negate;
    public bool _or;

    /// <summary>Tests that must all hold; those left at their defaults test nothing.</summary>
    public class ReelSpinCondition
    {
        /// <summary>The symbols to count on the final board.</summary>
        public SymbolValue[] _values = [];

        // 0 sets no limit.
        public int _min;
        public int _max;

        /// <summary>Counts on the whole board.</summary>
        public bool _anyReel;

        /// <summary>Counts on the reel whose next movement is being chosen.</summary>
        public bool _thisReel;

        /// <summary>The reels to look at, counted from 1.</summary>
        public int[] _reelIds = [];
        public bool _reelsStopAtSamePlace;
        public bool _negate;
        public ReelSpinFreeSpinEnum _freeSpinLogic;
        public ReelSpinWinTypeEnum _winType;

        /// <summary>The list's own test for a possible feature must hold too.</summary>
        public bool _willFeatureAnticipate;

        /// <summary>The chance of the condition in percent; 0 draws nothing.</summary>
        public float _percentChance;

        // With either, the condition holds only while it takes just so many scatters to win free spins; 0 asks nothing.
        public int _numSpinsTriggerScatter;
        public int _numSpinsTriggerScatterDuringFreeSpins;

        /// <summary>No board on the way may look better than the final one.</summary>
        public bool _cancelSpinBasedOnMidSpinOutcomes;

        /// <summary>No board on the way may look better than the final one, nor pay at all.</summary>
        public bool _cancelSpinHardcore;

        public void Reset()
        {
            _reelIds = [];
            _values = [];
            _min = 0;
            _max = 0;
            _reelsStopAtSamePlace = false;
            _negate = false;
            _anyReel = false;
            _thisReel = false;
            _freeSpinLogic = ReelSpinFreeSpinEnum.DontCare;
            _winType = ReelSpinWinTypeEnum.DontCare;
            _percentChance = 0;
            _numSpinsTriggerScatter = 0;
            _numSpinsTriggerScatterDuringFreeSpins = 0;
        }
    }
}

/// <summary>What a condition asks about free spins.</summary>
public enum ReelSpinFreeSpinEnum
{
    DontCare = 0,
    FreeSpinning = 1,
    NotFreeSpinning = 2,
    WonFreeSpins = 3,
    WonMoreFreeSpins = 4,
}

/// <summary>What a condition asks about the win.</summary>
public enum ReelSpinWinTypeEnum
{
    DontCare = 0,
    Win = 1,
    DontWin = 2,
    FourOfAKind = 3,
    FiveOfAKind = 4,
    ThreeOfAKind = 5,
    WinWithSymbol = 6,
    WonBonusGame = 7,
    TwoOfAKind = 8,
    WonFeature = 9,
    BigWin = 10,
}
