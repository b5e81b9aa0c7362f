using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bolt whose width a flash can change; at 0 and below nothing is seen of it.</summary>
public sealed class LightningBolt : Component
{
    public float _WidthScale = 1;

    /// <summary>The white-hot channel, and its width at a scale of 1.</summary>
    public Line? _core;
    public float _coreWidth = 6;

    /// <summary>Branches and the light around them; they are fully there from that scale on.</summary>
    public Group? _glow;
    public float _fullGlowAt = 1;

    protected override void OnLateUpdate()
    {
        _core?.Enabled = _WidthScale > 0;
        _core?.Width = _coreWidth * Math.Max(_WidthScale, 0);
        _glow?.Node.Active = _WidthScale > 0;
        _glow?.Alpha = Math.Clamp(_WidthScale / _fullGlowAt, 0, 1);
    }
}
