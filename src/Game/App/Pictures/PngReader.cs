using Quillmarsh.Engine;
using StbImageSharp;

namespace Quillmarsh.Game;

/// <summary>Reads downloaded PNG pictures. Whatever else a server sends is refused as a whole.</summary>
public static class PngReader
{
    private const int LARGEST_SIDE = 4096;

    private static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    /// <summary>The picture as a texture, or null when the bytes hold none.</summary>
    public static Texture? Read(ReadOnlySpan<byte> png)
    {
        var image = png.StartsWith(Signature) ? Decode(png.ToArray()) : null;
        if (image == null) return null;
        // Textures hold their colours multiplied by alpha.
        var rgba = image.Data;
        for (var pixel = 0; pixel < rgba.Length; pixel += 4)
            for (var channel = pixel; channel < pixel + 3; channel++)
                rgba[channel] = (byte)(rgba[channel] * rgba[pixel + 3] / 255);
        return Texture.From(image.Width, image.Height, rgba);
    }

    private static bool IsSide(int pixels) => pixels is > 0 and <= LARGEST_SIDE;

    private static ImageResult? Decode(byte[] png)
    {
        try
        {
            if (ImageInfo.FromStream(new MemoryStream(png)) is not { } size) return null;
            if (!IsSide(size.Width) || !IsSide(size.Height)) return null;
            return ImageResult.FromMemory(png, ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception e) when (e is InvalidOperationException or OutOfMemoryException or OverflowException)
        {
            return null;
        }
    }
}
