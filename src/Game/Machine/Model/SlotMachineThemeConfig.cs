/*
 * Holds a theme's settings as plain fields with defaults, which the model reads when it fetches
 * bets, replaces forced wins and names its saved entries.
 */
namespace Quillmarsh.Game;

/// <summary>Everything that one machine theme decides for itself; this part is its mathematics.</summary>
public partial class SlotMachineThemeConfig
{
    public string _name = "";
    /// <summary>
    /// Ends the record keys for free spins and unseen bonus games, so a changed id loses sight of
    /// what players have saved.
    /// </summary>
    public string _id = "";
    public ReelsConfig.ReelsConfiguration _reelConfigId;
    public ReelsConfig? __reelsConfig;

    public bool _useMinBet;
    public int _minBet;
    public bool _use1024Paylines;
    public bool _useIslandPays;

    public bool _useTallSymbols;
    public bool _variableHeightTallSymbols;
    public int _tallSymbolHeight = 3;
    public List<SymbolValue> _ignoredTallSymbols = [];

    public bool _usesAlternateFreeSpinSymbol;
    public int _scatterWinCount = 3;
    public int _scatterWinCountFreeSpins = 3;
    public SymbolValue _extraSuspenseSymbol = SymbolValue.None;

    public float _expectedWinPerFreeSpin;
    public float _expectedWinPerSpecialSpin;
    public float _expectedWinFromBonus;

    public bool _useCustomExperienceFromBet;
    public double _customExperienceFromBet = 0.8;

    /// <summary>
    /// The first entry with a matching _fromWin is taken, even before the check for impossible
    /// outcomes.
    /// </summary>
    public ForcedWinOverride[] _forcedWinOverrides = [];

    public SlotMachineThemeConfig _themeConfig => this;
}
