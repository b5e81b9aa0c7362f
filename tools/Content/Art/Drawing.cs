using System.Drawing;
using System.Text.RegularExpressions;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Quillmarsh.Content;

/// <summary>A drawing as pixels, without its clear borders.</summary>
/// <param name="Size">Its size in design pixels, clear borders included.</param>
/// <param name="Area">The part of that size which the pixels cover.</param>
/// <param name="Width">Pixels in a row.</param>
/// <param name="Height">Rows of pixels.</param>
internal sealed partial record Drawing(string Name, SizeF Size, RectangleF Area, int Width, int Height, byte[] Pixels)
{
    /// <summary>
    /// Longer drawings are never shown enlarged, so they need no more pixels than the largest window has.
    /// </summary>
    private const float LongSide = 400;
    private const float DetailOfLargestWindow = 1080f / 768;
    private const int BytesPerPixel = 4;

    public static Drawing Draw(
        string name, string path, DrawingPart? cutout, float scale, bool trim, Typefaces typefaces)
    {
        using var svg = new SKSvg();
        svg.Settings.TypefaceProviders!.Clear();
        svg.Settings.TypefaceProviders.Add(typefaces);
        var picture = Load(svg, path, cutout);
        var size = picture.CullRect.Size;
        var isLong = Math.Max(size.Width, size.Height) > LongSide;
        var detail = isLong ? Math.Min(scale, DetailOfLargestWindow) : scale;
        var width = Math.Max(1, (int)MathF.Round(size.Width * detail));
        var height = Math.Max(1, (int)MathF.Round(size.Height * detail));
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(width / size.Width, height / size.Height);
            canvas.DrawPicture(picture);
        }
        var pixels = bitmap.GetPixelSpan();
        var kept = trim ? Covered(pixels, width, height) : new Rectangle(0, 0, width, height);
        var bytesPerRow = kept.Width * BytesPerPixel;
        var cut = new byte[kept.Height * bytesPerRow];
        for (var y = 0; y < kept.Height; y++)
        {
            var start = ((kept.Y + y) * width + kept.X) * BytesPerPixel;
            pixels.Slice(start, bytesPerRow).CopyTo(cut.AsSpan(y * bytesPerRow));
        }
        var pixelWidth = size.Width / width;
        var pixelHeight = size.Height / height;
        var area = new RectangleF(
            kept.X * pixelWidth, kept.Y * pixelHeight, kept.Width * pixelWidth, kept.Height * pixelHeight);
        return new Drawing(name, new SizeF(size.Width, size.Height), area, kept.Width, kept.Height, cut);
    }

    private static SKPicture Load(SKSvg svg, string path, DrawingPart? cutout)
    {
        var text = File.ReadAllText(path);
        // any other font would be left out or look different on each machine
        var strange = FontFamily().Matches(text).FirstOrDefault(family => family.Groups[1].Value != Typefaces.Family);
        if (strange != null)
            throw new ContentException(path,
                $"Texts in drawings use \"{Typefaces.Family}\", not \"{strange.Groups[1].Value}\".");
        try
        {
            return svg.FromSvg(cutout?.CutFrom(text) ?? text)
                ?? throw new ContentException(path, "The drawing can't be read.");
        }
        catch (XmlException problem)
        {
            throw new ContentException(path, problem.Message);
        }
    }

    [GeneratedRegex("font-family=\"([^\"]*)\"")]
    private static partial Regex FontFamily();

    /// <summary>The covered part with one clear pixel around it, so that turned edges stay smooth.</summary>
    private static Rectangle Covered(ReadOnlySpan<byte> pixels, int width, int height)
    {
        int left = width, top = height, right = 0, bottom = 0;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var alpha = pixels[(y * width + x) * BytesPerPixel + 3];
                if (alpha == 0) continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x);
                top = Math.Min(top, y);
                bottom = y;
            }
        }
        if (left > right) return new Rectangle(0, 0, 1, 1);
        left = Math.Max(0, left - 1);
        top = Math.Max(0, top - 1);
        right = Math.Min(width, right + 2);
        bottom = Math.Min(height, bottom + 2);
        return Rectangle.FromLTRB(left, top, right, bottom);
    }
}
