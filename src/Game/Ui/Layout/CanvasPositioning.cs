using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Moves a window's main panel off the middle, where the machine leaves room for it.</summary>
public class CanvasPositioning : Component
{
    private static readonly Vector2 PANEL_PLACE = new(-56, 0);

    public Node? _panelMain;

    protected override void OnCreated() => _panelMain?.AddBox().AnchoredPosition = PANEL_PLACE;
}
