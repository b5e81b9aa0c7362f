using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Docks something to an edge or corner of what a camera shows.</summary>
public class DockableBox : Component
{
    public enum DockPosition
    {
        TopLeft = 0, TopMiddle = 1, TopRight = 2,
        CenterLeft = 3, Center = 4, CenterRight = 5,
        BottomLeft = 6, BottomMiddle = 7, BottomRight = 8,
    }

    public DockPosition _dockPosition;

    /// <summary>The camera; when left empty, that of the interface.</summary>
    public Camera? _cam;
    public Vector3 _offset;

    protected override void OnStart() => Position();

    /// <summary>Goes to its dock as the camera stands now.</summary>
    public void Position()
    {
        _cam ??= FlexibleUICamera._camera;
        if (!_cam.Exists())
            return;
        var dock = Enum.IsDefined(_dockPosition) ? (int)_dockPosition : (int)DockPosition.Center;
        var column = dock % 3;
        var row = dock / 3;
        var depth = Node.Position.Z;
        var point = _cam.ViewportToWorld(new Vector3(column / 2f, 1 - row / 2f, depth - _cam.Node.Position.Z));
        Node.Position = (point with { Z = depth }) + _offset;
    }
}
