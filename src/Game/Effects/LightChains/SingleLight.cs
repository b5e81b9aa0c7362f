using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One light of a chain, made of up to three bursts.</summary>
public sealed class SingleLight : Component
{
    public Particles? _glow;
    public Particles? _lights;
    public Particles? _shine;
    public int _glowEmit = 1;
    public int _lightsEmit = 10;
    public int _shineEmit = 3;

    /// <summary>Colours the bursts to come.</summary>
    public void SetColor(Color color)
    {
        _glow?.StartColor = color;
        _lights?.StartColor = color;
        _shine?.StartColor = color;
    }

    public void EmitGlow() => _glow?.Burst(_glowEmit);

    public void EmitLights() => _lights?.Burst(_lightsEmit);

    public void EmitShine() => _shine?.Burst(_shineEmit);
}
