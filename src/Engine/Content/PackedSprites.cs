namespace Quillmarsh.Engine;

/// <summary>The sprites of all packed atlases, at one or two pixels for each unit as the window needs.</summary>
internal sealed class PackedSprites : IDisposable
{
    /// <summary>Windows that show the design screen higher than this need two pixels for a unit.</summary>
    private const float LargestPlainWindow = 800;

    private readonly PackedFiles _files;
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly Dictionary<string, (SpriteAtlasFile Atlas, AtlasSprite Sprite)> _places = [];
    private bool _isFine;

    public PackedSprites(PackedFiles files)
    {
        _files = files;
        Pages = new TexturePages(files);
        ReadAtlases();
        Stage.Resized += FollowWindow;
    }

    public TexturePages Pages { get; }

    public IEnumerable<string> Names => _places.Keys;

    // "Spread" is how many design screens fit above each other.
    private static bool NeedsFine => Stage.AllowsFineArt && Stage.Size.Y / Stage.Spread.Y > LargestPlainWindow;

    public Sprite? Find(string name)
    {
        if (_sprites.TryGetValue(name, out var known))
            return known;
        if (!_places.TryGetValue(name, out var place))
            return null;
        var (texture, uv, content) = Locate(place.Atlas, place.Sprite);
        var corners = place.Sprite.Corners;
        var sprite = new Sprite
        {
            Name = name,
            Texture = texture,
            Uv = uv,
            Size = new(place.Sprite.Size.Width, place.Sprite.Size.Height),
            Content = content,
            Border = new(corners.Left, corners.Top, corners.Right, corners.Bottom),
        };
        _sprites[name] = sprite;
        return sprite;
    }

    public void Dispose()
    {
        Stage.Resized -= FollowWindow;
        Pages.Clear();
    }

    private (Texture Texture, Rect Uv, Rect Content) Locate(SpriteAtlasFile atlas, AtlasSprite sprite)
    {
        // A drawing as large as the screen has a page of its own and is never shown much smaller.
        var texture = Pages.Find(atlas.Pages[sprite.Page], shrinksWell: sprite.Size.Width < 1300);
        var pixels = sprite.Pixels;
        var area = sprite.Area;
        var uv = new Rect((float)pixels.X / texture.Width, (float)pixels.Y / texture.Height,
            (float)pixels.Width / texture.Width, (float)pixels.Height / texture.Height);
        var content = new Rect(area.X, sprite.Size.Height - area.Bottom, area.Width, area.Height);
        return (texture, uv, content);
    }

    /// <summary>Takes the atlases of the wanted resolution, and the others where there is only one.</summary>
    private void ReadAtlases()
    {
        _isFine = NeedsFine;
        _places.Clear();
        var wanted = _isFine ? "@2x.atlas" : "@1x.atlas";
        var other = _isFine ? "@1x.atlas" : "@2x.atlas";
        foreach (var name in _files.Names)
        {
            var isWanted = name.EndsWith(wanted, StringComparison.Ordinal);
            var isOnlyOne = name.EndsWith(other, StringComparison.Ordinal)
                && !_files.Has(name[..^other.Length] + wanted);
            if (!isWanted && !isOnlyOne)
                continue;
            var atlas = SpriteAtlasFile.Read(_files.Read(name));
            foreach (var sprite in atlas.Sprites)
                _places[sprite.Name] = (atlas, sprite);
        }
    }

    private void FollowWindow()
    {
        if (_isFine == NeedsFine)
            return;
        ReadAtlases();
        var old = _sprites.Values.Select(sprite => sprite.Texture).ToHashSet();
        foreach (var (name, sprite) in _sprites)
        {
            var (texture, uv, content) = Locate(_places[name].Atlas, _places[name].Sprite);
            sprite.Repoint(texture, uv, content);
        }
        foreach (var texture in old.Except(_sprites.Values.Select(sprite => sprite.Texture)))
            texture.LetGo();
    }
}
