using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A cell of a drum: a symbol's normal, lit and blurred picture, with a lamp behind them.</summary>
public sealed partial class ReelSymbol3D : ReelSymbol
{
    // Special symbols overlap their neighbours.
    private const int _SPECIAL_RANK = 5;
    private const float _DEPTH_OF_A_RANK = 0.02f;

    public Picture? _symbol;
    public Picture? _highlight;
    public Picture? _blurred;

    /// <summary>The size of the art, and of its win, as a share of the drawing.</summary>
    public Vector3 _normalScale = Vector3.One;
    public Vector3 _tallScale = Vector3.One;

    /// <summary>How far a tall symbol stands in front of its cell.</summary>
    public float _zOffestTall;

    private bool _isTall;
    private bool _isSpecial;
    private float _extraPosOffset;
    private float _posNoOffset;
    private float _radius;
    private float _cellHeight;

    public override Vector2 WinScale => (Node.LocalScale * _symbolRoot!.LocalScale).AsVector2();

    /// <summary>A tall symbol is drawn by its second piece alone.</summary>
    private bool IsCovered => _isTall && _TallPos != 0;

    public override void Init(int reelId, Node parent, float width, float height)
    {
        base.Init(reelId, parent, width, height);
        Node.SetLayerInTree(Layers.scene3DMask);
    }

    /// <summary>
    /// Where the symbol is; with <paramref name="includeOffset"/> where it would be without its shift in a stack.
    /// </summary>
    public override Vector3 GetPosition(bool includeOffset)
    {
        if (!includeOffset || _extraPosOffset == 0)
            return base.GetPosition(includeOffset);
        var height = _radius * MathF.Sin(float.DegreesToRadians(_posNoOffset));
        return Node.Parent!.ToWorld(Node.LocalPosition with { Y = height });
    }

    public override void SetSpriteData(SymbolSpriteData? data, ReelSpinVFXConfiguration? vfxConfig)
    {
        base.SetSpriteData(data, vfxConfig);
        ShowSymbol();
        _symbol!.Sprite = null;
        _highlight!.Sprite = null;
        _blurred!.Sprite = null;
        _isTall = data != null && !data._stackableShortSymbol && data._tallSymbolPosition >= 0;
        _extraPosOffset = 0;
        // Counted downwards from the piece that draws.
        _TallPos = _isTall ? 1 - data!._tallSymbolPosition : -1;
        _TallSymbolHeight = _isTall ? data!._tallSymbolHeight : 0;
        if (data == null || _SymbolValue == SymbolValue.None || IsCovered)
            return;
        _isSpecial = Symbol.IsSpecialSymbol(_SymbolValue, checkSubstitutions: true);
        _extraPosOffset = _isTall ? 0 : -data._stackPositionOffset;
        TakeSprites(TemplateOf(data));
        if (vfxConfig != null)
            SetVfx(vfxConfig);
    }

    /// <summary>Puts the cell so many degrees above the line of sight, leaning with the drum.</summary>
    public void SetRotation(float pos, float radius, float zOffset)
    {
        _posNoOffset = pos;
        _radius = radius;
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(Math.Clamp(pos + _extraPosOffset, -90, 90)));
        // Lower cells stand nearer.
        var rank = _SymbolId + (_isSpecial ? _SPECIAL_RANK : 0);
        Node.LocalPosition = new Vector3(0, radius * sine, -zOffset - _DEPTH_OF_A_RANK * rank);
        Node.LocalScale = new Vector3(1, cosine, 1);
        // A tall symbol's art is moved from its second piece to the middle of all.
        _symbolRoot!.LocalPosition = _isTall
            ? new Vector3(0, (_TallSymbolHeight - 3) * _cellHeight / 2, -_zOffestTall)
            : Vector3.Zero;
        _symbolRoot.LocalScale = _isTall ? _tallScale : _normalScale;
    }

    public override void PlaySymbolAnim(SymbolHighlight? symbolHighlight,
        PaylineController.PaylineAnimationState? state)
    {
        if (!IsCovered)
        {
            base.PlaySymbolAnim(symbolHighlight, state);
            return;
        }
        var cells = ReelManagerView.instance!.GetSymbols(_ReelId, includeExtra: true)!;
        var drawer = cells.ElementAtOrDefault(_SymbolId - _TallPos) as ReelSymbol3D;
        if (drawer?.IsCovered == false)
            drawer.PlaySymbolAnim(symbolHighlight, state);
    }

    // A stack of short symbols has a drawing for each piece.
    private Template? TemplateOf(SymbolSpriteData data)
    {
        var piece = data._tallSymbolPosition;
        var pieces = data._dynamicHeightTallSymbols;
        if (data._stackableShortSymbol && pieces != null && piece >= 0 && piece < pieces.Length)
            return pieces[piece];
        return data.GetCurrentStaticSymbol(_ReelId);
    }

    private void TakeSprites(Template? template)
    {
        if (template?.Get<SymbolAnimation>() is not { } art)
        {
            Logger.LogError("Reel3dSymbolSlot.SetSpriteData: Static Symbol Animation not set");
            return;
        }
        var normal = art._artProvider?.GetNormalSprite() ?? art._normalSprite ?? art._staticAnimationSR?.Sprite;
        if (normal == null)
            Logger.LogError("Reel3dSymbolSlot.SetSpriteData: no valid sprite " + template.Name);
        var lit = art._artProvider?.GetHighlightSprite() ?? art._highlightSprite;
        _symbol!.Sprite = normal;
        _blurred!.Sprite = art._artProvider?.GetBlurredSprite() ?? art._blurredSprite;
        // A symbol without a lit drawing adds a little of itself, which leaves its outline dark.
        _highlight!.Sprite = lit ?? normal;
        _highlight.Blend = lit != null ? Blend.Alpha : Blend.Additive;
    }
}
