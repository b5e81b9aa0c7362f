using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The light at the head of a growing payline.</summary>
public class PaylineFx : Component
{
    /// <summary>The line that it draws.</summary>
    public Template? _line;
    public Particles? _fx;
    public Trail? _trail;

    /// <summary>The line's colour in themes that choose none.</summary>
    public Color _lineTint = Color.White;

    public float _emissionRate { get; private set; }
    public Node _t => Node;

    protected override void OnCreated() => _emissionRate = _fx.OrNull()?.Look.Rate ?? 0;

    /// <summary>Does without the particles.</summary>
    public void Simplify() => _fx.OrNull()?.Node.Active = false;

    /// <summary>Gives sparks and trail the line's colour.</summary>
    public void Colorize(Color color)
    {
        _fx.OrNull()?.StartColor = color;
        _trail.OrNull()?.Tint = color;
    }

    /// <summary>Shares the glow with the other lines that grow at the same time.</summary>
    public void ShareGlow(int effects) => _fx.OrNull()?.Look.Rate = _emissionRate / Math.Max(1, effects);

    public void MoveTo(Vector2 point, float depth) => _t.Position = new Vector3(point, depth);
}
