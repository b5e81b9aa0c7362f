/*
 * Reads a built atlas, unpacks the pages that it names from below the root folder, and stacks them
 * top to bottom in one bitmap. The caller receives that bitmap and has to dispose of it.
 */
using Quillmarsh.Engine;
using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>Shows the pages of a built atlas over the colour of the game's night.</summary>
internal static class AtlasSheet
{
    private const int Gap = 8;

    public static SKBitmap Draw(string root, string path)
    {
        var atlas = SpriteAtlasFile.Read(File.ReadAllBytes(path));
        var pages = atlas.Pages.Select(page => Load(Path.Combine(root, page))).ToList();
        // Each page brings its own gap, the last one too: heights of 256 and 512 give 784, and the
        // second page starts at 264.
        var sheet = new SKBitmap(pages.Max(page => page.Width), pages.Sum(page => page.Height + Gap));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new SKColor(0x1B, 0x24, 0x52));
        var y = 0;
        foreach (var page in pages)
        {
            canvas.DrawBitmap(page, 0, y, SKSamplingOptions.Default);
            y += page.Height + Gap;
        }
        return sheet;
    }

    private static SKBitmap Load(string path)
    {
        var page = PageFile.Read(File.ReadAllBytes(path));
        var pixels = new byte[page.Length];
        page.Unpack(pixels);
        var bitmap = new SKBitmap(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }
}
