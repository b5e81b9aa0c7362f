using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// What drums and wheels share: they turn about a level axle,
/// are seen straight on, and count their way in degrees.
/// </summary>
public abstract class RoundReelController : ReelController
{
    public float _radius = 300;

    /// <summary>The height of the opening through which the reel is seen.</summary>
    public float _windowHeight = 440;

    /// <summary>
    /// The round face behind the symbols;
    /// it bears the theme's reel background unless it has a picture of its own.
    /// </summary>
    public DrumSurface? _drum;
    public ReelMask? _reelMask;
    public HitArea? _reelEditCollider;

    /// <summary>Shown while the reel could bring the feature.</summary>
    public Node? _anticipationEffect;

    /// <summary>Symbols a second at which they begin to blur; with one more they are wholly blurred.</summary>
    public float _blurStart = 4;

    /// <summary>How high a cell is while it faces the player.</summary>
    public float CellHeight => 2 * _radius * MathF.Sin(float.DegreesToRadians(_symbolDistanceHalf));

    /// <summary>From the axle to the middle of a cell, which lies flat between its borders on the rim.</summary>
    protected float CellRadius => _radius * MathF.Cos(float.DegreesToRadians(_symbolDistanceHalf));

    /// <summary>From 0, sharp, to 1, wholly blurred.</summary>
    protected float Blur => Math.Clamp(_reelSpeed - _blurStart, 0, 1);

    public override void OnMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        base.OnMachineLoad(themeConfig);
        // The degrees by which the rim moves one unit, so that a dragged reel keeps up with the pointer.
        _reelEditMod = float.RadiansToDegrees(1 / _radius);
        var window = new Vector2(_reelWidth, _windowHeight);
        var padding = new Vector2(_maskIncludesPadding ? themeConfig._ReelPadding : 0, 0);
        _reelMask.OrNull()?.CreateMask(window + themeConfig._extraReelMask + padding);
        _reelEditCollider.OrNull()?.Size = window;
        if (_drum.Exists())
        {
            _drum.Sprite ??= themeConfig._config._reelBg;
            _drum.Wrap(_radius, _reelWidth, _symbolDistance, _numTotalSymbols);
        }
        Reels3dCamera.instance.OrNull()?._main!.Enabled = true;
    }

    public override void OnMachineDisable()
    {
        base.OnMachineDisable();
        SymbolPoolManager.DestroyPools();
        Reels3dCamera.instance.OrNull()?._main!.Enabled = false;
    }

    public override void ReelHasStopped()
    {
        _reelSpeed = 0;
        base.ReelHasStopped();
    }

    public override void SetReelBackground(Texture texture, Vector2 scale, Vector2 offset) =>
        _drum.OrNull()?.Sprite = new Sprite
        {
            Name = "reel background",
            Texture = texture,
            Uv = new Rect(offset.X, offset.Y, scale.X, scale.Y),
            Size = Vector2.One,
        };

    protected override void FinishDrag()
    {
        base.FinishDrag();
        _reelSpeed = 0;
        UpdateReelPosition();
    }

    // The face repeats with each cell, so it turns by the cells' place alone and can never slip under them.
    protected override void UpdateReelPosition()
    {
        base.UpdateReelPosition();
        _drum.OrNull()?.Turn = _reelPosition;
    }

    /// <summary>Degrees above the line of sight of a place on the ring.</summary>
    protected float AngleOf(float place) => _reelPosition - _symbolDistance * place - _symbolDistanceHalf;

    protected override void OnResetForSpin()
    {
        foreach (var symbol in _symbolsVisible)
            symbol.ShowSymbol();
    }
}
