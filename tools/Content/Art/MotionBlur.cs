namespace Quillmarsh.Content;

/// <summary>Makes of a drawing what the eye sees while it races up or down.</summary>
internal static class MotionBlur
{
    /// <summary>Added to the drawing's name.</summary>
    public const string Suffix = ".blurred";

    /// <summary>How many rows each pixel is drawn out, either way.</summary>
    private const int Reach = 22;

    public static Drawing Of(Drawing sharp)
    {
        var bytesInRow = sharp.Width * 4;
        var height = sharp.Height + 2 * Reach;
        var pixels = new byte[bytesInRow * height];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < bytesInRow; x++)
            {
                // The nearer a row of the drawing, the more it weighs; all weights make Reach * Reach.
                var sum = 0;
                for (var source = Math.Max(0, y - 2 * Reach); source <= Math.Min(sharp.Height - 1, y); source++)
                {
                    var distance = Math.Abs(y - Reach - source);
                    sum += sharp.Pixels[source * bytesInRow + x] * (Reach - distance);
                }
                pixels[y * bytesInRow + x] = (byte)(sum / (Reach * Reach));
            }
        }
        // The size with its clear borders grows as much as the drawn part, so that both keep their middle.
        var growth = 2 * Reach * sharp.Area.Height / sharp.Height;
        return sharp with
        {
            Size = sharp.Size with { Height = sharp.Size.Height + growth },
            Area = sharp.Area with { Height = sharp.Area.Height + growth },
            Height = height,
            Pixels = pixels,
        };
    }
}
