using System.Drawing;

namespace Quillmarsh.Content;

/// <summary>Places rectangles on one page, each where the skyline of the ones before it is lowest.</summary>
internal sealed class PagePacker(int width, int height)
{
    private readonly List<(int X, int Y, int Width)> _skyline = [(0, 0, width)];

    /// <summary>The height that is in use.</summary>
    public int Used { get; private set; }

    public Point? Place(int w, int h)
    {
        var best = -1;
        var place = new Point(0, int.MaxValue);
        for (var i = 0; i < _skyline.Count; i++)
        {
            if (Rest(i, w) is not { } y || y + h > height || y >= place.Y) continue;
            (best, place) = (i, new Point(_skyline[i].X, y));
        }
        if (best < 0) return null;
        Cover(best, place, w, h);
        Used = Math.Max(Used, place.Y + h);
        return place;
    }

    /// <summary>The height at which something so wide comes to rest on the skyline, if it fits sideways.</summary>
    private int? Rest(int from, int w)
    {
        if (_skyline[from].X + w > width) return null;
        var y = 0;
        for (int i = from, left = w; left > 0; left -= _skyline[i].Width, i++) y = Math.Max(y, _skyline[i].Y);
        return y;
    }

    private void Cover(int at, Point place, int w, int h)
    {
        var end = place.X + w;
        while (at < _skyline.Count && _skyline[at].X + _skyline[at].Width <= end) _skyline.RemoveAt(at);
        if (at < _skyline.Count && _skyline[at].X < end)
        {
            var (x, y, rest) = _skyline[at];
            _skyline[at] = (end, y, x + rest - end);
        }
        _skyline.Insert(at, (place.X, place.Y + h, w));
    }
}
