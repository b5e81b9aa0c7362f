using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A window onto larger content that drags, throws and the wheel move; it clips what stands out.</summary>
public class ScrollView : Control
{
    public event Action<Vector2>? Scrolled;

    /// <summary>The node that moves; its box is the content's size.</summary>
    public Node? Content;

    public bool Horizontal;
    public bool Vertical = true;
    public bool Clips = true;

    /// <summary>Share of the speed that is left after a second of free gliding.</summary>
    public float Inertia = 0.135f;

    /// <summary>How far a drag may pull the content beyond its end before it springs back.</summary>
    public float Overshoot = 60;

    public float WheelStep = 120;

    /// <summary>0..1 along each axis: left to right, bottom to top.</summary>
    public Vector2 Position { get; set; }

    public Vector2 Speed { get; set; }

    public bool IsDragged { get; protected set; }

    protected void RaiseScrolled() => Scrolled.Raise(Position);

    /// <summary>Glides so that a node of the content lies in the middle, as far as the ends allow.</summary>
    public void ScrollTo(Node target, float seconds = 0.3f)
    {
    }
}
