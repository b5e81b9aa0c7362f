using System.Drawing;

namespace Quillmarsh.Content;

/// <summary>
/// Spreads drawings over as few pages as they need; one as large as the screen gets a page of its own.
/// </summary>
internal sealed class AtlasPages
{
    /// <summary>Pixels around each drawing, filled with its edge, so that neighbours never shine through.</summary>
    private const int Border = 2;

    /// <summary>The room that a drawing takes is a multiple of this, both ways.</summary>
    private const int RoomStep = 4;

    /// <summary>A drawing that has at least this size fills the screen.</summary>
    private const float ScreenWidth = 1300, ScreenHeight = 700;

    /// <summary>The longest side that all graphics devices take.</summary>
    private const int Largest = 4096;

    public AtlasPages(IReadOnlyList<Drawing> drawings)
    {
        foreach (var drawing in drawings.Where(FillsScreen))
        {
            Places[drawing] = (Pages.Count, new Point(0, 0));
            Pages.Add(new Page(drawing.Width, drawing.Height));
        }
        var rest = drawings.Where(drawing => !FillsScreen(drawing))
            .OrderByDescending(drawing => drawing.Height)
            .ThenByDescending(drawing => drawing.Width)
            .ToList();
        while (rest.Count > 0) rest = Fill(rest);
        foreach (var (drawing, (page, at)) in Places) Pages[page].Copy(drawing, at, FillsScreen(drawing) ? 0 : Border);
    }

    public List<Page> Pages { get; } = [];

    public Dictionary<Drawing, (int Page, Point At)> Places { get; } = [];

    private static bool FillsScreen(Drawing drawing) =>
        drawing.Area.Width >= ScreenWidth && drawing.Area.Height >= ScreenHeight;

    /// <summary>Fills one page and returns what found no room.</summary>
    private List<Drawing> Fill(List<Drawing> drawings)
    {
        var width = 256;
        var area = drawings.Sum(d => (long)Room(d.Width) * Room(d.Height));
        var widest = drawings.Max(d => Room(d.Width));
        while (width < Largest && (width < widest || (long)width * width < area)) width *= 2;
        var packer = new PagePacker(width, Largest);
        var left = new List<Drawing>();
        foreach (var drawing in drawings)
        {
            if (packer.Place(Room(drawing.Width), Room(drawing.Height)) is { } place)
                Places[drawing] = (Pages.Count, new Point(place.X + Border, place.Y + Border));
            else
                left.Add(drawing);
        }
        if (left.Count == drawings.Count) throw new InvalidOperationException($"{left[0].Name} is larger than a page.");
        Pages.Add(new Page(width, packer.Used));
        return left;
    }

    private static int Room(int length) => (length + 2 * Border + RoomStep - 1) / RoomStep * RoomStep;
}

/// <summary>The pixels of one page.</summary>
internal sealed record Page(int Width, int Height)
{
    public byte[] Pixels { get; } = new byte[Width * Height * 4];

    public void Copy(Drawing drawing, Point at, int border)
    {
        for (var y = -border; y < drawing.Height + border; y++)
        {
            var length = drawing.Width * 4;
            var row = drawing.Pixels.AsSpan(Math.Clamp(y, 0, drawing.Height - 1) * length, length);
            var place = ((at.Y + y) * Width + at.X) * 4;
            row.CopyTo(Pixels.AsSpan(place));
            for (var x = 1; x <= border; x++)
            {
                row[..4].CopyTo(Pixels.AsSpan(place - x * 4));
                row[^4..].CopyTo(Pixels.AsSpan(place + row.Length + (x - 1) * 4));
            }
        }
    }
}
