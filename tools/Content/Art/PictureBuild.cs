/*
 * Turns SVG files into PNG files in two passes: first the guests' portraits at double scale in
 * their own size, then the machines' cards, scaled to one fixed icon size. Both passes go through
 * the local function Make, which hands the output a key of the source file and a function that
 * draws and encodes it. The machines' folders decide which icons there are, not the cards.
 */
using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>
/// Makes the loose pictures that the content host gives out: guests' portraits, and icons of machines' cards.
/// </summary>
internal static class PictureBuild
{
    private static readonly SKSizeI IconSize = new(124, 128);

    /// <summary>A new player's machines, whose icons also come with the game.</summary>
    private static readonly string[] FirstMachines = ["halvenrun", "ostrelay"];

    public static void Run(string artFolder, Typefaces typefaces, OutputFolder output)
    {
        foreach (var path in Directory.GetFiles(Path.Combine(artFolder, "tournaments"), "guest-*.svg"))
            Make($"hosted/portraits/{Path.GetFileNameWithoutExtension(path)}.png", path, scale: 2);
        foreach (var (theme, path) in Cards(artFolder))
        {
            var icon = $"images/Tournaments/icon_{theme}.png";
            Make("hosted/" + icon, path, scale: 1, IconSize);
            // The same icon is made a second time under another root, so a first machine ends up
            // with two files.
            if (FirstMachines.Contains(theme)) Make("download/" + icon, path, scale: 1, IconSize);
        }

        void Make(string name, string path, int scale, SKSizeI? size = null) =>
            output.Make(name, OutputFolder.KeyOfFile(path), () =>
            {
                var drawing = Drawing.Draw(name, path, cutout: null, scale, trim: false, typefaces);
                return new() { [name] = Encode(drawing, size) };
            });
    }

    /// <summary>
    /// Pairs each machine's folder name with its card. A file in the shared cards folder goes
    /// before the one in the machine's own art folder, as Find returns the first that exists; a
    /// machine with neither is left out.
    /// </summary>
    private static IEnumerable<(string Theme, string Path)> Cards(string artFolder)
    {
        foreach (var folder in Directory.GetDirectories(Path.Combine(artFolder, "..", "machines")))
        {
            var theme = Path.GetFileName(folder);
            var shared = Path.Combine(artFolder, "cards", theme + ".svg");
            var own = Path.Combine(artFolder, theme, "card.svg");
            var path = Array.Find([shared, own], File.Exists);
            if (path != null) yield return (theme, path);
        }
    }

    private static byte[] Encode(Drawing drawing, SKSizeI? size)
    {
        var info = new SKImageInfo(drawing.Width, drawing.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var whole = SKImage.FromPixelCopy(info, drawing.Pixels);
        // Without a size the bitmap gets the drawing's own measures, and the scaling below is then
        // a plain copy.
        using var sized = new SKBitmap(info.WithSize(size ?? info.Size));
        whole.ScalePixels(sized.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
        using var png = sized.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
