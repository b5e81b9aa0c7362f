using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Hands each finger to the control under it and keeps it there until it is lifted.</summary>
internal static class PointerInput
{
    private static List<Press> _presses = [];
    private static Control? _hovered;
    private static Vector2 _hoveredAt;

    public static void Run()
    {
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (touch.Phase == TouchPhase.Began)
                _presses.Add(new Press(touch));
            else if (Find(touch.Finger) is { } press)
            {
                press.Follow(touch);
                if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled)
                    _presses.Remove(press);
            }
        }
        Hover();
        if (Input.Wheel != 0)
            TurnWheel(Input.Wheel);
    }

    /// <summary>False when a group at or above the node is faded out or switched off.</summary>
    public static bool GroupsAllow(Node node)
    {
        for (var above = node; above != null; above = above.TreeParent)
            foreach (var component in above.Components)
                if (component is Group group && group.StopsInput)
                    return false;
        return true;
    }

    /// <summary>Runs a control's reaction; what it throws ends nothing else.</summary>
    public static void Guarded<T>(Control control, T with, Action<Control, T> reaction)
    {
        try
        {
            reaction(control, with);
        }
        catch (Exception e)
        {
            Log.Exception(e, control.ToString());
        }
    }

    private static Press? Find(int finger)
    {
        foreach (var press in _presses)
            if (press.Finger == finger)
                return press;
        return null;
    }

    private static void Hover()
    {
        // Under a resting mouse things come and go rarely enough to look now and then.
        var isLookDue = Input.Pointer != _hoveredAt || Time.Frame % 6 == 0;
        if (_presses.Count > 0 || !isLookDue)
            return;
        _hoveredAt = Input.Pointer;
        var control = Picking.ControlAt(Input.Pointer);
        if (control?.AcceptsInput == false)
            control = null;
        if (control == _hovered)
            return;
        var left = _hovered;
        _hovered = control;
        if (left.Exists())
            Guarded(left, with: false, static (c, over) => c.SetHovered(over));
        if (control != null)
            Guarded(control, with: true, static (c, over) => c.SetHovered(over));
    }

    private static void TurnWheel(float steps)
    {
        for (var node = Picking.ControlAt(Input.Pointer)?.Node; node != null; node = node.TreeParent)
            if (node.Get<Control>() is { } control && control.AcceptsInput && control.OnWheel(steps))
                return;
    }
}
