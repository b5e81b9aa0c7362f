using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A light that a payline can set on one cell.</summary>
public class SymbolHighlight : Component
{
    /// <summary>Only one highlight of each win runs an effect; the controller opens the gate for each.</summary>
    public static bool _gotHighlightController;

    public int _col { get; private set; }
    public int _row { get; private set; }

    protected override void OnCreated() => Hide();

    /// <summary>Places it on a cell, whose position is one of the world.</summary>
    public void Setup(Vector3 position, int col, int row)
    {
        StopAllRoutines();
        if (PaylineController.instance.OrNull() is { } paylines)
            Node.SetParent(paylines._t, keepWorldPlace: false);
        Node.LocalScale = Vector3.One;
        Node.Position = position;
        (_col, _row) = (col, row);
    }

    public void Hide() => Node.Active = false;
}
