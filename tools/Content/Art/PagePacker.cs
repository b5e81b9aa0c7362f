using System.Drawing;

namespace Quillmarsh.Content;

/// <summary>Places rectangles on one page, each into the free room that it fills best.</summary>
internal sealed class PagePacker(int width, int height)
{
    /// <summary>The largest free rectangles; they overlap.</summary>
    private List<Rectangle> _free = [new(0, 0, width, height)];

    /// <summary>The height that is in use.</summary>
    public int Used { get; private set; }

    public Point? Place(int w, int h)
    {
        Rectangle? best = null;
        foreach (var room in _free)
        {
            if (room.Width < w || room.Height < h) continue;
            if (best == null || Cost(room, w, h) < Cost(best.Value, w, h)) best = room;
        }
        if (best is not { } chosen) return null;
        var place = new Rectangle(chosen.X, chosen.Y, w, h);
        Take(place);
        Used = Math.Max(Used, place.Bottom);
        return place.Location;
    }

    /// <summary>Growing the page costs most, then the width of the narrower strip that is left over.</summary>
    private int Cost(Rectangle room, int w, int h)
    {
        var foot = Math.Max(Used, room.Y + h);
        var spareWidth = room.Width - w;
        var spareHeight = Math.Min(room.Bottom, foot) - room.Y - h;
        return foot * width + Math.Min(spareWidth, spareHeight);
    }

    private void Take(Rectangle place)
    {
        var rest = new List<Rectangle>();
        foreach (var room in _free)
        {
            if (!room.IntersectsWith(place))
            {
                rest.Add(room);
                continue;
            }
            if (place.X > room.X) rest.Add(room with { Width = place.X - room.X });
            if (place.Right < room.Right) rest.Add(Rectangle.FromLTRB(place.Right, room.Y, room.Right, room.Bottom));
            if (place.Y > room.Y) rest.Add(room with { Height = place.Y - room.Y });
            if (place.Bottom < room.Bottom) rest.Add(Rectangle.FromLTRB(room.X, place.Bottom, room.Right, room.Bottom));
        }
        rest = [.. rest.Distinct()];
        _free = rest.FindAll(room => !rest.Exists(other => other != room && other.Contains(room)));
    }
}
