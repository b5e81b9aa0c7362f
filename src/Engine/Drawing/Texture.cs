namespace Quillmarsh.Engine;

/// <summary>A picture in the memory of the graphics device.</summary>
public sealed class Texture(int width, int height) : IDisposable
{
    private Func<byte[]>? _source;
    private Task<byte[]>? _unpacked;
    private bool _shrinksWell;
    private int _reserved;

    public string Name { get; private init; } = "made at run time";
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>The device's own number for it; 0 while its pixels are not there yet.</summary>
    public int Handle { get; private set; }

    /// <summary>True when no pixel lets anything behind it shine through.</summary>
    public bool IsOpaque { get; private set; }

    public bool IsDisposed { get; private set; }

    /// <summary>What its pixels take now; smaller copies add a third.</summary>
    public long Bytes
    {
        get
        {
            if (Handle == 0 && _unpacked == null)
                return 0;
            var bytes = 4L * Width * Height;
            return _shrinksWell ? bytes * 4 / 3 : bytes;
        }
    }

    /// <summary>The frame that last showed it or asked for its pixels.</summary>
    internal int LastDrawn { get; private set; }

    /// <summary>Makes a texture of rows of RGBA bytes (alpha premultiplied), top row first.</summary>
    public static Texture From(int width, int height, ReadOnlySpan<byte> rgba)
    {
        var texture = Census.Note(new Texture(width, height));
        texture.Upload(rgba);
        // A device that draws may take over later.
        if (!Stage.Gpu.Draws && texture.Handle == 0)
        {
            var pixels = rgba.ToArray();
            texture._source = () => pixels;
        }
        return texture;
    }

    /// <summary>
    /// Makes a texture whose pixels are unpacked in the background and can be let go and fetched again.
    /// </summary>
    internal static Texture Later(string name, int width, int height, bool shrinksWell, Func<byte[]> source)
    {
        var texture = Census.Note(new Texture(width, height)
        {
            Name = name,
            _source = source,
            _shrinksWell = shrinksWell,
        });
        if (Stage.Gpu.Draws)
            texture.BeginToUnpack();
        return texture;
    }

    internal bool IsUnpacking => _unpacked?.IsCompleted == false;

    internal void BeginToUnpack()
    {
        LastDrawn = Time.Frame;
        if (Handle == 0 && _source != null)
            _unpacked ??= Task.Run(_source);
    }

    /// <summary>Lets the device find the memory ahead of the pixels, which is half the work of a large page.</summary>
    internal void Reserve()
    {
        if (Handle == 0 && _reserved == 0 && _source != null && !IsDisposed)
            _reserved = Stage.Gpu.ReserveTexture(Width, Height, _shrinksWell);
    }

    /// <summary>The device's number for a texture that is about to be drawn.</summary>
    internal int Use()
    {
        LastDrawn = Time.Frame;
        if (Handle == 0 && _source != null && !IsDisposed)
        {
            var unpacked = _unpacked ?? Task.Run(_source);
            Upload(unpacked.GetAwaiter().GetResult());
            _unpacked = null;
        }
        return Handle;
    }

    /// <summary>Frees the device's memory if the pixels can be fetched again.</summary>
    internal void LetGo()
    {
        if (_source == null)
            return;
        _unpacked = null;
        Free();
    }

    public void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        Free();
    }

    private void Free()
    {
        if (Handle != 0)
            Stage.Gpu.DestroyTexture(Handle);
        if (_reserved != 0)
            Stage.Gpu.DestroyTexture(_reserved);
        Handle = 0;
        _reserved = 0;
    }

    private void Upload(ReadOnlySpan<byte> pixels)
    {
        IsOpaque = !HasClearPixel(pixels);
        if (_reserved == 0)
            Handle = Stage.Gpu.CreateTexture(Width, Height, _shrinksWell, pixels);
        else
        {
            Stage.Gpu.FillTexture(_reserved, Width, Height, _shrinksWell, pixels);
            Handle = _reserved;
            _reserved = 0;
        }
    }

    private static bool HasClearPixel(ReadOnlySpan<byte> rgba)
    {
        for (var i = 3; i < rgba.Length; i += 4)
            if (rgba[i] != 255)
                return true;
        return false;
    }
}
