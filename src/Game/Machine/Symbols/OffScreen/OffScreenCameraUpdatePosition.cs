using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps a win in its cell's place while the reels move about.</summary>
public sealed class OffScreenCameraUpdatePosition : Component
{
    private const float DISTANCE = 1750;

    /// <summary>Where the animation plays.</summary>
    public Vector3 _offScreenSymbol;
    public Node? _symbol;

    /// <summary>The reel's middle cell, which gives the height when the animation covers the whole reel.</summary>
    public Node? _midSymbol;

    /// <summary>The middle of the screen; for a cell there, the camera stands right before the animation.</summary>
    public Vector3 _cameraOffset;

    protected override void OnUpdate() => Place();

    /// <summary>Moves the camera so that it shows its win where the cell is now.</summary>
    public void Place()
    {
        if (_symbol.Exists())
            Node.Position = PlaceFor(_offScreenSymbol, _symbol, _midSymbol, _cameraOffset);
    }

    /// <summary>Where a camera stands that shows an animation as if it were in a cell.</summary>
    public static Vector3 PlaceFor(Vector3 animation, Node cell, Node? middle, Vector3 cameraOffset)
    {
        var x = cell.Position.X;
        var y = (middle.OrNull() ?? cell).Position.Y;
        // The further left and down a camera stands, the further right and up it shows things.
        return animation + new Vector3(-x, -y, -DISTANCE) + cameraOffset;
    }
}
