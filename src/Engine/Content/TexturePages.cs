namespace Quillmarsh.Engine;

/// <summary>The textures of packed pages. Pixels are read when something is to be drawn with them.</summary>
internal sealed class TexturePages(PackedFiles files)
{
    private readonly Dictionary<string, Texture> _pages = [];

    /// <param name="shrinksWell">Keeps smaller copies for drawings that are shown far below their size.</param>
    public Texture Find(string name, bool shrinksWell)
    {
        if (_pages.TryGetValue(name, out var page))
            return page;
        var head = PageFile.Read(files.Read(name));
        return _pages[name] = Texture.Later(head.Width, head.Height, shrinksWell, () =>
        {
            var file = PageFile.Read(files.Read(name));
            var pixels = new byte[file.Length];
            file.Unpack(pixels);
            return pixels;
        });
    }
}
