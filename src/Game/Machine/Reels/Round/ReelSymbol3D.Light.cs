using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSymbol3D
{
    private const float _LAMP_SECONDS = 0.09f;

    /// <summary>The strip on the cell's upper border; it takes the effect's colour.</summary>
    public Picture? _divider;

    /// <summary>
    /// The light behind the symbol: at <see cref="_glowIntensity"/> while the lamp is on,
    /// and in full while the cell wins.
    /// </summary>
    public Picture? _glow;
    public float _glowIntensity = 0.5f;

    /// <summary>How much brighter a symbol without a lit drawing is while its lamp is on.</summary>
    public float _litGain = 0.12f;

    /// <summary>Covers the cell's part of the drum while the lamp is off.</summary>
    public Picture? _dark;

    /// <summary>The colour that multiplies the symbol while the lamp is off.</summary>
    public Color _offColor = Color.White;

    private EffectLight _light = new(effect: null, rainbow: []);
    private Color[] _rainbow = [];
    private float _lightFader = 1;
    private float _blur;
    private float _highlightAlpha;

    public bool _isOn { get; private set; }

    /// <summary>The lamp stays dark, except while the cell plays its win.</summary>
    public bool Dimmed { get; set; }

    /// <summary>Takes the drum's measure and colours.</summary>
    public void Fit(float cellHeight, Color[] rainbow)
    {
        _cellHeight = cellHeight;
        _rainbow = rainbow;
        _dark.OrNull()?.Size = new Vector2(_SymbolWidth, cellHeight);
        _divider.OrNull()?.Node.LocalPosition = new Vector3(0, cellHeight / 2, 0);
    }

    public override void SetVfx(ReelSpinVFXConfiguration vfxConfig)
    {
        if (_SpriteData == null)
            return;
        var effect = vfxConfig.TryGetSymbolOverride(_SymbolValue) ?? vfxConfig;
        var rainbow = ReelController3D.Cabinet?.RainbowOf(effect._rainbowType, forSymbols: true);
        _light = new EffectLight(effect, rainbow ?? _rainbow);
        if (!effect.UsesOnOff || effect.GetSymbolOn(_SymbolValue))
            TurnOn(force: true);
        else
            TurnOff(force: true);
    }

    /// <summary>Lights the lamp; that of an empty cell only by force.</summary>
    public void TurnOn(bool force)
    {
        var isEmpty = _SpriteData == null || _SymbolValue == SymbolValue.None;
        if (!IsCovered && (force || !isEmpty))
            _isOn = true;
    }

    /// <summary>Puts the lamp out, by force or not.</summary>
    public void TurnOff(bool force) => _isOn = false;

    /// <summary>Blurs the symbol, from 0, sharp, to 1.</summary>
    public void SetBlur(float value) => _blur = value;

    /// <summary>How much of the lit picture shows while the lamp is on.</summary>
    public void SetHighlightAlpha(float alpha) => _highlightAlpha = alpha;

    public override void OnSymbolStopped(bool visible)
    {
        base.OnSymbolStopped(visible);
        if (visible)
            TurnOn(force: false);
        else
            TurnOff(force: false);
        SetBlur(0);
    }

    protected override void OnLateUpdate()
    {
        // The symbol is hidden while an animation plays its win in its place.
        var wins = !_symbolRoot!.Active;
        var shines = _isOn && (wins || !Dimmed);
        var change = (shines ? Time.Delta : -Time.Delta) / _LAMP_SECONDS;
        _lightFader = Math.Clamp(_lightFader + change, 0, 1);
        var light = _lightFader * _light.Strength(pulse: null);
        var color = _light.Color;
        var blur = _blurred!.Sprite != null ? _blur : 0;
        var art = Color.Lerp(_offColor, Color.White, light);
        // Each is whole before the other begins to go, so that the drum never shows through.
        _symbol!.Tint = art.WithAlpha(Math.Min(1, 2 - 2 * blur));
        _blurred.Tint = art.WithAlpha(Math.Min(1, 2 * blur));
        var hasLitDrawing = _highlight!.Blend != Blend.Additive;
        var gain = hasLitDrawing ? 1 : _litGain;
        _highlight.Tint = Color.White.WithAlpha(light * (1 - blur) * _highlightAlpha * gain);
        var glow = _isSpecial ? 0 : _glowIntensity;
        _glow.OrNull()?.Tint = color.WithAlpha(light * (wins ? 1 : glow));
        _dark.OrNull()?.Tint = Color.White.WithAlpha(_isTall ? 0 : 1 - light);
        _divider.OrNull()?.Tint = color.WithAlpha(_isTall ? 0 : light);
    }
}
