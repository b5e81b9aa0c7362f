/*
 * Turns a touch into a value and the value into a fill and a handle position. Touches go through
 * MoveTo to the Value setter, which refreshes the look before it raises Changed; both directions
 * measure from the left edge of the same touch area.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Shows a value between two limits as a bar; can be dragged when it accepts input.</summary>
public class Slider : Control
{
    private float _value;

    public event Action<float>? Changed;

    public float Min;
    public float Max = 1;

    /// <summary>The picture whose fill follows the value.</summary>
    public Picture? Fill;

    public Node? Handle;

    /// <summary>
    /// Not clamped here: with limits 0 and 1, a value of 5 stays 5 while Share is 1. Setting the
    /// same value again raises nothing.
    /// </summary>
    public float Value
    {
        get => _value;
        set
        {
            if (_value == value)
                return;
            _value = value;
            Refresh();
            Changed.Raise(_value);
        }
    }

    /// <summary>The value's place between the limits, 0..1.</summary>
    public float Share => Max > Min ? Math.Clamp((_value - Min) / (Max - Min), 0, 1) : 0;

    protected internal override bool YieldsToScroll => false;

    protected internal override void OnPointerDown(in Touch touch) => MoveTo(touch);

    protected internal override void OnPointerDrag(in Touch touch, Vector2 moved) => MoveTo(touch);

    protected override void ShowState()
    {
        if (Fill.Exists())
            Fill.Fill = Share;
        if (!Handle.Exists())
            return;
        var area = Touchable.AreaOf(Node);
        var end = Node.ToWorld(new Vector3(area.X + area.Width * Share, 0, 0));
        Handle.Position = Handle.Position with { X = end.X };
    }

    private void MoveTo(in Touch touch)
    {
        var area = Touchable.AreaOf(Node);
        var place = Node.ToLocal(Picking.WorldAt(Node, touch.Position));
        // With limits 10 and 20, a touch three quarters along gives 17.5; beyond the sides it
        // gives the nearer limit.
        if (area.Width > 0)
            Value = Min + (Max - Min) * Math.Clamp((place.X - area.X) / area.Width, 0, 1);
    }
}
