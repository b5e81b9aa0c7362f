/*
 * Finds one SVG card for each theme that has a theme.json among the machines, and hands the output
 * a key made from the card's file along with a function that draws the card and shrinks it to a
 * PNG.
 */
using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>Makes of each machine's card the small picture that the content host gives out for its tournaments.</summary>
internal static class IconBuild
{
    private const int Width = 124, Height = 128;

    public static void Run(string folder, Typefaces typefaces, OutputFolder output)
    {
        // The order matters, because DistinctBy below keeps the first card of a theme:
        // cards/x.svg, named by its file, wins over x/card.svg, named by its folder.
        var cards = Directory.EnumerateFiles(Path.Combine(folder, "cards"), "*.svg").Select(path => (Theme: Path.GetFileNameWithoutExtension(path), Path: path))
            .Concat(Directory.EnumerateFiles(folder, "card.svg", SearchOption.AllDirectories).Select(path => (Theme: Path.GetFileName(Path.GetDirectoryName(path))!, Path: path)));
        foreach (var (theme, path) in cards.DistinctBy(card => card.Theme).Where(card => File.Exists(Path.Combine(folder, "..", "machines", card.Theme, "theme.json"))))
        {
            var name = $"hosted/images/Tournaments/icon_{theme}.png";
            output.Make(name, OutputFolder.KeyOfFile(path), () => new() { [name] = Shrink(Drawing.Draw(theme, path, null, 1, false, typefaces)) });
        }
    }

    private static byte[] Shrink(Drawing card)
    {
        using var whole = SKImage.FromPixelCopy(new SKImageInfo(card.Width, card.Height, SKColorType.Rgba8888, SKAlphaType.Premul), card.Pixels);
        using var small = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // Width and height are scaled separately, so a card of other proportions is stretched to
        // 124 by 128, not cropped.
        whole.ScalePixels(small.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
        using var png = small.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
