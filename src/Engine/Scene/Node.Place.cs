using System.Numerics;

namespace Quillmarsh.Engine;

public sealed partial class Node
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _placeDirty = true;

    /// <summary>The rectangle that lays this node out inside its parent's, or null for a free node.</summary>
    public Box? Box { get; private set; }

    /// <summary>Gives the node a rectangle, so that it can be laid out and sized.</summary>
    public Box AddBox() => Box ??= new Box(this, new Vector2(_localPosition.X, _localPosition.Y));

    public Vector3 LocalPosition
    {
        get => Box == null ? _localPosition : new Vector3(Box.LocalPosition, _localPosition.Z);
        set
        {
            if (Box != null)
                Box.LocalPosition = new Vector2(value.X, value.Y);
            _localPosition = value;
            MarkPlace();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            _localRotation = value;
            MarkPlace();
        }
    }

    /// <summary>Turn around the axis towards the viewer, in degrees, counter-clockwise.</summary>
    public float LocalAngle
    {
        get => 2 * MathF.Atan2(_localRotation.Z, _localRotation.W) * (180 / MathF.PI);
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * (MathF.PI / 180));
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            MarkPlace();
        }
    }

    /// <summary>From this node's space to the world's.</summary>
    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            if (_placeDirty)
            {
                var local = Matrix4x4.CreateScale(_localScale);
                if (!_localRotation.IsIdentity)
                    local *= Matrix4x4.CreateFromQuaternion(_localRotation);
                local.Translation = LocalPosition;
                _world = _parent == null ? local : local * _parent.WorldMatrix;
                _placeDirty = false;
            }
            return ref _world;
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = _parent == null ? value : _parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => _parent == null ? _localRotation : Quaternion.Normalize(_parent.Rotation * _localRotation);
        set => LocalRotation = _parent == null
            ? value
            : Quaternion.Normalize(Quaternion.Inverse(_parent.Rotation) * value);
    }

    /// <summary>Product of all scales down to this node.</summary>
    public Vector3 WorldScale => _parent == null ? _localScale : _parent.WorldScale * _localScale;

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    /// <summary>
    /// From the world's space to this node's; where a scale of 0 hides the way back, the axis answers 0.
    /// </summary>
    public Vector3 ToLocal(Vector3 world)
    {
        if (Matrix4x4.Invert(WorldMatrix, out var inverse))
            return Vector3.Transform(world, inverse);
        var turned = Vector3.Transform(world - Position, Quaternion.Inverse(Rotation));
        var scale = WorldScale;
        return new Vector3(Divide(turned.X, scale.X), Divide(turned.Y, scale.Y), Divide(turned.Z, scale.Z));
    }

    /// <summary>Has the places of the node and all below it in the world worked out anew when next asked for.</summary>
    internal void MarkPlace()
    {
        _placeDirty = true;
        foreach (var child in _children)
            child.MarkPlace();
    }

    internal void CopyPlace(Node source)
    {
        _localPosition = source._localPosition;
        _localRotation = source._localRotation;
        _localScale = source._localScale;
        MarkPlace();
    }

    private void SetWorldPlace(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var above = _parent?.WorldScale ?? Vector3.One;
        _localScale = new Vector3(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));
        Rotation = rotation;
        Position = position;
    }

    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
