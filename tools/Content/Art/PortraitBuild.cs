/*
 * Draws every guest's SVG at double scale and encodes it as PNG in the size that the drawing comes
 * out with, under a name taken from the source file.
 */
using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>Draws the guests as the pictures that the server's practice network hands out.</summary>
internal static class PortraitBuild
{
    public static void Run(string artFolder, Typefaces typefaces, OutputFolder output)
    {
        // The file system promises no order, so sorting by ordinal value keeps the sequence the
        // same on every machine.
        foreach (var path in Directory.GetFiles(Path.Combine(artFolder, "tournaments"), "guest-*.svg").Order(StringComparer.Ordinal))
        {
            var name = $"hosted/portraits/{Path.GetFileNameWithoutExtension(path)}.png";
            output.Make(name, OutputFolder.KeyOfFile(path), () =>
            {
                var drawing = Drawing.Draw(name, path, null, 2, trim: false, typefaces);
                using var image = SKImage.FromPixelCopy(new SKImageInfo(drawing.Width, drawing.Height, SKColorType.Rgba8888, SKAlphaType.Premul), drawing.Pixels);
                using var png = image.Encode(SKEncodedImageFormat.Png, 100);
                return new() { [name] = png.ToArray() };
            });
        }
    }
}
