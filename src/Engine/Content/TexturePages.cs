namespace Quillmarsh.Engine;

/// <summary>The textures of packed pages. Pixels are read when something is to be drawn with them.</summary>
internal sealed class TexturePages(PackedFiles files)
{
    private readonly Dictionary<string, Texture> _pages = [];

    /// <summary>Frees what was not drawn within the last second or so; it is read again when it is drawn.</summary>
    public void ReleaseUnused()
    {
        foreach (var page in _pages.Values)
            if (page.LastDrawn < Time.Frame - 60)
                page.LetGo();
    }

    public void Clear()
    {
        foreach (var page in _pages.Values)
            page.Dispose();
        _pages.Clear();
    }

    /// <param name="shrinksWell">Keeps smaller copies for drawings that are shown far below their size.</param>
    public Texture Find(string name, bool shrinksWell)
    {
        if (_pages.TryGetValue(name, out var page))
            return page;
        var head = PageFile.Read(files.Read(name));
        page = Texture.Later(name, head.Width, head.Height, shrinksWell, () => Unpack(name, shrinksWell));
        _pages[name] = page;
        return page;
    }

    private byte[] Unpack(string name, bool shrinksWell)
    {
        var file = PageFile.Read(files.Read(name));
        var pixels = new byte[shrinksWell ? SmallerCopies.Length(file.Width, file.Height) : file.Length];
        file.Unpack(pixels);
        if (shrinksWell)
            SmallerCopies.Make(pixels, file.Width, file.Height);
        return pixels;
    }
}
