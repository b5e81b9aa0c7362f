using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A cell of a drum: a symbol's normal, lit and blurred picture one over the other, with a lamp behind them.</summary>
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

    public override Vector3 GetPosition(bool includeOffset) => includeOffset && _extraPosOffset != 0
        ? Node.Parent!.ToWorld(Node.LocalPosition with { Y = _radius * MathF.Sin(float.DegreesToRadians(_posNoOffset)) })
        : base.GetPosition(includeOffset);

    public override void SetSpriteData(SymbolSpriteData? data, ReelSpinVFXConfiguration? vfxConfig)
    {
        base.SetSpriteData(data, vfxConfig);
        ShowSymbol();
        _symbol!.Sprite = _highlight!.Sprite = _blurred!.Sprite = null;
        _isTall = data is { _stackableShortSymbol: false, _tallSymbolPosition: >= 0 };
        _extraPosOffset = 0;
        (_TallPos, _TallSymbolHeight) = _isTall ? (1 - data!._tallSymbolPosition, data._tallSymbolHeight) : (-1, 0);
        if (data == null || _SymbolValue == SymbolValue.None || IsCovered)
            return;
        _isSpecial = Symbol.IsSpecialSymbol(_SymbolValue, true);
        _extraPosOffset = data._stackPositionOffset * _TallPos;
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
        Node.LocalPosition = new Vector3(0, radius * sine,
            -zOffset - _DEPTH_OF_A_RANK * (_SymbolId + (_isSpecial ? _SPECIAL_RANK : 0)));
        Node.LocalScale = new Vector3(1, cosine, 1);
        _symbolRoot!.LocalPosition = _isTall
            ? new Vector3(0, (_TallSymbolHeight - 3) * _cellHeight / 2, -_zOffestTall)
            : Vector3.Zero;
        _symbolRoot.LocalScale = _isTall ? _tallScale : _normalScale;
    }

    public override void PlaySymbolAnim(SymbolHighlight? symbolHighlight,
        PaylineController.PaylineAnimationState? state)
    {
        if (!IsCovered)
            base.PlaySymbolAnim(symbolHighlight, state);
        else if (ReelManagerView.instance!.GetSymbols(_ReelId, true)!.ElementAtOrDefault(_SymbolId - _TallPos) is ReelSymbol3D { IsCovered: false } drawer)
            drawer.PlaySymbolAnim(symbolHighlight, state);
    }

    private Template? TemplateOf(SymbolSpriteData data) =>
        data is { _stackableShortSymbol: true, _tallSymbolPosition: >= 0 and var piece, _dynamicHeightTallSymbols: { } pieces } && piece < pieces.Length
            ? pieces[piece]
            : data.GetCurrentStaticSymbol(_ReelId);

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
