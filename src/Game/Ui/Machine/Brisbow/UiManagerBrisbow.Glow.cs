using Quillmarsh.Engine;
using static Quillmarsh.Game.ReelSpinVFXConfiguration;

namespace Quillmarsh.Game;

// The light in the bezel's groove. A rainbow is a ring of colours.
public sealed partial class UiManagerBrisbow
{
    public CabinetGlow _glow = null!;
    public Color[] _rainbowTexture = [];

    /// <summary>Greys, which take the theme's colour of hope.</summary>
    public Color[] _aniticipationTexture = [];

    /// <summary>How it glows until a spin says otherwise.</summary>
    public ReelSpinVFXConfiguration? _restingVfx;

    private Color[]? _machineRainbow, _reelsRainbow, _symbolsRainbow;
    private Color _themeAnticipationColor;

    /// <summary>Takes a theme's rainbows; that of symbols falls back on that of reels, and that on the machine's.</summary>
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
        _glow.Strength = vfx is null or { _type: ReelSpinVfxType.None } ? 0 : vfx._intensity;
        if (vfx is { _type: ReelSpinVfxType.SolidColor })
        {
            _glow.ShowsRainbow = false;
            _glow.Color = vfx.GetColor();
        }
        if (vfx is not { _type: ReelSpinVfxType.Rainbow })
            return;
        _glow.ShowsRainbow = true;
        _glow.RainbowSpeed = vfx._rainbowSpeed;
        _glow.RainbowStart = vfx._rainbowStart;
        _glow.SidesOnly = vfx._rainbowType == RainbowType.RainbowSideOnly;
        (_glow.Rainbow, _glow.Color) = vfx._rainbowType switch
        {
            RainbowType.None => (_glow.Rainbow, _glow.Color),
            RainbowType.ThemeSpin => (_machineRainbow ?? _rainbowTexture, Color.White),
            RainbowType.ThemeAnticipation => (_aniticipationTexture, _themeAnticipationColor),
            _ => (_rainbowTexture, Color.White),
        };
    }

    /// <summary>Turns the glow to a colour; from a clear one means from its present one.</summary>
    public void FadeGlow(Color to, float time, Color from, Action? onComplete)
    {
        if (from != Color.Clear)
            _glow.Color = from;
        _glow.ColorTo(to, time).OnDone(() => onComplete.Raise());
    }
}
