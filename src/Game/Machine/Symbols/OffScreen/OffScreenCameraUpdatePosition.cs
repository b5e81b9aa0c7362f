using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps a win in its cell's place while the reels move about.</summary>
public sealed class OffScreenCameraUpdatePosition : Component
{
    public Vector3 _offScreenSymbol;
    public Node? _symbol;
    public Node? _midSymbol;
    public Vector3 _cameraOffset;

    protected override void OnUpdate() => Place();

    /// <summary>Moves the camera to where its cell is now.</summary>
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
        return animation + new Vector3(-x, -y, -1750) + cameraOffset;
    }
}
