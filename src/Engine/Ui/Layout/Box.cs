using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A node's rectangle: anchored to its parent's rectangle, y up, placed by its pivot.</summary>
public sealed class Box
{
    private readonly Node _node;
    private Vector2 _anchorMin = new(0.5f, 0.5f);
    private Vector2 _anchorMax = new(0.5f, 0.5f);
    private Vector2 _pivot = new(0.5f, 0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100, 100);

    internal Box(Node node, Vector2 position)
    {
        _node = node;
        LocalPosition = position;
    }

    /// <summary>Lower left anchor as a share (0 to 1) of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    /// <summary>Upper right anchor as a share (0 to 1) of the parent's rectangle.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point of the rectangle that the node's position means, as a share of its size.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>The pivot's distance from the point between the anchors that lies at the pivot's own share.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set
        {
            // Moving starts no layout, or a list would at once put back whatever is moved inside it.
            if (_anchoredPosition == value)
                return;
            _anchoredPosition = value;
            _node.MarkPlace();
        }
    }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>The edge or corner that it follows on a larger screen: -1, 0 or 1 each way, y up.</summary>
    public Vector2 Dock { get; internal set; }

    public Vector2 Size
    {
        get => ParentSize * (_anchorMax - _anchorMin) + _sizeDelta;
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin);
    }

    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>The rectangle in the node's own space.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Distance of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _pivot * _sizeDelta;
        set
        {
            var grown = OffsetMin - value;
            SizeDelta += grown;
            AnchoredPosition -= grown * (Vector2.One - _pivot);
        }
    }

    /// <summary>Distance of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + (Vector2.One - _pivot) * _sizeDelta;
        set
        {
            var grown = value - OffsetMax;
            SizeDelta += grown;
            AnchoredPosition += grown * _pivot;
        }
    }

    /// <summary>True when its size follows that of the parent's rectangle.</summary>
    internal bool IsStretched => _anchorMin != _anchorMax;

    internal Vector2 LocalPosition
    {
        get => AnchorPoint + _anchoredPosition;
        set => AnchoredPosition = value - AnchorPoint;
    }

    /// <summary>Lets the layouts that depend on this node's size run again before the next drawing.</summary>
    public void MarkLayout()
    {
        World.Layouts.Mark(_node);
        if (_node.TreeParent is { } parent && parent.Box != null)
            World.Layouts.Mark(parent);
        foreach (var child in _node.Children)
            if (child.Box is { IsStretched: true } box)
                box.MarkLayout();
    }

    /// <summary>Runs all waiting layouts at once, for callers who need to know now where things will stand.</summary>
    public static void PlaceAll() => World.Layouts.Run();

    private Vector2 AnchorPoint
    {
        get
        {
            // Margin is worked out at each call, so only docked boxes ask for it.
            var docked = Dock == Vector2.Zero ? Vector2.Zero : Dock * Stage.Margin;
            if (_node.TreeParent?.Box is not { } parent)
                return docked;
            var rect = parent.Rect;
            return docked + rect.Min + rect.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
        }
    }

    private Vector2 ParentSize => _node.TreeParent?.Box is { } parent ? parent.Size : Vector2.Zero;

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        _node.MarkPlace();
        MarkLayout();
    }
}
