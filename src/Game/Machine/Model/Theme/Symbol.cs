using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>How one symbol of a theme looks and what the paytable says about it.</summary>
public sealed partial class Symbol : Component
{
    public const SymbolValue BONUS_GAME_SYMBOL = SymbolValue.Hi_Bonus;
    public const SymbolValue EXP_SYMBOL = SymbolValue.Xp_Star;
    public const SymbolValue MAX_LOW_SYMBOL = SymbolValue.Low7;
    public const SymbolValue MAX_MID_SYMBOL = SymbolValue.Mid7;
    public const SymbolValue TOURNAMENT_SYMBOL = SymbolValue.Tournament_Symbol;
    public const SymbolValue JACKPOT_SYMBOL = SymbolValue.Jackpot_Symbol;

    public SymbolValue _value;

    /// <summary>The picture on the reels and the one in the paytable.</summary>
    public Sprite? _sprite;
    public Sprite? _art;

    public string _name = "";
    public string _desc = "";

    /// <summary>What the help on entering says of it, under that title or its name.</summary>
    public string _hint = "";
    public string _hintTitle = "";

    /// <summary>Clips for a payline's highlight, which plays the one called "clip".</summary>
    public AnimationSet? _anim;

    // A symbol's file may state these, and they change nothing.
    public int _numAnimLoops = 3;
    public Sprite? _expandingAnimationFrame;

    /// <summary>Draws the symbol in front of others, and its moving view in front of theirs.</summary>
    public float _zOffset;
    public float _offscreenCameraDepthOffset;

    /// <summary>Pictures that cover several cells, the tallest last; the paytable shows that one.</summary>
    public Sprite[] _tallSymbolSprites = [];

    /// <summary>The still views of a tall symbol, by its height.</summary>
    public Template[] _dynamicHeightStaticSymbols = [];

    /// <summary>Each cell of a tall symbol has a drawing of its own, and all together make a stack.</summary>
    public bool _stackableShortSymbol;

    /// <summary>Shifts the drawing on a round reel, in degrees.</summary>
    public float _stackPositionOffset;

    /// <summary>The moving view and the still one; one of them is needed.</summary>
    public Template? _symbolAnimation;
    public Template? _symbolStatic;

    /// <summary>Plays when the symbol grows over its reel.</summary>
    public Template? _expandingSymbolAnimation;

    /// <summary>Another still view for some of the reels.</summary>
    public Template? _replacementStaticSymbolAnimation;
    public bool _useReplacementSymbolAnimation;
    public int[] _reelsToUseReplacement = [];

    public PaytableHints _paytableHints = new();

    /// <summary>Further pages about the symbol in the paytable, each with a text of its own.</summary>
    public PaytableHints[] _additionalPaytableHints = [];

    /// <summary>The symbol's picture in the paytable and the help.</summary>
    public Sprite? PaytableArt => _art ?? _sprite;

    public static bool IsLowSymbol(SymbolValue value) => value is >= SymbolValue.Low1 and <= MAX_LOW_SYMBOL;

    public static bool IsMidSymbol(SymbolValue value) => value is > MAX_LOW_SYMBOL and <= MAX_MID_SYMBOL;

    /// <summary>
    /// True for wilds, scatters and their kind;
    /// when asked also for what stands in for others in the loaded theme.
    /// </summary>
    public static bool IsSpecialSymbol(SymbolValue value, bool checkSubstitutions)
    {
        if (value is SymbolValue.Hi_Wild or SymbolValue.Hi_Bonus or SymbolValue.Hi_Scatter
            or SymbolValue.Hi_Expanding_Scatter or SymbolValue.Hi_Expanding_Wild
            or SymbolValue.Hi_Special1 or SymbolValue.Jackpot_Symbol)
            return true;
        return checkSubstitutions && SlotMachineModel.Current?._spinResolver._substitutionData.Contains(value) == true;
    }

    /// <summary>How the paytable shows a symbol.</summary>
    public sealed class PaytableHints
    {
        /// <summary>The symbol has a page of its own.</summary>
        public bool _wholeScreen;
        public bool _isTallSymbol;
        public bool _isExpandingSymbol;

        /// <summary>The symbol's height in cells, on the board too.</summary>
        public int _symbolHeight = 1;

        /// <summary>Moves a low symbol to the pictures, or a middle one to the letters.</summary>
        public bool _isMidSymbol;
        public bool _isLowSymbol;
        public bool _hidden;

        /// <summary>The symbol's own page has this title, the line below it, and the explanation.</summary>
        public string _caption = "";
        public string _captionDetails = "";
        public string _bodyText = "";

        /// <summary>A symbol's file may state it, and it changes nothing.</summary>
        public bool _showPayoutsOnWholePage;

        /// <summary>Lists the symbol among the others too, though it is shown on a page of its own.</summary>
        public bool _duplicateInAllList;

        /// <summary>Shown in place of the real pays.</summary>
        public float[] _customPayouts = [];

        /// <summary>The heights of the drawing and of the pays under it, in place of the usual ones.</summary>
        public float _customPayoutOffestHeight;
        public float _customPayoutBoxHeight;
        public bool _useCustomScale;
        public Vector3 _customScale = Vector3.One;

        /// <summary>
        /// Draws the symbol several times, one above the other; a start offset of half a step centres them.
        /// </summary>
        public bool _showStacked;
        public int _stackedCount = 3;
        public float _stackedOffset = 135;
        public float _stackedStartOffset = 70;
        public float _stackedZOffset;

        /// <summary>What the paytable calls the symbol's group, in place of the group's own name.</summary>
        public string _groupNameOverride = "";
    }
}
