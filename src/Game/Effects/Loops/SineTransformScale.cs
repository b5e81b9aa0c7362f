using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a thing swell and shrink by the game's clock.</summary>
public sealed class SineTransformScale : Component
{
    public Node? _transform;

    /// <summary>How fast the thing swells and shrinks, in radians a second.</summary>
    public float _timeScale = 1;
    public float _minValue;
    public float _maxValue;

    protected override void OnUpdate()
    {
        var size = float.Lerp(_minValue, _maxValue, (float)(Math.Sin(Time.Now * _timeScale) + 1) / 2);
        _transform.OrNull()?.LocalScale = new Vector3(size, size, 1);
    }
}
