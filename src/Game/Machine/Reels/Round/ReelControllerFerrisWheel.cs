using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A wheel: bays between dividers, in which the symbols ride upright.</summary>
public sealed class ReelControllerFerrisWheel : RoundReelController
{
    // What stands between racing bays would flicker at full strength.
    private const float _RACING_DIVIDER_ALPHA = 0.45f;

    public int _segments = 12;

    /// <summary>Copied onto every border between two bays, and drawn at the size below.</summary>
    public Picture? _dividerGo;
    public Node? _dividerRoot;
    public float _dividerWidth = 150;
    public float _dividerThickness = 30;

    /// <summary>Wheels stand apart by this and their dividers' width, whatever the layout says.</summary>
    public float _reelPadding = 16;
    public float _reelDepthOffset;

    /// <summary>Details that can't be made out on a turning wheel.</summary>
    public Group? _whileResting;

    /// <summary>The spray that flies while the wheel races.</summary>
    public Particles? _spray;

    /// <summary>The splash that is thrown once as the wheel lands.</summary>
    public Particles? _splash;

    private readonly List<Picture> _dividers = [];
    private float _turned;

    public float _segmentAngle => 360f / _segments;

    public override void Init(int id, ReelsConfig reelsConfig, Node parent, float reelWidth, float reelPadding)
    {
        base.Init(id, reelsConfig, parent, _dividerWidth, _reelPadding);
        Node.LocalPosition += new Vector3(0, 0, _reelDepthOffset);
        if (!_dividerGo.Exists())
            return;
        _dividerGo.Size = new Vector2(_dividerWidth, _dividerThickness);
        for (var i = 0; i < _segments; i++)
            _dividers.Add(_dividerGo.Node.Clone(_dividerRoot).Get<Picture>()!);
        _dividerGo.Node.Active = false;
    }

    public override void ReelIsLanding() => _splash.OrNull()?.Play();

    public override void SetReelVFX(List<ReelSpinVFXConfiguration> vfx)
    {
        if (FirstReelEffect(vfx) is { } effect)
            _anticipationEffect.OrNull()?.Active = effect._anticipationOn;
    }

    protected override float SymbolDistanceIn(SlotMachineThemeConfig themeConfig) => _segmentAngle;

    protected override void UpdateSymbolPosition(ReelSymbol symbol, float posMod) =>
        ((ReelSymbolFerrisWheel)symbol).Ride(AngleOf(posMod), CellRadius, Blur);

    protected override void UpdateReelBackground(float distance) => _turned = (_turned - distance) % 360;

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var blur = HasReported ? 0 : Blur;
        _whileResting.OrNull()?.Alpha = 1 - blur;
        _spray.OrNull()?.Emitting = blur > 0;
        // Whole bays by the way that the wheel has come, the rest by where the cells stand.
        var turn = MathF.Round((_turned - _reelPosition) / _segmentAngle) * _segmentAngle + _reelPosition;
        // An odd number of rows has a bay in the middle, and its borders half a bay away.
        var firstBorder = _centerOffset % 1;
        for (var i = 0; i < _dividers.Count; i++)
        {
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(turn + _segmentAngle * (i + firstBorder)));
            _dividers[i].Node.LocalPosition = _dividerGo!.Node.LocalPosition + new Vector3(0, _radius * sine, 0);
            _dividers[i].Tint = Color.White.WithAlpha(cosine > 0 ? float.Lerp(1, _RACING_DIVIDER_ALPHA, blur) : 0);
        }
    }
}
