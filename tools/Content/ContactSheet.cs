using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>Draws a built atlas or font into a picture, to look at.</summary>
internal static class ContactSheet
{
    public static int Draw(string path, string picture)
    {
        // Atlases and fonts lie in folders just below the built content.
        var root = Path.GetDirectoryName(Path.GetDirectoryName(Path.GetFullPath(path)))!;
        using var sheet = Path.GetExtension(path) == ".font" ? FontSheet.Draw(root, path) : AtlasSheet.Draw(root, path);
        using var file = File.Create(picture);
        return sheet.Encode(file, SKEncodedImageFormat.Png, 100) ? 0 : 1;
    }
}
