namespace Quillmarsh.Engine;

/// <summary>A picture in the memory of the graphics device.</summary>
public sealed class Texture(int width, int height) : IDisposable
{
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>The device's own number for it.</summary>
    public int Handle { get; internal set; }

    public bool IsDisposed { get; private set; }

    /// <summary>Makes a texture of rows of RGBA bytes (alpha premultiplied), top row first.</summary>
    public static Texture From(int width, int height, ReadOnlySpan<byte> rgba) => new(width, height) { Handle = Stage.Gpu.CreateTexture(width, height, rgba) };

    public void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        Stage.Gpu.DestroyTexture(Handle);
    }
}
