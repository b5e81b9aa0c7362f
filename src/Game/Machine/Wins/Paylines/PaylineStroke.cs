using System.Numerics;
using System.Runtime.InteropServices;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A drawn payline: several lines of different width on one path, which grow and vanish together.</summary>
public class PaylineStroke : Component
{
    public Line[] _lines = [];

    /// <summary>The line that stays white-hot whatever the colour.</summary>
    public Line? _core;

    /// <summary>Lays all lines along points of the world.</summary>
    public void SetPath(ReadOnlySpan<Vector3> points, Color color)
    {
        foreach (var line in _lines)
        {
            CollectionsMarshal.SetCount(line.Points, points.Length);
            for (var i = 0; i < points.Length; i++)
            {
                var local = line.Node.ToLocal(points[i]);
                line.Points[i] = new Vector2(local.X, local.Y);
            }
            line.Changed();
            line.Tint = line == _core ? Color.White.WithAlpha(color.A) : color;
        }
    }

    /// <summary>Shows the part between two places; 2.5 lies halfway from corner 2 to corner 3.</summary>
    public void Show(float from, float to)
    {
        foreach (var line in _lines)
        {
            line.From = ShareAt(line, from);
            line.To = ShareAt(line, to);
        }
    }

    private static float ShareAt(Line line, float place)
    {
        var corner = Math.Clamp((int)place, 0, line.Points.Count - 1);
        var way = 0f;
        for (var i = 1; i <= corner; i++)
            way += Vector2.Distance(line.Points[i - 1], line.Points[i]);
        if (corner < line.Points.Count - 1)
            way += Vector2.Distance(line.Points[corner], line.Points[corner + 1]) * (place - corner);
        return line.Length > 0 ? way / line.Length : 0;
    }
}
