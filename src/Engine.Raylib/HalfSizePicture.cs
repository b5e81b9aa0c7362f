using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;
using Rectangle = System.Drawing.Rectangle;

namespace Quillmarsh.Engine.Raylib;

/// <summary>A picture of half the window's width and height, for devices too slow to fill all its pixels.</summary>
internal sealed class HalfSizePicture
{
    // The device's own numbers for ways of blending.
    private const int One = 1, Zero = 0, Add = 0x8006;

    private RenderTexture2D _target;

    /// <summary>Leads all drawing into the picture and answers its area.</summary>
    public Rectangle Begin(Rectangle window)
    {
        var width = Math.Max(window.Width / 2, 1);
        var height = Math.Max(window.Height / 2, 1);
        if (_target.Texture.Width != width || _target.Texture.Height != height)
        {
            UnloadRenderTexture(_target);
            _target = LoadRenderTexture(width, height);
            SetTextureFilter(_target.Texture, TextureFilter.Bilinear);
            SetTextureWrap(_target.Texture, TextureWrap.Clamp);
        }
        BeginTextureMode(_target);
        return new Rectangle(0, 0, width, height);
    }

    /// <summary>Stretches what was drawn over the game's part of the window.</summary>
    public void Show(Rectangle window)
    {
        EndTextureMode();
        ClearBackground(Raylib_cs.Color.Black);
        var picture = _target.Texture;
        // What light has left in the alpha channel means nothing, so the picture is copied and not blended.
        Rlgl.SetBlendFactors(One, Zero, Add);
        BeginBlendMode(BlendMode.Custom);
        // A texture that was drawn into stands on its head.
        var turnedOver = new Raylib_cs.Rectangle(0, 0, picture.Width, -picture.Height);
        // The area's y runs upwards, so that its Bottom is the upper edge; drawing measures from above.
        var top = GetRenderHeight() - window.Bottom;
        var place = new Raylib_cs.Rectangle(window.X, top, window.Width, window.Height);
        DrawTexturePro(picture, turnedOver, place, Vector2.Zero, 0, Raylib_cs.Color.White);
        EndBlendMode();
    }
}
