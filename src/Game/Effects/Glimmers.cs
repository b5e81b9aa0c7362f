using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Small lights strewn over a box, like fireflies or stars; each wanders and swells in its own time.</summary>
public class Glimmers : Renderer
{
    public Sprite? _sprite;
    public int _count = 1;

    /// <summary>The smallest and the largest light, as shares of the drawing's size.</summary>
    public Vector2 _scale = Vector2.One;

    /// <summary>How far each light strays from its home.</summary>
    public Vector2 _reach;

    /// <summary>About how many seconds a round takes.</summary>
    public float _wanderTime = 12;

    /// <summary>About how many seconds pass from bright to bright.</summary>
    public float _swellTime = 3;

    /// <summary>What is left of a light at its dimmest.</summary>
    public float _leastAlpha;

    /// <summary>Another number strews the lights differently.</summary>
    public int _seed;

    public override Rect LocalBounds => Node.Box?.Rect ?? default;

    protected override void Draw(Painter painter)
    {
        if (_sprite == null)
            return;
        var area = LocalBounds;
        for (var i = 0; i < _count; i++)
        {
            // Each has a strip of the width to itself, so that they never bunch.
            var home = area.Min + area.Size * new Vector2((i + Chance(i, 0)) / _count, Chance(i, 1));
            var place = home + _reach * new Vector2(Wave(i, 2, _wanderTime), Wave(i, 4, _wanderTime));
            var size = _sprite.Size * float.Lerp(_scale.X, _scale.Y, Chance(i, 6));
            var alpha = float.Lerp(_leastAlpha, 1, (Wave(i, 7, _swellTime) + 1) / 2);
            painter.Sprite(_sprite, Rect.FromCenter(place, size), Color.White.WithAlpha(alpha));
        }
    }

    /// <summary>
    /// From -1 to 1: two swings that never fall into step. It takes two traits, that number and the next.
    /// </summary>
    private float Wave(int light, int trait, float seconds)
    {
        var turn = Math.Tau * (Time.Now / seconds * (0.7 + 0.6 * Chance(light, trait)) + Chance(light, trait + 1));
        return (float)(0.7 * Math.Sin(turn) + 0.3 * Math.Sin(2.37 * turn));
    }

    /// <summary>From 0 to 1, and always the same for one trait of one light.</summary>
    private float Chance(int light, int trait) =>
        (float)(Math.Abs(Math.Sin(light * 12.9898 + trait * 78.233 + _seed * 37.719 + 1)) * 43758.5453 % 1);
}
