using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A part of the layout that remembers its size and where it stood at first.</summary>
public class UIComponent : Component
{
    public Picture? _spriteForSize;
    public float _width;
    public float _height;
    public Vector3 _startPosition;

    protected override void OnCreated()
    {
        if (_spriteForSize.Exists())
        {
            _width = _spriteForSize.LocalBounds.Width;
            _height = _spriteForSize.LocalBounds.Height;
        }
        _startPosition = Node.LocalPosition;
    }
}
