using System.Numerics;

namespace Quillmarsh.Game;

/// <summary>A row of tiles without end: the one that has left on the left comes again on the right.</summary>
internal sealed class GroundLoop(TileableGround[] tiles)
{
    private int _leftMostTileIndex;

    public TileableGround EndTile => tiles[(_leftMostTileIndex + tiles.Length - 1) % tiles.Length];

    public void Show(bool shown)
    {
        foreach (var tile in tiles)
            tile._t.Active = shown;
    }

    public void MoveLeft(float distance, float barrier)
    {
        foreach (var tile in tiles)
            tile._t.Position -= new Vector3(distance, 0, 0);
        var first = tiles[_leftMostTileIndex];
        var end = EndTile;
        if (first._t.Position.X + first._width / 2 >= barrier)
            return;
        var behindEnd = end._t.LocalPosition.X + (end._width + first._width) / 2;
        first._t.LocalPosition = first._t.LocalPosition with { X = behindEnd };
        _leftMostTileIndex = (_leftMostTileIndex + 1) % tiles.Length;
    }
}
