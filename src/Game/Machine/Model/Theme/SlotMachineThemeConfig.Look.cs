using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineThemeConfig
{
    public NewConfig _config = new();
    public float _3dSymbolHighlightAlpha = 0.7f;

    public SymbolValue[] _helpScreenSymbols = [];
    public string _helpTitle = "";

    /// <summary>Explains the symbols of the help screen in place of the frame's tutorial.</summary>
    public MachineSymbolTutorial? _customTutorial;
    public bool _showPaytableOnStart;

    /// <summary>The paytable has the <see cref="_multiSymbolPages"/>.</summary>
    public bool _useMultiSymbolsPageWithDescLayout;
    public MultiSymbolPaytablePageConfig[] _multiSymbolPages = [];
    public Paytable.CustomPageInfo[] _paytablePages = [];

    public bool _useCustomReelPadding;
    public float _customReelPadding = 3;
    public bool _useCustomIconsSize;
    public Vector2 _customIconSize;

    /// <summary>How much larger the part of a reel is that can be seen.</summary>
    public Vector2 _extraReelMask;

    /// <summary>The further a winning scatter is from the reels' middle, the flatter is its light.</summary>
    public bool _scaleSymbolsBasedOnDistance;

    public bool _useCustomPaylinesColor;
    public Color _customPaylinesColor = Color.White;
    public bool _useRainbowPaylinesColor;
    public bool _highlightScatterPaylines = true;

    /// <summary>The stop that the reels show when the machine opens, for all or for each.</summary>
    public int _reelStripStart;
    public bool _usePerReelStripStart;
    public int[] _perReelStripStart = [];

    /// <summary>The reels move as a whole, and the moving views of their symbols follow.</summary>
    public bool _reelsHolderAnimates;
    public ReelSpinList? _reelSpinList;

    /// <summary>What free spins are called here, in the machine's own letters, over their total.</summary>
    public Sprite? _totalWords;

    public Template? _fxPaylinePrefab;
    public Template? _fxExpandPrefab;
    public Template? _fxBonusSymbolPrefab;
    public Template? _fxSymbolFramePrefab;
    public Template? _fxTallSymbolFramePrefab;

    // either kind lands with a comet
    public SymbolValue _cometSymbol = SymbolValue.Hi_Bonus;
    public List<SymbolValue> _flyBySymbols = [SymbolValue.Hi_Bonus, SymbolValue.Hi_Scatter];

    // the theme's first and second colour, for the lights of reels and of symbols
    public Color _vfxColorNormalReels = Color.White;
    public Color _vfxColorNormalSymbols = Color.White;
    public Color _vfxColorSecondaryReels = Color.White;
    public Color _vfxColorSecondarySymbols = Color.White;

    /// <summary>The colours of a cabinet's parts.</summary>
    public List<CustomSlotMachineParts.GroupSettings> _partsSettings = [];

    /// <summary>True for symbols that a comet flies with.</summary>
    public bool IsFlyBySymbol(SymbolValue sv) => sv == _cometSymbol || _flyBySymbols.Contains(sv);

    /// <summary>The theme's pictures around the symbols.</summary>
    public sealed class NewConfig
    {
        public Sprite? _reelBg;

        /// <summary>The layout's reel and cell in the theme's own dress.</summary>
        public Template? _reel;
        public Template? _cell;

        /// <summary>
        /// The theme's own <see cref="SlotMachineExtras"/>,
        /// with its own controls, in place of the layout's.
        /// </summary>
        public Template? _extras;

        /// <summary>False leaves the board bright while its wins are shown.</summary>
        public bool _dimsForWins = true;

        /// <summary>Moves the reels from where their layout has them.</summary>
        public Vector3 _reelsShift;
    }
}
