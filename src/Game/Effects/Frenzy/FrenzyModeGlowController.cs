using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A glow that walks through a palette, a light that goes to and fro, a picture that changes hue.</summary>
public sealed class FrenzyModeGlowController : Component
{
    private const float LIGHT_DEPTH = 464;

    /// <summary>The palette: at least two colours.</summary>
    public Color[] _colors = [];
    public Color[] _hueColors = [];

    /// <summary>The glow; its dim parts are one step of the palette behind its bright ones.</summary>
    public Picture? _animatedSprite;

    /// <summary>The light, which travels along its parent's depth; turn the parent to say where that lies.</summary>
    public Picture? _lightSprite;
    public Picture? _hueSprite;
    public float _colorChangeTime = 1.5f;

    private readonly Material _glowMaterial = new() { Shader = Shader.ThreeColors };
    private Color _initialColor;
    private bool _isGlowing;
    private Tween? _lightTween;
    private Tween? _hueTween;

    public int currentColor { get; private set; }

    /// <summary>How far the glow is on its way to the next colour.</summary>
    public float _ColorPercent { get; private set; }

    /// <summary>Starts glow, light and hue.</summary>
    public void StartGlowing()
    {
        if (_animatedSprite == null)
            return;
        _animatedSprite.Node.Active = true;
        _animatedSprite.Color = _initialColor;
        _animatedSprite.Material = _glowMaterial;
        _isGlowing = true;
        PercentUpdate();
        StartLights();
        StartHue();
    }

    /// <summary>Hides glow, light and hue.</summary>
    public void StopGlowing()
    {
        _isGlowing = false;
        _animatedSprite?.Node.Active = false;
        StopLights();
        StopHue();
    }

    /// <summary>Sends the light on its way.</summary>
    public void StartLights()
    {
        if (_lightSprite?.Node is not { } light)
            return;
        _lightTween?.Kill();
        light.Active = true;
        light.LocalPosition = light.LocalPosition with { Z = LIGHT_DEPTH };
        _lightTween = light.MoveLocalTo(light.LocalPosition with { Z = -LIGHT_DEPTH }, 0.8f).Ease(Ease.Linear)
            .Loops(-1, backAndForth: true);
    }

    /// <summary>Hides the light.</summary>
    public void StopLights() => Stop(_lightTween, _lightSprite);

    /// <summary>Lets the hue picture go through its colours.</summary>
    public void StartHue()
    {
        if (_hueSprite == null || _hueColors.Length == 0)
            return;
        _hueTween?.Kill();
        _hueSprite.Node.Active = true;
        _hueSprite.Color = _hueColors[^1];
        var round = new Sequence(this);
        foreach (var color in _hueColors)
            round.Then(_hueSprite.ColorTo(color, _colorChangeTime).Ease(Ease.Linear));
        _hueTween = round.Loops(-1);
    }

    /// <summary>Hides the hue picture.</summary>
    public void StopHue() => Stop(_hueTween, _hueSprite);

    /// <summary>Goes on to the palette's next colour.</summary>
    public void ShiftColors()
    {
        _ColorPercent = 0;
        currentColor = (currentColor + 1) % Math.Max(_colors.Length, 1);
        PercentUpdate();
    }

    /// <summary>Mixes the glow from the present colour and its two neighbours.</summary>
    public void PercentUpdate()
    {
        if (_colors.Length == 0)
            return;
        var before = _colors[(currentColor + _colors.Length - 1) % _colors.Length];
        var present = _colors[currentColor];
        var after = _colors[(currentColor + 1) % _colors.Length];
        _glowMaterial.ColorA = Color.Lerp(before, present, _ColorPercent);
        _glowMaterial.ColorB = _glowMaterial.ColorA;
        _glowMaterial.ColorC = Color.Lerp(present, after, _ColorPercent);
    }

    protected override void OnCreated()
    {
        _initialColor = _animatedSprite?.Color ?? Color.White;
        StartGlowing();
    }

    protected override void OnUpdate()
    {
        if (!_isGlowing)
            return;
        _ColorPercent += Time.Delta / _colorChangeTime;
        if (_ColorPercent >= 1)
            ShiftColors();
        else
            PercentUpdate();
    }

    private static void Stop(Tween? motion, Picture? picture)
    {
        motion?.Kill();
        picture?.Node.Active = false;
    }
}
