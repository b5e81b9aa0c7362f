using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A node that an animator moves, with what it was before.</summary>
internal sealed class Joint(Node node)
{
    private readonly Renderer? _renderer = node.Get<Renderer>();
    private Vector3 _restPosition;
    private float _restAngle;
    private Vector3 _restScale;
    private float _restAlpha;
    private Color _restColor;
    private Sprite? _restSprite;
    private bool _wasActive;
    private JointPose _poseBeforeClip = JointPose.Rest;
    private JointPose _shown = JointPose.Rest;
    private bool _engaged;

    public Node Node => node;

    /// <summary>What the tracks of the current clip ask for.</summary>
    public JointPose Next = JointPose.Rest;

    /// <summary>Lets the next clip start from the pose that the last one has left.</summary>
    public void BeginClip() => _poseBeforeClip = _shown;

    /// <summary>Remembers how the node is, unless a clip has it already.</summary>
    public void Engage()
    {
        if (_engaged || !node.Exists())
            return;
        _engaged = true;
        _restPosition = node.LocalPosition;
        _restAngle = node.LocalAngle;
        _restScale = node.LocalScale;
        _wasActive = node.Active;
        if (_renderer != null)
        {
            _restColor = _renderer.Color;
            _restSprite = (_renderer as Picture)?.Sprite;
        }
        _restAlpha = Alpha;
    }

    /// <summary>Moves the node so far from the pose before the clip (0) to the clip's own (1).</summary>
    public void Show(float share)
    {
        if (!_engaged || !node.Exists())
            return;
        var pose = JointPose.Between(_poseBeforeClip, Next, share);
        if (pose == _shown)
            return;
        if (pose.Offset != _shown.Offset)
            node.LocalPosition = _restPosition + pose.Offset;
        if (pose.Angle != _shown.Angle)
            node.LocalAngle = _restAngle + pose.Angle;
        if (pose.Scale != _shown.Scale)
            node.LocalScale = _restScale * new Vector3(pose.Scale, 1);
        if (pose.Alpha != _shown.Alpha)
            Alpha = _restAlpha * pose.Alpha;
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

    /// <summary>Puts the node back as it was before any clip.</summary>
    public void Release()
    {
        if (!_engaged || !node.Exists())
            return;
        _poseBeforeClip = JointPose.Rest;
        Next = JointPose.Rest;
        Show(share: 1);
        _engaged = false;
        node.Active = _wasActive;
        if (_renderer.Exists())
            _renderer.Color = _restColor;
        Draw(_restSprite);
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
