namespace Quillmarsh.Engine;

/// <summary>The sprites of all packed atlases, at one or two pixels for each unit as the window needs.</summary>
internal sealed class PackedSprites
{
    /// <summary>Windows higher than this show drawings with two pixels for a unit.</summary>
    private const float LargestPlainWindow = 800;

    private readonly PackedFiles _files;
    private readonly Dictionary<string, (SpriteAtlasFile Atlas, AtlasSprite Sprite)> _places = [];
    private readonly Dictionary<string, Texture> _pages = [];
    private readonly Dictionary<string, Sprite> _sprites = [];

    public PackedSprites(PackedFiles files)
    {
        _files = files;
        var atlases = Stage.Size.Y > LargestPlainWindow ? "@2x.atlas" : "@1x.atlas";
        foreach (var name in files.Names)
            if (name.EndsWith(atlases, StringComparison.Ordinal))
            {
                var atlas = SpriteAtlasFile.Read(files.Read(name));
                foreach (var sprite in atlas.Sprites)
                    _places[sprite.Name] = (atlas, sprite);
            }
    }

    public IEnumerable<string> Names => _places.Keys;

    public Sprite? Find(string name)
    {
        if (_sprites.TryGetValue(name, out var known))
            return known;
        if (!_places.TryGetValue(name, out var place))
            return null;
        var (atlas, sprite) = place;
        var texture = Page(atlas.Pages[sprite.Page]);
        return _sprites[name] = new Sprite
        {
            Name = name,
            Texture = texture,
            Uv = new Rect((float)sprite.Pixels.X / texture.Width, (float)sprite.Pixels.Y / texture.Height,
                (float)sprite.Pixels.Width / texture.Width, (float)sprite.Pixels.Height / texture.Height),
            Size = new(sprite.Size.Width, sprite.Size.Height),
            Content = new Rect(sprite.Area.X, sprite.Size.Height - sprite.Area.Bottom, sprite.Area.Width, sprite.Area.Height),
            Border = new(sprite.Corners.Left, sprite.Corners.Top, sprite.Corners.Right, sprite.Corners.Bottom),
        };
    }

    private Texture Page(string name) =>
        _pages.TryGetValue(name, out var page) ? page : _pages[name] = Upload(_files.Read(name));

    public static Texture Upload(byte[] file)
    {
        var page = PageFile.Read(file);
        if (Stage.Gpu is NoGpu)
            return new Texture(page.Width, page.Height);
        var pixels = GC.AllocateUninitializedArray<byte>(page.Length);
        page.Unpack(pixels);
        return Texture.From(page.Width, page.Height, pixels);
    }
}
