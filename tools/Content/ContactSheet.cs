using System.Diagnostics;
using Quillmarsh.Engine;
using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>Shows what a built atlas holds, each page over the colour of the game's night.</summary>
internal static class ContactSheet
{
    private static readonly SKColor Night = new(0x1B, 0x24, 0x52);

    public static int Draw(string path, string picture)
    {
        var root = Path.GetDirectoryName(Path.GetDirectoryName(Path.GetFullPath(path)))!;
        var atlas = SpriteAtlasFile.Read(File.ReadAllBytes(path));
        var pages = atlas.Pages.Select(page => Load(Path.Combine(root, page))).ToList();
        using var sheet = new SKBitmap(pages.Max(page => page.Width), pages.Sum(page => page.Height + 8));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(Night);
        var y = 0;
        foreach (var page in pages)
        {
            canvas.DrawBitmap(page, 0, y, SKSamplingOptions.Default);
            y += page.Height + 8;
        }
        Save(sheet, picture);
        Console.WriteLine($"{atlas.Sprites.Count} drawings on {pages.Count} pages: {string.Join(", ", pages.Select(p => $"{p.Width} x {p.Height}"))}");
        return 0;
    }

    private static SKBitmap Load(string path)
    {
        var bytes = File.ReadAllBytes(path);
        var watch = Stopwatch.StartNew();
        var page = PageFile.Read(bytes);
        var pixels = new byte[page.Length];
        page.Unpack(pixels);
        Console.WriteLine($"{Path.GetFileName(path)}: {bytes.Length / 1024} KB unpacked to {page.Length / 1024} KB in {watch.Elapsed.TotalMilliseconds:0} ms");
        var bitmap = new SKBitmap(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }

    private static void Save(SKBitmap bitmap, string path)
    {
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
