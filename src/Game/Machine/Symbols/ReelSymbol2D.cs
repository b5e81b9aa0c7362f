using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A cell of a flat reel, showing still art until it wins.</summary>
public sealed partial class ReelSymbol2D : ReelSymbol
{
    private Node _animationHolder = null!;
    private SymbolAnimation? _symbolAnimation;
    private SymbolAnimation? _substituteAnimation;
    private ReelSymbol? _overrideAnimationSymbol;

    public override void Init(int reelId, Node parent, float width, float height)
    {
        base.Init(reelId, parent, width, height);
        _animationHolder = new Node("Anim Holder", Node) { Layer = Node.Layer };
    }

    /// <summary>Puts the cell so far below the reel's middle.</summary>
    public void UpdatePosition(float yPos, float z) => Node.LocalPosition = new Vector3(0, -yPos, z);

    /// <summary>Draws the symbol out along its way; the pieces of a tall one must stay together.</summary>
    public void ShowSpeed(float stretch, bool blurred)
    {
        _symbolRoot!.LocalScale = new Vector3(1, _TallPos < 0 ? stretch : 1, 1);
        _symbolAnimation.OrNull()?.ShowBlurred(blurred);
        _substituteAnimation.OrNull()?.ShowBlurred(blurred);
    }

    public override void SetSpriteData(SymbolSpriteData? data, ReelSpinVFXConfiguration? vfxConfig)
    {
        base.SetSpriteData(data, vfxConfig);
        if (data != null)
            CreateStaticAnimation(data);
        ShowSymbol();
    }

    public override void ClearData()
    {
        HideExpandingAnim();
        LeaveTallSymbol();
        Release(ref _symbolAnimation);
        Release(ref _substituteAnimation);
        base.ClearData();
        _overrideAnimationSymbol = null;
        HideComet();
    }

    /// <summary>The cell has no art of its own.</summary>
    public bool IsMissingSprite() => !_symbolAnimation.Exists();

    /// <summary>Lets another cell play this one's wins.</summary>
    public void SetOverrideAnimation(ReelSymbol? symbol) => _overrideAnimationSymbol = symbol;

    /// <summary>Shows some other symbol's art in a cell that has none of its own.</summary>
    public void SetSubstituteSymbol(SymbolSpriteData? data)
    {
        if (data == null || StaticTemplateOf(data) is not { } template)
            return;
        _substituteAnimation = Attach(template, Vector3.Zero, "substitute-static-animation", Layers.symbolsLayerMask);
        ShowSymbol();
    }

    /// <summary>
    /// Gives the cell its still art. Of a tall symbol the lowest piece carries it, or the first that is on the reel.
    /// </summary>
    internal void CreateStaticAnimation(SymbolSpriteData data, bool carriesTallSymbol = false)
    {
        // The record is shared by all cells with this symbol and changes with the next one that enters.
        _TallPos = data._stackableShortSymbol ? -1 : data._tallSymbolPosition;
        _TallSymbolHeight = _TallPos < 0 ? 0 : data._tallSymbolHeight;
        if (_TallPos > 0 && !carriesTallSymbol)
            return;
        var template = StaticTemplateOf(data);
        if (template == null)
        {
            Logger.LogError("Symbol static animation not assigned " + data._symbolValue);
            return;
        }
        var isTall = _TallPos >= 0;
        if (_TallSymbolHeight > 0 && data._dynamicHeightTallSymbols is { } variants
            && _TallSymbolHeight <= variants.Length)
            template = variants[_TallSymbolHeight - 1];
        var place = isTall ? LocalPositionForTallPosition() : Vector3.Zero;
        // 50 more, so that art with an offset stands before all art without one.
        if (Math.Abs(data._zOffset) > 1e-4f)
            place.Z -= data._zOffset + 50;
        _symbolAnimation = Attach(template, place, isTall ? "tall-static-animation" : "static-animation",
            Layers.symbolsLayerMask);
        _AttachedTallSymbol = isTall ? _symbolAnimation : null;
    }

    private Template? StaticTemplateOf(SymbolSpriteData data) =>
        data.GetCurrentStaticSymbol(_ReelId) ?? data._symbolAnimationPrefab;

    public override void OnSymbolStopped(bool visible)
    {
        _UniqueMaskId = SymbolMask.GetMaskIdForCell(_ReelId, _SymbolId);
        _symbolAnimation.OrNull()?.SetMaskId(_UniqueMaskId);
        _symbolAnimation.OrNull()?.ReelStopped();
        _substituteAnimation.OrNull()?.ReelStopped();
        if (visible)
            CometExplode();
        else
            HideComet();
    }

    public override void PlaySymbolAnim(SymbolHighlight? symbolHighlight,
        PaylineController.PaylineAnimationState? state)
    {
        if (!Node.ActiveInTree || _ignoreAnimation)
            return;
        if (_overrideAnimationSymbol.Exists())
            _overrideAnimationSymbol.PlaySymbolAnim(symbolHighlight, state);
        else if (_isExpanded && !_dummyExpand)
        {
            if (_SpriteData?._expandingSymbolAnimation != null)
                PlayCustomAnimation(OffScreenCameras.AnimationSource.Expanding, state, customAnim: null, animTime: 0);
        }
        else if (_AttachedTallSymbolOwner.Exists())
            _AttachedTallSymbolOwner.PlaySymbolAnim(symbolHighlight, state);
        else
            PlayCustomAnimation(OffScreenCameras.AnimationSource.Normal, state,
                customAnim: _dummyExpand ? _expandingSymbolAnimation : null, animTime: 0);
    }
}
