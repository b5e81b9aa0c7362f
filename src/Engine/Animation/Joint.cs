using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A node that an animator moves, with what it was before.</summary>
internal sealed class Joint(Node node)
{
    private readonly Renderer? _renderer = node.Get<Renderer>();
    private Vector3 _place;
    private float _angle;
    private Vector3 _scale;
    private float _alpha;
    private Color _color;
    private Sprite? _sprite;
    private bool _active;
    private JointPose _from = JointPose.Rest;
    private JointPose _shown = JointPose.Rest;
    private bool _engaged;

    public Node Node => node;

    /// <summary>What the tracks of the current clip ask for.</summary>
    public JointPose Next = JointPose.Rest;

    public void BeginClip() => _from = _shown;

    /// <summary>Remembers how the node is, unless a clip has it already.</summary>
    public void Engage()
    {
        if (_engaged || !node.Exists())
            return;
        _engaged = true;
        _place = node.LocalPosition;
        _angle = node.LocalAngle;
        _scale = node.LocalScale;
        _active = node.Active;
        if (_renderer != null)
        {
            _color = _renderer.Color;
            _sprite = (_renderer as Picture)?.Sprite;
        }
        _alpha = Alpha;
    }

    public void Show(float share)
    {
        if (!_engaged || !node.Exists())
            return;
        var pose = JointPose.Between(_from, Next, share);
        if (pose == _shown)
            return;
        if (pose.Offset != _shown.Offset)
            node.LocalPosition = _place + pose.Offset;
        if (pose.Angle != _shown.Angle)
            node.LocalAngle = _angle + pose.Angle;
        if (pose.Scale != _shown.Scale)
            node.LocalScale = _scale * new Vector3(pose.Scale, 1);
        if (pose.Alpha != _shown.Alpha)
            Alpha = _alpha * pose.Alpha;
        _shown = pose;
    }

    public void Paint(Color color)
    {
        if (_renderer.Exists())
            _renderer.Color = color.WithAlpha(color.A * _shown.Alpha);
    }

    public void Draw(Sprite? sprite)
    {
        if (_renderer is Picture picture && picture.Exists())
            picture.Sprite = sprite;
    }

    public void Switch(bool active)
    {
        if (node.Exists())
            node.Active = active;
    }

    public void Release()
    {
        if (!_engaged || !node.Exists())
            return;
        _from = JointPose.Rest;
        Next = JointPose.Rest;
        Show(1);
        _engaged = false;
        node.Active = _active;
        if (_renderer.Exists())
            _renderer.Color = _color;
        Draw(_sprite);
    }

    // A node with nothing to draw fades all below it.
    private float Alpha
    {
        get => node.Get<Group>()?.Alpha ?? _renderer?.Color.A ?? 1;
        set
        {
            if (node.Get<Group>() is { } group)
                group.Alpha = value;
            else if (_renderer.Exists())
                _renderer.Color = _renderer.Color.WithAlpha(value);
            else
                node.Add<Group>().Alpha = value;
        }
    }
}
