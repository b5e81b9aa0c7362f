using Quillmarsh.Engine;
using static Quillmarsh.Game.ReelSpinVFXConfiguration;

namespace Quillmarsh.Game;

public sealed partial class ReelController3D
{
    private const float _BULB_BRIGHTNESS = 0.5f;

    /// <summary>The cabinet around the drums, in editions that have one.</summary>
    public static IReelCabinet? Cabinet;

    private static ReelSpinVFXConfiguration? _machineVfx;

    /// <summary>White pictures that take the reel effect's colour; bulbs take it brighter.</summary>
    public Renderer[] _tbGlow = [];
    public Renderer[] _tbBulbs = [];
    public Renderer[] _tbOverGlow = [];

    /// <summary>The parts of the anticipation effect that take the reel effect's colour.</summary>
    public Renderer? _anticipationDivider;
    public Renderer? _anticipationLights;

    /// <summary>How the lights breathe unless the effect blinks.</summary>
    public Curve? _tbLightPulse;
    public Color[] _rainbow = [];

    private ReelSpinVFXConfiguration? _symbolVfx;
    private ReelSpinVFXConfiguration? _reelVfx;
    private EffectLight _light;
    private bool _isOn;

    public override void SetReelVFX(List<ReelSpinVFXConfiguration> vfx) => SetReelVFX(vfx, forceUpdate: false);

    /// <summary>
    /// Takes on the last symbol, reel and machine effect of a list;
    /// forced, also those that it has already.
    /// </summary>
    public void SetReelVFX(List<ReelSpinVFXConfiguration> vfx, bool forceUpdate)
    {
        var symbolBefore = _symbolVfx;
        var reelBefore = _reelVfx;
        var machineBefore = _machineVfx;
        foreach (var effect in vfx)
            if (IsOwn(effect))
                Take(effect);
        if (_symbolVfx != null && (forceUpdate || _symbolVfx != symbolBefore))
            foreach (var cell in _symbols)
                cell.SetVfx(_symbolVfx);
        if (forceUpdate || _reelVfx != reelBefore)
            UpdateReelVfx();
        if (forceUpdate || _machineVfx != machineBefore)
            Cabinet?.SetMachineVfx(_machineVfx);
        if (_symbolVfx?._turnOnLandedSymbolsOnBlockStart != true)
            return;
        // Now only the symbols that have landed are lit.
        foreach (ReelSymbol3D cell in _symbols)
            cell.TurnOff(force: false);
        LightWindow();
        // The blur follows the speed, and what has landed is seen sharp.
        _reelSpeed = 0;
    }

    /// <summary>Lets the lights show the reel effect from its beginning.</summary>
    public void UpdateReelVfx()
    {
        var rainbow = Cabinet?.RainbowOf(_reelVfx?._rainbowType ?? RainbowType.None, forSymbols: false);
        _light = new EffectLight(_reelVfx, rainbow ?? _rainbow);
        _anticipationEffect.OrNull()?.Active = _reelVfx?._anticipationOn == true;
        TurnOn();
    }

    /// <summary>Lights bulbs and glow.</summary>
    public void TurnOn()
    {
        _isOn = true;
        ShowLight();
    }

    /// <summary>Puts out bulbs and glow, and the anticipation effect with them.</summary>
    public void TurnOff()
    {
        _isOn = false;
        _anticipationEffect.OrNull()?.Active = false;
        Tint(_tbBulbs, new Color(0.5f, 0.5f, 0.5f));
        Tint(_tbGlow, Color.Clear);
        Tint(_tbOverGlow, Color.Clear);
    }

    protected override void OnUpdate()
    {
        if (_isOn)
            ShowLight();
    }

    private void Take(ReelSpinVFXConfiguration effect)
    {
        if (Cabinet != null && effect._type == ReelSpinVfxType.LaughingHead)
            Cabinet.PlayLaughingHeadAnimation();
        else if (Cabinet != null && effect._type == ReelSpinVfxType.ReelAnimation)
            Cabinet.PlayReelAnimation(_reelId);
        else
        {
            if (effect._reelEffect)
                _reelVfx = effect;
            if (effect._symbolEffect)
                _symbolVfx = effect;
            if (effect._machineEffect)
                _machineVfx = effect;
        }
    }

    private void ShowLight()
    {
        var color = _light.Color;
        var strength = _light.Strength(_tbLightPulse);
        var glow = color.WithAlpha(color.A * strength);
        Tint(_tbGlow, glow);
        Tint(_tbOverGlow, glow);
        Tint(_tbBulbs, new Color(Brighter(color.R), Brighter(color.G), Brighter(color.B), glow.A));
        _anticipationDivider.OrNull()?.Tint = color;
        _anticipationLights.OrNull()?.Tint = color;
    }

    private static float Brighter(float part) => part > 0 ? part + _BULB_BRIGHTNESS : 0;

    private static void Tint(Renderer[] parts, Color color)
    {
        foreach (var part in parts)
            part.Tint = color;
    }
}
