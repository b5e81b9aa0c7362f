using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the tiled picture of its node drift for ever, as rain and waves do.</summary>
public sealed class DriftingTiles : Component
{
    /// <summary>How fast the tiles drift, in design pixels a second.</summary>
    public Vector2 _speed;

    protected override void OnUpdate()
    {
        var picture = Get<Picture>();
        if (picture?.Sprite is not { } tile)
            return;
        var scroll = picture.Scroll - _speed * Time.Delta / tile.Size;
        picture.Scroll = new Vector2(scroll.X % 1, scroll.Y % 1);
    }
}
