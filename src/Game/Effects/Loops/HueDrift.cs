using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a picture's hue sway around a value, and glide there when that changes.</summary>
public sealed class HueDrift : Component
{
    /// <summary>How far the hue sways, in degrees to either side.</summary>
    public float _sway = 20;

    public float _period = 19;
    public float _degreesPerSecond = 120;

    private readonly Material _material = new() { Shader = Shader.HueShift };
    private float _shown, _time;

    /// <summary>The hue to glide to, in degrees from the picture's own colours.</summary>
    public float Hue { get; set; }

    protected override void OnCreated() => Node.Get<Picture>()!.Material = _material;

    protected override void OnUpdate()
    {
        var step = _degreesPerSecond * Time.Delta;
        _shown += Math.Clamp(Hue - _shown, -step, step);
        _time = (_time + Time.Delta) % _period;
        var turns = (_shown + _sway * MathF.Sin(MathF.Tau * _time / _period)) / 360;
        _material.Values = new Vector4(turns - MathF.Floor(turns), 0, 0, 0);
    }
}
