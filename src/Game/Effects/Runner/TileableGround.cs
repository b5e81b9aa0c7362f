using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A piece of ground that is laid end to end with others.</summary>
public sealed class TileableGround : Component
{
    /// <summary>How wide the piece is; 0 takes the width of its picture.</summary>
    public float _width;

    public Node _t => Node;

    protected override void OnCreated()
    {
        if (_width == 0)
            _width = (Get<Renderer>()?.LocalBounds.Width ?? 0) * Node.LocalScale.X;
    }
}
