/*
 * Carries one finger's touch to a control through pressed, drag, up and cancel calls. The
 * constructor picks the control under the finger and takes it if it accepts input; PointerInput
 * then passes each later touch of that finger to Follow and discards the press once it ends or is
 * cancelled. The picked control stays fixed as the start for scroll searches, while the holder may
 * change once to a scroll view, or become null.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>One finger from touching the screen to leaving it, and the control that has it.</summary>
internal sealed class Press
{
    // World units that a finger may wander before its press becomes a scroll.
    private const float ScrollsAfter = 12;

    private readonly Vector2 _began;
    private readonly Control? _hit;
    private Control? _control;
    private bool _mayScroll;

    public Press(in Touch touch)
    {
        Finger = touch.Finger;
        _began = touch.Position;
        _hit = Picking.ControlAt(touch.Position);
        // Stays false when nothing was hit, so such a press can never turn into a scroll.
        _mayScroll = _hit?.YieldsToScroll == true;
        _hit?.Node.GetAbove<ScrollView>()?.Halt();
        if (_hit?.AcceptsInput == true)
            Take(_hit, touch);
    }

    public int Finger { get; }

    public void Follow(in Touch touch)
    {
        // A holder that died since the last touch is let go first, so the phases below find null
        // instead of it.
        if (_control?.IsLive == false)
            Drop();
        if (touch.Phase == TouchPhase.Canceled)
            Drop();
        else if (touch.Phase == TouchPhase.Ended)
            Release(touch);
        else if (touch.Phase == TouchPhase.Moved)
            Move(touch);
    }

    private void Move(in Touch touch)
    {
        if (_mayScroll && ScrollerFor(touch) is { } scroller)
        {
            // Cleared even if the scroll view already holds the press, so the search succeeds at
            // most once per press.
            _mayScroll = false;
            if (scroller != _control)
            {
                Drop();
                Take(scroller, touch);
            }
        }
        if (_control is not { } control || !control.AcceptsInput)
            return;
        // Both ends of the step are converted on the control's own node, which turns window pixels
        // into that node's world units.
        var moved = Picking.WorldAt(control.Node, touch.Position)
            - Picking.WorldAt(control.Node, touch.Position - touch.Moved);
        PointerInput.Guarded(control, (Touch: touch, Way: new Vector2(moved.X, moved.Y)),
            static (c, drag) => c.OnPointerDrag(drag.Touch, drag.Way));
    }

    private void Release(in Touch touch)
    {
        if (_control is not { } control)
            return;
        _control = null;
        var under = Picking.ControlAt(touch.Position);
        // Settled before the reactions run, since they may change what lies there; a control
        // switched off meanwhile still gets its up call, with false.
        var inside = control.AcceptsInput && under == control;
        PointerInput.Guarded(control, (touch, inside), static (c, end) =>
        {
            c.SetPressed(pressed: false);
            c.OnPointerUp(end.touch, end.inside);
        });
        // What lies under the end of a drag hears of it too.
        if (control is ScrollView && under?.AcceptsInput == true && under != control)
            PointerInput.Guarded(under, touch, static (c, dropped) => c.OnDropped(dropped));
    }

    private void Take(Control control, in Touch touch)
    {
        _control = control;
        PointerInput.Guarded(control, touch, static (c, began) =>
        {
            c.SetPressed(pressed: true);
            c.OnPointerDown(began);
        });
    }

    private void Drop()
    {
        if (_control.Exists())
            PointerInput.Guarded(_control, 0, static (c, _) =>
            {
                c.SetPressed(pressed: false);
                c.OnPointerCancelled();
            });
        _control = null;
    }

    /// <summary>
    /// The nearest scroll view at or above the touched control that goes the way the finger went, once that was far
    /// enough.
    /// </summary>
    private ScrollView? ScrollerFor(in Touch touch)
    {
        if (!_hit.Exists())
            return null;
        var way = Picking.WorldAt(_hit.Node, touch.Position) - Picking.WorldAt(_hit.Node, _began);
        var x = Math.Abs(way.X);
        var y = Math.Abs(way.Y);
        // The longer axis alone counts: (9, 9) is still too short, while (5, -13) passes and asks
        // for a vertical view. Equal axes count as horizontal.
        if (Math.Max(x, y) < ScrollsAfter)
            return null;
        for (var node = _hit.Node; node != null; node = node.TreeParent)
        {
            if (node.Get<ScrollView>() is not { } view || !view.AcceptsInput)
                continue;
            var goesThatWay = x >= y ? view.Horizontal : view.Vertical;
            if (goesThatWay)
                return view;
        }
        return null;
    }
}
