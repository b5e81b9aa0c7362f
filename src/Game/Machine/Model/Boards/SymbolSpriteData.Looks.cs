using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SymbolSpriteData
{
    /// <summary>Each cell of a tall symbol has a drawing of its own, and all together make a stack.</summary>
    public bool _stackableShortSymbol;

    /// <summary>Shifts the drawing on a round reel, in degrees.</summary>
    public float _stackPositionOffset;
    public bool _useReplacementSymbolAnimation;
    public int[] _reelsToUseReplacement = [];

    /// <summary>The still views of a tall symbol, one for each height; of a stack, one for each piece.</summary>
    public Template[]? _dynamicHeightTallSymbols;
    public Template? _symbolAnimationPrefab;
    public Template? _symbolStaticPrefab;
    public Template? _expandingSymbolAnimation;
    public Template? _replacementStaticSymbolAnimation;
    public float _zOffset;

    /// <summary>Puts the moving view before or behind those of other symbols.</summary>
    public float _offscreenCameraDepthOffset;

    /// <summary>A template cell of a theme's symbol; with setup skipped it only knows which one.</summary>
    public SymbolSpriteData(Symbol symbol, bool skipSetup) : this(symbol._value)
    {
        if (skipSetup)
            return;
        _symbolAnimationPrefab = symbol._symbolAnimation;
        _symbolStaticPrefab = symbol._symbolStatic;
        if (_symbolAnimationPrefab == null && _symbolStaticPrefab == null && !symbol._stackableShortSymbol)
            Logger.LogError("No symbol animation attached to symbol:  " + symbol._name);
        if (symbol._dynamicHeightStaticSymbols.Length > 0)
            _dynamicHeightTallSymbols = [.. symbol._dynamicHeightStaticSymbols];
        _stackableShortSymbol = symbol._stackableShortSymbol;
        _stackPositionOffset = symbol._stackPositionOffset;
        _expandingSymbolAnimation = symbol._expandingSymbolAnimation;
        if (symbol._useReplacementSymbolAnimation && symbol._replacementStaticSymbolAnimation != null)
        {
            _useReplacementSymbolAnimation = true;
            _replacementStaticSymbolAnimation = symbol._replacementStaticSymbolAnimation;
            _reelsToUseReplacement = symbol._reelsToUseReplacement;
        }
        _zOffset = symbol._zOffset;
        _offscreenCameraDepthOffset = symbol._offscreenCameraDepthOffset;
        _tallSymbolHeight = symbol._paytableHints._symbolHeight;
    }

    /// <summary>The symbol's still view on that reel.</summary>
    public Template? GetCurrentStaticSymbol(int reelId)
    {
        bool isReplaced = _useReplacementSymbolAnimation && _replacementStaticSymbolAnimation != null
            && Array.IndexOf(_reelsToUseReplacement, reelId) >= 0;
        return isReplaced ? _replacementStaticSymbolAnimation : _symbolStaticPrefab;
    }

    /// <summary>The moving view, or the still one where there is none; reel -1 means no reel in particular.</summary>
    public Template? GetAnimationPrefab(int reelId) =>
        _symbolAnimationPrefab ?? (reelId == -1 ? _symbolStaticPrefab : GetCurrentStaticSymbol(reelId));

    internal void TakeLooksOf(SymbolSpriteData template)
    {
        _symbolAnimationPrefab = template._symbolAnimationPrefab;
        _symbolStaticPrefab = template._symbolStaticPrefab;
        _dynamicHeightTallSymbols = template._dynamicHeightTallSymbols is { } tall ? [.. tall] : null;
        _stackableShortSymbol = template._stackableShortSymbol;
        _stackPositionOffset = template._stackPositionOffset;
        _expandingSymbolAnimation = template._expandingSymbolAnimation;
        _useReplacementSymbolAnimation = template._useReplacementSymbolAnimation;
        _replacementStaticSymbolAnimation = template._replacementStaticSymbolAnimation;
        _reelsToUseReplacement = template._reelsToUseReplacement;
        _zOffset = template._zOffset;
        _offscreenCameraDepthOffset = template._offscreenCameraDepthOffset;
    }
}
