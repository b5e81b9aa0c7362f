using System.Numerics;

namespace Quillmarsh.Engine;

// Every shape shows the whole screen that things are drawn for, and a margin at two of its sides.
public static partial class Stage
{
    private const float DesignAspect = 16f / 9, Narrowest = 4f / 3, Widest = 20f / 9;

    /// <summary>The screen that things are drawn for.</summary>
    public static readonly Vector2 DesignSize = new(1366, 768);

    /// <summary>Width to height as the game is told it. It is chosen before the game starts, and stays.</summary>
    public static float Aspect { get; set; } = DesignAspect;

    /// <summary>How many design screens the window shows across and down; one of the two is 1.</summary>
    public static Vector2 Spread => Vector2.Max(Vector2.One, new Vector2(Aspect / DesignAspect, DesignAspect / Aspect));

    /// <summary>The units that show beyond the design screen: at each side, and both above and below.</summary>
    public static Vector2 Margin => Vector2.Round((Spread - Vector2.One) * DesignSize / 2);

    /// <summary>How many window pixels a unit covers.</summary>
    public static float PixelsPerUnit => Size.Y / (DesignSize.Y * Spread.Y);

    /// <summary>
    /// The shape for a window: its own from 4:3 to 20:9, and a true 16:9 where whole pixels miss that by a hair.
    /// </summary>
    public static float AspectFor(int width, int height)
    {
        var own = (float)width / height;
        return Math.Abs(own - DesignAspect) < 0.005f ? DesignAspect : Math.Clamp(own, Narrowest, Widest);
    }

    /// <summary>How far an area goes on beyond its edges: one that spans the design screen shall span any.</summary>
    internal static Vector2 Overhang(in Rect area)
    {
        // Enough for a backdrop that sways or shakes.
        const float Slack = 1.25f;
        if (area.Width < DesignSize.X - 1)
            return Vector2.Zero;
        return Margin * Slack * new Vector2(1, area.Height < DesignSize.Y - 1 ? 0 : 1);
    }
}
