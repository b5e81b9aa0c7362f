/*
 * Keeps the game's textures on the graphics device and plays each frame's draw list through
 * OpenGL. A texture is first reserved, which sets its filters and size, and then filled with
 * pixels and smaller copies; creating does both at once. Drawing writes the vertices and indices
 * into the next of a ring of buffers, then walks the calls in order and switches page, texture and
 * blending only where a call differs from the one before. Afterwards it hands the device's state
 * back for the library's own drawing.
 */
using Raylib_cs;
using Rectangle = System.Drawing.Rectangle;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Draws the renderer's lists with the graphics device of the open window.</summary>
internal sealed unsafe class RaylibGpu : IGpu
{
    private const int MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803;
    private const int Linear = 0x2601, LinearOfNearestSize = 0x2701, ClampToEdge = 0x812F;
    private const int One = 1, OneMinusSourceAlpha = 0x0303, Add = 0x8006;
    private const int Texture2D = 0x0DE1, Rgba8 = 0x8058, Rgba = 0x1908, UnsignedByte = 0x1401;
    private const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;

    /// <summary>The device may still read the buffers of earlier frames while the next one is written.</summary>
    private const int FramesInWork = 3;

    private readonly Shaders _shaders = new();
    private readonly DeviceQueue _queue = new();
    private readonly HalfSizePicture _halfSize = new();
    private readonly VertexPages[] _pages = new VertexPages[FramesInWork];
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> _sizeTexture =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)DeviceCalls.Find("glTexImage2D");
    private int _frame;

    public RaylibGpu()
    {
        for (var i = 0; i < FramesInWork; i++)
            _pages[i] = new VertexPages();
    }

    public bool Draws => true;

    /// <summary>The part of the window that the game covers, in pixels from the lower left.</summary>
    public Rectangle Area { get; set; }

    public int CreateTexture(int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba)
    {
        var handle = ReserveTexture(width, height, shrinksWell);
        FillTexture(handle, width, height, shrinksWell, rgba);
        return handle;
    }

    /// <summary>
    /// The content is undefined until FillTexture runs, which needs the same size and shrinksWell:
    /// with the shrinking filter a texture counts as incomplete while its smaller copies are
    /// missing.
    /// </summary>
    public int ReserveTexture(int width, int height, bool shrinksWell)
    {
        // A driver that knows the filter before the size leaves room for the smaller copies; otherwise it moves the
        // whole texture to make them.
        var sizedLater = shrinksWell && _sizeTexture != null;
        var id = Rlgl.LoadTexture(null, sizedLater ? 1 : width, sizedLater ? 1 : height, Format, 1);
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, MinFilter, shrinksWell ? LinearOfNearestSize : Linear);
        Rlgl.TextureParameters(id, WrapS, ClampToEdge);
        Rlgl.TextureParameters(id, WrapT, ClampToEdge);
        if (sizedLater)
        {
            Rlgl.EnableTexture(id);
            _sizeTexture(Texture2D, 0, Rgba8, width, height, 0, Rgba, UnsignedByte, null);
            Rlgl.DisableTexture();
        }
        return (int)id;
    }

    public void FillTexture(int handle, int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba)
    {
        fixed (byte* first = rgba)
        {
            // Leaves the texture bound, for the calls below.
            Rlgl.UpdateTexture((uint)handle, 0, 0, width, height, Format, first);
            var level = 0;
            // A software driver that makes the copies itself holds on to the texture long after it was destroyed.
            if (shrinksWell && _sizeTexture != null && rgba.Length == SmallerCopies.Length(width, height))
            {
                // Each copy's start is a byte offset into rgba, which begins with the full
                // picture. The copies must come largest first, because the level only counts up
                // from 1.
                foreach (var copy in SmallerCopies.Of(width, height))
                {
                    level++;
                    _sizeTexture(Texture2D, level, Rgba8, copy.Width, copy.Height, 0,
                        Rgba, UnsignedByte, first + copy.Start);
                }
            }
            else if (shrinksWell)
                Rlgl.GenTextureMipmaps((uint)handle, width, height, Format, &level);
        }
        Rlgl.DisableTexture();
    }

    public void DestroyTexture(int handle)
    {
        Rlgl.UnloadTexture((uint)handle);
        _queue.ForgetDestroyedTextures();
    }

    public void Draw(in DrawList list)
    {
        Rlgl.DrawRenderBatchActive();
        // Begin and Show belong together, so the setting must not change during this method. In
        // between, the triangles go to the local area, while the property stays the place in the
        // window.
        var area = Stage.DrawsAtHalfSize ? _halfSize.Begin(Area) : Area;
        Clear(list.Background, area);
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        // All colours are premultiplied, so one way of blending serves light and paint alike.
        Rlgl.SetBlendFactors(One, OneMinusSourceAlpha, Add);
        // This mode applies the factors set above: result = source + target * (1 - source alpha).
        // Red 0.5 with alpha 0 over 0.2 adds up to 0.7, as light does; with alpha 1 it replaces
        // the 0.2, as paint does.
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);

        // Goes 1, 2, 0, 1 and so on, so the buffers written now were last used three draws ago.
        _frame = (_frame + 1) % FramesInWork;
        var pages = _pages[_frame];
        pages.Fill(list.Vertices, list.Indices);
        // No page or texture is -1, so the first call binds both. Blending is taken to be on at
        // the start, which is why it is switched on again after the loop.
        var page = -1;
        var texture = -1;
        var blends = true;
        foreach (ref readonly var call in list.Calls)
        {
            if (page != call.Page)
            {
                page = call.Page;
                pages.Use(page);
            }
            if (texture != call.Texture)
            {
                texture = call.Texture;
                Rlgl.EnableTexture((uint)texture);
            }
            if (blends != call.Blends)
            {
                blends = call.Blends;
                if (blends)
                    Rlgl.EnableColorBlend();
                else
                    Rlgl.DisableColorBlend();
            }
            _shaders.Use(call);
            _queue.Draw(call.FirstIndex, call.Count);
        }
        if (!blends)
            Rlgl.EnableColorBlend();
        _shaders.End();
        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        if (Stage.DrawsAtHalfSize)
            _halfSize.Show(Area);
        _queue.EndFrame();
    }

    /// <summary>
    /// The first pass blackens the whole target, since clearing ignores the viewport. The scissor
    /// limits the second to the area, so the borders around the game stay black.
    /// </summary>
    private static void Clear(Color background, Rectangle area)
    {
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        if (background == Color.Black)
            return;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(area.X, area.Y, area.Width, area.Height);
        Rlgl.ClearColor(Byte(background.R), Byte(background.G), Byte(background.B), 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
    }

    /// <summary>
    /// Rounds to the nearest: 0.5 gives 128, and 1 gives 255.5, cut to 255. Clamping keeps shares
    /// outside 0..1 from overflowing the cast.
    /// </summary>
    private static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
