using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineThemeConfig
{
    /// <summary>The reels-and-paytable text.</summary>
    public TextAsset? _tuningConfig;

    /// <summary>Pays are divided by the minimum bet in place of the number of lines.</summary>
    public bool _useMinBet;
    public int _minBet;

    /// <summary>Pays symbols on neighbouring reels, whatever their rows: as many ways as the layout has.</summary>
    public bool _use1024Paylines;

    /// <summary>Pays groups of touching symbols.</summary>
    public bool _useIslandPays;

    /// <summary>Equal symbols in a row on a strip make tall ones of <see cref="_tallSymbolHeight"/> cells.</summary>
    public bool _useTallSymbols;

    /// <summary>Tall symbols may also have fewer cells than that.</summary>
    public bool _variableHeightTallSymbols;
    public int _tallSymbolHeight = 3;

    /// <summary>Symbols that stay single even then.</summary>
    public List<SymbolValue> _ignoredTallSymbols = [];

    /// <summary>Other symbols than the scatter bring the free spins.</summary>
    public bool _usesAlternateFreeSpinSymbol;

    // how many scatters win free spins, and how many win more during them
    public int _scatterWinCount = 3;
    public int _scatterWinCountFreeSpins = 3;

    // what a feature can be expected to bring, in bets
    public float _expectedWinPerFreeSpin;
    public float _expectedWinPerSpecialSpin;
    public float _expectedWinFromBonus;

    /// <summary>Outcomes that the theme gives in place of others.</summary>
    public ForcedWinOverride[] _forcedWinOverrides = [];
}
