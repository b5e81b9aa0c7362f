using Quillmarsh.Engine;
using static Quillmarsh.Game.ReelSpinVFXConfiguration;

namespace Quillmarsh.Game;

// The light in the bezel's groove. A rainbow is a ring of colours.
public sealed partial class UiManagerBrisbow
{
    public CabinetGlow _glow = null!;
    public Color[] _rainbowTexture = [];

    /// <summary>Greys, which the theme tints with its colour for anticipation.</summary>
    public Color[] _aniticipationTexture = [];

    /// <summary>How the groove glows until a spin says otherwise.</summary>
    public ReelSpinVFXConfiguration? _restingVfx;

    private Color[]? _machineRainbow, _reelsRainbow, _symbolsRainbow;
    private Color _themeAnticipationColor;

    /// <summary>Takes a theme's rainbows; without their own, symbols use the reels', and reels the machine's.</summary>
    public void SetThemeVfx(Color[]? machine, Color[]? reels, Color[]? symbols, Color themeSecondary)
    {
        _machineRainbow = machine;
        _reelsRainbow = reels ?? machine;
        _symbolsRainbow = symbols ?? reels ?? machine;
        _themeAnticipationColor = themeSecondary;
    }

    public Color[]? RainbowOf(RainbowType type, bool forSymbols) => type switch
    {
        RainbowType.None => null,
        RainbowType.ThemeSpin => forSymbols ? _symbolsRainbow : _reelsRainbow,
        _ => _rainbowTexture,
    };

    public void SetMachineVfx(ReelSpinVFXConfiguration? vfx)
    {
        if (vfx == null || vfx._type == ReelSpinVfxType.None)
        {
            _glow.Strength = 0;
            return;
        }
        _glow.Strength = vfx._intensity;
        if (vfx._type == ReelSpinVfxType.SolidColor)
        {
            _glow.ShowsRainbow = false;
            _glow.Color = vfx.GetColor();
        }
        if (vfx._type != ReelSpinVfxType.Rainbow)
            return;
        _glow.ShowsRainbow = true;
        _glow.RainbowSpeed = vfx._rainbowSpeed;
        _glow.RainbowStart = vfx._rainbowStart;
        _glow.SidesOnly = vfx._rainbowType == RainbowType.RainbowSideOnly;
        switch (vfx._rainbowType)
        {
            case RainbowType.None:
                break;
            case RainbowType.ThemeSpin:
                _glow.Rainbow = _machineRainbow ?? _rainbowTexture;
                _glow.Color = Color.White;
                break;
            case RainbowType.ThemeAnticipation:
                _glow.Rainbow = _aniticipationTexture;
                _glow.Color = _themeAnticipationColor;
                break;
            default:
                _glow.Rainbow = _rainbowTexture;
                _glow.Color = Color.White;
                break;
        }
    }

    /// <summary>Turns the glow to a colour; from a clear one means from its present one.</summary>
    public void FadeGlow(Color to, float time, Color from, Action? onComplete)
    {
        if (from != Color.Clear)
            _glow.Color = from;
        _glow.ColorTo(to, time).OnDone(() => onComplete.Raise());
    }
}
