/*
 * Writes the window's current pixels to an image file, creating its folder if needed; the
 * library's pixel buffer is freed whether or not that succeeds.
 */
using Raylib_cs;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Takes pictures of the window.</summary>
internal static class Screenshot
{
    public static unsafe void Save(string path, int width, int height)
    {
        // Shapes still waiting in the library's batch must be drawn first, or the picture would
        // lack them.
        Rlgl.DrawRenderBatchActive();
        var pixels = Rlgl.ReadScreenPixels(width, height);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            var image = new Image
            {
                Data = pixels,
                Width = width,
                Height = height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            };
            if (!Raylib_cs.Raylib.ExportImage(image, path))
                throw new IOException($"The picture {path} could not be written.");
        }
        finally
        {
            Raylib_cs.Raylib.MemFree(pixels);
        }
    }
}
