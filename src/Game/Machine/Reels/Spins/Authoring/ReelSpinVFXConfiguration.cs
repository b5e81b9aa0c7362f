using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A look that a block gives to reels, symbols or cabinet while it runs.</summary>
public class ReelSpinVFXConfiguration : DataAsset
{
    public ReelSpinVfxType _type;
    public ColorType _colorType;
    public RainbowType _rainbowType;
    public Color _color = Color.White;
    public float _intensity;

    /// <summary>Start of the rainbow, or the seconds before a blinking begins.</summary>
    public float _rainbowStart;

    /// <summary>Speed of the rainbow, or the seconds of one blink.</summary>
    public float _rainbowSpeed;

    public bool _symbolEffect;
    public bool _reelEffect;
    public bool _machineEffect;
    public bool _specialOn;
    public bool _midsOn;
    public bool _barsOn;
    public bool _turnOnLandedSymbolsOnBlockStart;
    public bool _anticipationOn;
    public SymbolOverrideContainer[] _symbolOverrides = [];

    /// <summary>One look for each reel instead of one for the reel that runs the block.</summary>
    public ReelSpinVFXConfiguration?[] _reelVfx = [];

    public Curve? _curve;
    public LoopType _loopType;

    public enum ReelSpinVfxType
    {
        None = 0,
        SolidColor = 1,
        Blinking = 2,
        Rainbow = 3,
        LaughingHead = 4,
        ReelAnimation = 5,
    }

    public enum ColorType
    {
        Custom = 0,
        ThemeNormalReels = 1,
        ThemeNormalSymbols = 2,
        ThemeSecondaryReels = 3,
        ThemeSecondarySymbols = 4,
    }

    public enum RainbowType
    {
        None = 0,
        Rainbow = 1,
        ThemeSpin = 2,
        ThemeAnticipation = 3,
        RainbowSideOnly = 4,
    }

    public enum LoopType
    {
        Restart = 0,
        Yoyo = 1,
    }

    /// <summary>Another look for one symbol.</summary>
    public class SymbolOverrideContainer
    {
        public SymbolValue _value;
        public ReelSpinVFXConfiguration? _overrideVfx;
    }

    public bool HasReelVFX => _reelVfx is { Length: > 0 };

    public bool UsesColor => _type is ReelSpinVfxType.SolidColor or ReelSpinVfxType.Blinking;

    /// <summary>Only the groups of symbols that it names are lit.</summary>
    public bool UsesOnOff => _type is ReelSpinVfxType.SolidColor or ReelSpinVfxType.Rainbow;

    public bool UsesTime => _type is ReelSpinVfxType.Blinking or ReelSpinVfxType.Rainbow;

    public bool UsesIntensity => _type == ReelSpinVfxType.Rainbow && _machineEffect;

    public bool UsesCurve => _type == ReelSpinVfxType.Blinking;

    /// <summary>A matter of light alone, with no animation of the cabinet.</summary>
    public bool NormalType => UsesColor || UsesTime;

    /// <summary>The look's own colour or the theme's.</summary>
    public Color GetColor()
    {
        var theme = SlotMachine.instance.OrNull()?._themeConfig;
        return _colorType switch
        {
            ColorType.ThemeNormalReels => theme?._vfxColorNormalReels ?? _color,
            ColorType.ThemeNormalSymbols => theme?._vfxColorNormalSymbols ?? _color,
            ColorType.ThemeSecondaryReels => theme?._vfxColorSecondaryReels ?? _color,
            ColorType.ThemeSecondarySymbols => theme?._vfxColorSecondarySymbols ?? _color,
            _ => _color,
        };
    }

    /// <summary>Whether the look lights that symbol.</summary>
    public bool GetSymbolOn(SymbolValue value)
    {
        if (Symbol.IsSpecialSymbol(value, checkSubstitutions: true))
            return _specialOn;
        if (value is >= SymbolValue.Mid1 and <= SymbolValue.Mid7)
            return _midsOn;
        return value is >= SymbolValue.Low1 and <= SymbolValue.Low7 && _barsOn;
    }

    /// <summary>The symbol's own look, if it has one.</summary>
    public ReelSpinVFXConfiguration? TryGetSymbolOverride(SymbolValue value)
    {
        foreach (var entry in _symbolOverrides)
            if (entry._value == value)
                return entry._overrideVfx;
        return null;
    }
}
