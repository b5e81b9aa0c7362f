using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Draws a sheet's tiles one after the other, row by row from the upper left.</summary>
public abstract class SheetPlayer : Renderer
{
    public Sprite? _sheet;

    /// <summary>How many columns of tiles the sheet has.</summary>
    public int uvAnimationTileX = 8;

    /// <summary>How many rows of tiles the sheet has.</summary>
    public int uvAnimationTileY = 2;
    public float framesPerSecond = 25;

    /// <summary>The tile that ends the playing.</summary>
    public int endAnim;

    /// <summary>Seconds that the sheet has played.</summary>
    public float time;

    /// <summary>The tile that is drawn.</summary>
    public virtual int Tile { get; protected set; }

    public override Rect LocalBounds => Rect.FromCenter(Vector2.Zero, TileSize);

    private Vector2 TileSize => (_sheet?.Size ?? default) / new Vector2(uvAnimationTileX, uvAnimationTileY);

    /// <summary>Plays one frame, and tells how many tiles have passed since the start.</summary>
    protected int Advance()
    {
        time += Time.Delta;
        var passed = (int)(time * framesPerSecond);
        Tile = passed % (uvAnimationTileX * uvAnimationTileY);
        return passed;
    }

    // The atlas holds the sheet without the air around it, so the outer tiles are not whole there.
    protected override void Draw(Painter painter)
    {
        if (_sheet == null)
            return;
        var stored = _sheet.Content;
        var uv = _sheet.Uv;
        var column = Tile % uvAnimationTileX;
        var row = uvAnimationTileY - 1 - Tile / uvAnimationTileX;
        var corner = new Vector2(column, row) * TileSize;
        var min = Vector2.Max(corner, stored.Min);
        var max = Vector2.Min(corner + TileSize, stored.Max);
        if (min.X >= max.X || min.Y >= max.Y)
            return;
        var from = (min - stored.Min) / stored.Size;
        var to = (max - stored.Min) / stored.Size;
        var middle = corner + TileSize / 2;
        var part = Rect.FromMinMax(
            uv.Min + uv.Size * new Vector2(from.X, 1 - to.Y),
            uv.Min + uv.Size * new Vector2(to.X, 1 - from.Y));
        painter.Rectangle(Rect.FromMinMax(min - middle, max - middle), _sheet.Texture, part, Color.White);
    }
}
