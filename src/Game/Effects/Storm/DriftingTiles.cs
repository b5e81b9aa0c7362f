using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the tiled picture of its node drift for ever, as rain and waves do.</summary>
public sealed class DriftingTiles : Component
{
    /// <summary>Design pixels a second.</summary>
    public Vector2 _speed;

    protected override void OnUpdate()
    {
        if (Get<Picture>() is not { Sprite: { } tile } picture)
            return;
        var scroll = picture.Scroll - _speed * Time.Delta / tile.Size;
        picture.Scroll = new Vector2(scroll.X % 1, scroll.Y % 1);
    }
}
