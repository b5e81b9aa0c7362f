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
        var row = sharp.Width * 4;
        var height = sharp.Height + 2 * Reach;
        var pixels = new byte[row * height];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < row; x++)
            {
                var sum = 0;
                for (var from = Math.Max(0, y - 2 * Reach); from <= Math.Min(sharp.Height - 1, y); from++)
                {
                    var weight = Reach - Math.Abs(y - Reach - from);
                    sum += sharp.Pixels[from * row + x] * weight;
                }
                pixels[y * row + x] = (byte)(sum / (Reach * Reach));
            }
        }
        // The frame grows as much as the drawing, so that both keep their middle.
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
