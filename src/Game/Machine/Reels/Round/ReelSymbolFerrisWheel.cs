using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A cell of a wheel: still art that stays upright, and shrinks as its bay turns away.</summary>
public sealed class ReelSymbolFerrisWheel : ReelSymbol
{
    // Past the outer rows it dwindles within so many degrees, or its tip would show at the window's edge.
    private const float DWINDLES_FROM = 45, DWINDLES_WITHIN = 30;

    /// <summary>The size of the art, and of its win, as a share of the drawing.</summary>
    public float _tempScaleMod = 1;

    private SymbolAnimation? _staticAnimation;

    public override Vector2 WinScale => Node.LocalScale.AsVector2() * _tempScaleMod;

    public override void Init(int reelId, Node parent, float width, float height)
    {
        base.Init(reelId, parent, width, height);
        Node.SetLayerInTree(Layers.scene3DMask);
    }

    /// <summary>Puts the cell so many degrees above the line of sight.</summary>
    public void Ride(float degrees, float radius, float blur)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(Math.Clamp(degrees, -90, 90)));
        Node.LocalPosition = new Vector3(0, radius * sine, 0);
        var size = cosine * Math.Clamp(1 - (Math.Abs(degrees) - DWINDLES_FROM) / DWINDLES_WITHIN, 0, 1);
        Node.LocalScale = new Vector3(size, size, 1);
        _staticAnimation.OrNull()?.ShowBlurred(blur > 0.5f);
    }

    public override void SetSpriteData(SymbolSpriteData? data, ReelSpinVFXConfiguration? vfxConfig)
    {
        base.SetSpriteData(data, vfxConfig);
        ShowSymbol();
        if (data?.GetCurrentStaticSymbol(_ReelId) is { } template)
            _staticAnimation = Attach(template, Vector3.Zero, "static-animation", Layers.scene3DMask, _tempScaleMod);
    }

    public override void ClearData()
    {
        base.ClearData();
        Release(ref _staticAnimation);
    }
}
