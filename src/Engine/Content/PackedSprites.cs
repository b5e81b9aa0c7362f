namespace Quillmarsh.Engine;

/// <summary>The sprites of all packed atlases, at one or two pixels for each unit as the window needs.</summary>
internal sealed class PackedSprites
{
    private readonly Dictionary<string, (SpriteAtlasFile Atlas, AtlasSprite Sprite)> _places = [];
    private readonly Dictionary<string, Sprite> _sprites = [];

    public PackedSprites(PackedFiles files)
    {
        Pages = new TexturePages(files);
        foreach (var name in files.Names)
            if (name.EndsWith("@1x.atlas", StringComparison.Ordinal))
            {
                var atlas = SpriteAtlasFile.Read(files.Read(name));
                foreach (var sprite in atlas.Sprites)
                    _places[sprite.Name] = (atlas, sprite);
            }
    }

    public TexturePages Pages { get; }

    public IEnumerable<string> Names => _places.Keys;

    public Sprite? Find(string name)
    {
        if (_sprites.TryGetValue(name, out var known))
            return known;
        if (!_places.TryGetValue(name, out var place))
            return null;
        var (atlas, sprite) = place;
        var texture = Pages.Find(atlas.Pages[sprite.Page], shrinksWell: true);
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
}
