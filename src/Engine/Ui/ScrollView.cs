using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A window onto larger content that drags, throws and the wheel move; it clips what stands out.</summary>
public partial class ScrollView : Control
{
    // The upper left, until somebody asks for another position.
    private Vector2? _wanted = new(0, 1);

    // Equal to no position, so that the first one is reported.
    private Vector2 _reported = new(float.NaN);

    private Tween? _glide;

    public event Action<Vector2>? Scrolled;

    /// <summary>The node that moves; its box is the content's size, its parent's box the window onto it.</summary>
    public Node? Content;

    public bool Horizontal;
    public bool Vertical = true;
    public bool Clips = true;

    /// <summary>The content has no ends sideways; its owner moves its parts round.</summary>
    public bool Endless;

    /// <summary>Share of the speed that is left after a second of free gliding.</summary>
    public float Inertia = 0.135f;

    /// <summary>How far a drag may pull the content beyond its end before it springs back.</summary>
    public float Overshoot = 60;

    public float WheelStep = 120;

    /// <summary>
    /// Glides that are asked for end a whole number of steps from the beginning, so that no column rests half outside.
    /// A thrown list rests where it comes to a stop.
    /// </summary>
    public bool InSteps;

    /// <summary>0..1 along each axis: left to right, bottom to top.</summary>
    public Vector2 Position
    {
        get
        {
            if (_wanted is { } wanted)
                return wanted;
            var (low, high) = Limits;
            var room = high - low;
            var offset = Offset;
            return new Vector2(room.X > 0 ? (high.X - offset.X) / room.X : 0,
                room.Y > 0 ? (high.Y - offset.Y) / room.Y : 1);
        }
        set
        {
            // The content's size is known only once it has been laid out, which its maker may not have finished yet.
            _wanted = value;
            if (_settled)
                Settle();
        }
    }

    /// <summary>The window's units a second while it glides by itself.</summary>
    public Vector2 Speed { get; set; }

    public bool IsDragged { get; protected set; }

    /// <summary>
    /// Glides so that a node of the content lies in the middle, as far as the ends allow; answers the glide, which a
    /// touch ends.
    /// </summary>
    public Tween? ScrollTo(Node target, float seconds = 0.3f)
    {
        if (Window is not { } window)
            return null;
        Settle();
        var middle = window.ToLocal(target.ToWorld(new Vector3(Touchable.AreaOf(target).Center, 0)));
        GlideTo(Offset + window.Box!.Rect.Center - new Vector2(middle.X, middle.Y), seconds);
        return _glide;
    }

    /// <summary>Glides sideways just so far that a node's position keeps the margin from the window's sides.</summary>
    public void Reveal(Node target, float margin, float seconds = 0.3f)
    {
        if (Window is not { } window)
            return;
        var aside = window.ToLocal(target.Position).X - window.Box!.Rect.Center.X;
        var beyond = MathF.Abs(aside) + margin - window.Box.Width / 2;
        if (beyond <= 0)
            return;
        // The step that it ends at must not lie short of that.
        if (InSteps)
            beyond += WheelStep / 2;
        GlideTo(Offset - new Vector2(MathF.CopySign(beyond, aside), 0), seconds);
    }

    /// <summary>Stops where it is, as a finger on it does.</summary>
    public void Halt()
    {
        Speed = Vector2.Zero;
        _glide?.Kill();
        _glide = null;
    }

    protected internal override bool OnWheel(float steps)
    {
        if (Window == null)
            return false;
        var way = Vertical ? new Vector2(0, -steps * WheelStep) : new Vector2(steps * WheelStep, 0);
        var from = IsGliding ? _glideEnd : Offset;
        var (low, high) = Limits;
        if (Vector2.Clamp(from + way, low, high) == from)
            return false;
        GlideTo(from + way, seconds: 0.2f);
        return true;
    }

    private void GlideTo(Vector2 offset, float seconds)
    {
        Halt();
        if (InSteps)
            offset.X = MathF.Round(offset.X / WheelStep) * WheelStep;
        var (low, high) = Limits;
        var start = Offset;
        _glideEnd = new Vector2(Horizontal ? Math.Clamp(offset.X, low.X, high.X) : start.X,
            Vertical ? Math.Clamp(offset.Y, low.Y, high.Y) : start.Y);
        if (seconds <= 0)
            Offset = _glideEnd;
        else
            _glide = Tweens.Number(this, 0f, 1f, seconds, share => Offset = Vector2.Lerp(start, _glideEnd, share))
                .Ease(Ease.OutCubic);
    }
}
