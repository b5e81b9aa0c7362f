namespace Quillmarsh.Engine;

/// <summary>One point of a curve with the slopes at which the curve comes and goes.</summary>
public record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A value over time through keys, smooth between them.</summary>
public sealed class Curve
{
    public List<CurveKey> Keys { get; set; } = [];

    public static Curve Linear(float from = 0, float to = 1)
    {
        var slope = to - from;
        return new Curve { Keys = [new(0, from, slope, slope), new(1, to, slope, slope)] };
    }

    public static Curve EaseInOut(float from = 0, float to = 1) => new() { Keys = [new(0, from), new(1, to)] };

    /// <summary>
    /// Through points without stopping at any: each slope leads from the point before to the one after.
    /// </summary>
    public static Curve Through(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var curve = new Curve();
        for (var i = 0; i < points.Length; i++)
        {
            var before = points[Math.Max(0, i - 1)];
            var after = points[Math.Min(points.Length - 1, i + 1)];
            var slope = after.Time > before.Time ? (after.Value - before.Value) / (after.Time - before.Time) : 0;
            curve.Keys.Add(new CurveKey(points[i].Time, points[i].Value, slope, slope));
        }
        return curve;
    }

    public float LastTime => Keys.Count == 0 ? 0 : Keys[^1].Time;

    /// <summary>The value at a time; before the first and after the last key the end values hold.</summary>
    public float At(float time)
    {
        if (Keys.Count == 0)
            return 0;
        if (time <= Keys[0].Time)
            return Keys[0].Value;
        for (var i = 1; i < Keys.Count; i++)
        {
            if (time > Keys[i].Time)
                continue;
            var a = Keys[i - 1];
            var b = Keys[i];
            var span = b.Time - a.Time;
            if (span <= 0)
                return b.Value;
            // A cubic curve that leaves one key and reaches the other with their slopes.
            var t = (time - a.Time) / span;
            var t2 = t * t;
            var t3 = t * t * t;
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Out
                + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.In;
        }
        return Keys[^1].Value;
    }
}
