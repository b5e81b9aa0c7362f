using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Draws sprites by the library's own plain calls, as the measure for the engine's renderer.</summary>
public static class LibrarySprites
{
    /// <summary>Shows a frame with a sprite at each place, and tells how long it took with the device's work.</summary>
    public static TimeSpan Frame(Sprite sprite, ReadOnlySpan<Vector2> places, float scale)
    {
        var began = Stopwatch.GetTimestamp();
        var page = new Texture2D
        {
            Id = (uint)sprite.Texture.Handle,
            Width = sprite.Texture.Width,
            Height = sprite.Texture.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        var part = new Rectangle(sprite.Uv.X * page.Width, sprite.Uv.Y * page.Height,
            sprite.Uv.Width * page.Width, sprite.Uv.Height * page.Height);
        var size = sprite.Content.Size * scale;
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.Black);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        foreach (var place in places)
        {
            var target = new Rectangle(place.X, place.Y, size.X, size.Y);
            DrawTexturePro(page, part, target, size / 2, 0, Raylib_cs.Color.White);
        }
        Rlgl.SetBlendMode(BlendMode.Alpha);
        EndDrawing();
        return Stopwatch.GetElapsedTime(began);
    }
}
