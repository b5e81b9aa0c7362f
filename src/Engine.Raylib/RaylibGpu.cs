using Raylib_cs;
using Rectangle = System.Drawing.Rectangle;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Draws the renderer's lists with the graphics device of the open window.</summary>
internal sealed unsafe class RaylibGpu : IGpu
{
    private const int MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803;
    private const int Linear = 0x2601, LinearOfNearestSize = 0x2701, ClampToEdge = 0x812F;
    private const int One = 1, OneMinusSourceAlpha = 0x0303, Add = 0x8006;

    /// <summary>The device may still read the buffers of earlier frames while the next one is written.</summary>
    private const int FramesInWork = 3;

    private readonly Shaders _shaders = new();
    private readonly DeviceQueue _queue = new();
    private readonly HalfSizePicture _halfSize = new();
    private readonly VertexPages[] _pages = new VertexPages[FramesInWork];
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
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        uint id;
        fixed (byte* first = rgba)
            id = Rlgl.LoadTexture(first, width, height, Format, 1);
        if (shrinksWell)
        {
            int sizes;
            Rlgl.GenTextureMipmaps(id, width, height, Format, &sizes);
        }
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, MinFilter, shrinksWell ? LinearOfNearestSize : Linear);
        Rlgl.TextureParameters(id, WrapS, ClampToEdge);
        Rlgl.TextureParameters(id, WrapT, ClampToEdge);
        return (int)id;
    }

    public void DestroyTexture(int handle) => Rlgl.UnloadTexture((uint)handle);

    public void Draw(in DrawList list)
    {
        Rlgl.DrawRenderBatchActive();
        var area = Stage.DrawsAtHalfSize ? _halfSize.Begin(Area) : Area;
        Clear(list.Background, area);
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        // All colours are premultiplied, so one way of blending serves light and paint alike.
        Rlgl.SetBlendFactors(One, OneMinusSourceAlpha, Add);
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);

        var pages = _pages[_frame = (_frame + 1) % FramesInWork];
        pages.Fill(list.Vertices, list.Indices);
        var (page, texture, blends) = (-1, -1, true);
        foreach (ref readonly var call in list.Calls)
        {
            if (page != call.Page)
                pages.Use(page = call.Page);
            if (texture != call.Texture)
                Rlgl.EnableTexture((uint)(texture = call.Texture));
            if (blends != call.Blends)
            {
                if (blends = call.Blends)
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
    }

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

    private static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
