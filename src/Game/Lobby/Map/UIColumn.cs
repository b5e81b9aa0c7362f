using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A column that holds a few things, one below the other.</summary>
public class UIColumn : Component
{
    /// <summary>The column takes nothing, however empty it is.</summary>
    public bool _isReserved;

    public int _maxItems = 2;

    /// <summary>The column has no room for another thing.</summary>
    public bool _isFull => _isReserved || _childs >= _maxItems;

    private int _childs => Node.ChildCount;

    /// <summary>Halves the column's height.</summary>
    public void Resize() => Resize((int)(Node.Box!.Height / 2));

    /// <summary>Gives the column a height; only with 0 it still lines its things up.</summary>
    public void Resize(int height)
    {
        Get<Stack>()?.Enabled = height == 0;
        Node.Box!.Size = new Vector2(Node.Box.Width, height);
    }
}
