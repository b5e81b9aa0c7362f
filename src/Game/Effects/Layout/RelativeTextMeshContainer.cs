/*
 * Sets the width of the node's box once, on creation, so objects that move later leave it
 * unchanged.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Fits a text between two things.</summary>
public class RelativeTextMeshContainer : Component
{
    public Node? _leftObject;
    public Node? _rightObject;
    public float _leftDistance;
    public float _rightDistance;

    protected override void OnCreated()
    {
        if (_leftObject.Exists() && _rightObject.Exists() && Get<Label>() != null)
        {
            var box = Node.AddBox();
            // From 100 to 500, with distances 20 and 30, the width is 350.
            var gap = _rightObject.Position.X - _leftObject.Position.X;
            box.Size = box.Size with { X = gap - _leftDistance - _rightDistance };
        }
    }
}
