/*
 * Moves the content under a finger, after a throw and back from beyond its ends. Pointer events
 * change the offset at once and add up the movement; the late update turns that sum into a speed,
 * which carries the content on once the finger is up. Movements here go through Offset and are
 * held against Limits, both in the window's own units. The free glide waits while a tween runs,
 * and without a window nothing moves.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

public partial class ScrollView
{
    /// <summary>What glides more slowly than this stops.</summary>
    private const float Slowest = 4;

    private const float SpringRate = 12;
    /// <summary>
    /// Added on both sides of the present offset, so that content without ends is not clamped
    /// sideways however far it has moved.
    /// </summary>
    private const float OutOfReach = 100_000;

    private bool _settled;

    /// <summary>Where the finger has pulled the content; beyond an end it follows only in part.</summary>
    private Vector2 _pulled;

    private Vector2 _shown;
    private Vector2 _draggedNow;
    /// <summary>
    /// Wheel steps count from here while a glide runs, so quick turns add up.
    /// </summary>
    private Vector2 _glideEnd;

    /// <summary>The node whose box shows the content.</summary>
    private Node? Window
    {
        get
        {
            if (!Content.Exists() || Content.Box == null)
                return null;
            var parent = Content.TreeParent;
            return parent?.Box == null ? null : parent;
        }
    }

    private bool IsGliding => _glide?.IsDone == false;

    /// <summary>The content's lower left corner, measured from the window's.</summary>
    private Vector2 Offset
    {
        get => Window == null ? Vector2.Zero : ContentArea.Min - Window.Box!.Rect.Min;
        set
        {
            var moved = value - Offset;
            if (Window != null && moved != Vector2.Zero)
                Content!.LocalPosition += new Vector3(moved, 0);
        }
    }

    /// <summary>
    /// In the window's space, from the box scaled about the node's position; rotation is left out.
    /// Read it only once Window is known not to be null, as it relies on Content and its box.
    /// </summary>
    private Rect ContentArea
    {
        get
        {
            var rect = Content!.Box!.Rect;
            var place = Content.LocalPosition;
            var scale = Content.LocalScale;
            return new Rect(place.X + rect.X * scale.X, place.Y + rect.Y * scale.Y,
                rect.Width * scale.X, rect.Height * scale.Y);
        }
    }

    /// <summary>Where the offset may rest. Content that fits stays at the upper left.</summary>
    private (Vector2 Low, Vector2 High) Limits
    {
        get
        {
            if (Window == null)
                return default;
            // A window 300 high over content 1000 high gives -700: the offset's y then runs from
            // -700, which shows the top, to 0, which shows the bottom. Content 100 high gives 200
            // for both, so it stays at the top.
            var room = Window.Box!.Size - ContentArea.Size;
            var left = Endless ? Offset.X - OutOfReach : Math.Min(room.X, 0);
            var right = Endless ? Offset.X + OutOfReach : 0;
            return (new Vector2(left, room.Y), new Vector2(right, Math.Max(room.Y, 0)));
        }
    }

    protected internal override void OnPointerDown(in Touch touch)
    {
        Halt();
        IsDragged = true;
        _draggedNow = Vector2.Zero;
        _shown = Offset;
        _pulled = _shown;
    }

    protected internal override void OnPointerUp(in Touch touch, bool inside) => IsDragged = false;

    protected internal override void OnPointerCancelled() => IsDragged = false;

    protected internal override void OnPointerDrag(in Touch touch, Vector2 moved)
    {
        if (Window is not { } window)
            return;
        var scale = window.WorldScale;
        moved = new Vector2(Horizontal && scale.X != 0 ? moved.X / scale.X : 0,
            Vertical && scale.Y != 0 ? moved.Y / scale.Y : 0);
        _draggedNow += moved;
        // What others moved meanwhile, such as lists without an end, counts as pulled.
        _pulled += moved + Offset - _shown;
        var (low, high) = Limits;
        var rest = Vector2.Clamp(_pulled, low, high);
        Offset = rest + new Vector2(Soften(_pulled.X - rest.X), Soften(_pulled.Y - rest.Y));
        _shown = Offset;
    }

    protected internal override void OnLateUpdate()
    {
        if (Window == null)
            return;
        if (!_settled || _wanted != null)
            Settle();
        if (Time.Delta > 0)
        {
            // Taking 60 percent of the newest speed evens out uneven frames, and a finger held
            // still before it lifts soon loses its throw.
            if (IsDragged)
                Speed = Vector2.Lerp(Speed, _draggedNow / Time.Delta, 0.6f);
            else if (!IsGliding)
                GlideFreely(Time.Delta);
            _draggedNow = Vector2.Zero;
        }
        var position = Position;
        if (position == _reported)
            return;
        _reported = position;
        Scrolled.Raise(Position);
    }

    /// <summary>Puts the content to the wanted position, now that it has its size.</summary>
    private void Settle()
    {
        // Limits depend on the sizes that layouts give, so those run first.
        World.Layouts.Run();
        if (!_settled && Clips)
            Window?.Require<Mask>();
        _settled = true;
        if (_wanted is not { } wanted)
            return;
        _wanted = null;
        Halt();
        var (low, high) = Limits;
        var place = high - (high - low) * wanted;
        Offset = Endless ? place with { X = Offset.X } : place;
    }

    private void GlideFreely(float seconds)
    {
        var (low, high) = Limits;
        var offset = Offset;
        var speed = Speed;
        var rest = Vector2.Clamp(offset, low, high);
        if (speed == Vector2.Zero && Vector2.DistanceSquared(rest, offset) < 1e-4f)
            return;
        (offset.X, speed.X) = Glide(offset.X, speed.X, rest.X, seconds);
        (offset.Y, speed.Y) = Glide(offset.Y, speed.Y, rest.Y, seconds);
        Offset = offset;
        Speed = speed;
    }

    private (float Offset, float Speed) Glide(float offset, float speed, float rest, float seconds)
    {
        if (offset == rest)
        {
            // The power of the time keeps the loss independent of the frame rate: at 0.135, a
            // speed of 1000 is 135 after a second.
            var slower = Math.Abs(speed) < Slowest ? 0 : speed * MathF.Pow(Inertia, seconds);
            return (offset + speed * seconds, slower);
        }
        // Beyond an end it brakes hard and is drawn back.
        speed *= MathF.Exp(-2 * SpringRate * seconds);
        offset = rest + (offset - rest) * MathF.Exp(-SpringRate * seconds) + speed * seconds;
        // It has to land exactly on the rest, because only equality leads to the free glide above.
        var isBack = Math.Abs(offset - rest) < 0.3f && Math.Abs(speed) < Slowest * 10;
        return isBack ? (rest, 0) : (offset, speed);
    }

    /// <summary>
    /// Keeps the sign and approaches Overshoot: with 60, a pull of 60 shows as 30 and one of 180 as
    /// 45.
    /// </summary>
    private float Soften(float beyond) => Overshoot <= 0 ? 0 : beyond * Overshoot / (Overshoot + Math.Abs(beyond));
}
