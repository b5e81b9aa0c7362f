using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>The scene's controls with their places from back to front, collected when the tree has changed.</summary>
internal sealed class PickOrder
{
    private readonly List<Entry> _entries = [];
    private readonly List<Camera> _cameras = [];
    private int _version = -1;
    private int _place;

    private readonly record struct Entry(Control Control, SortKey Key);

    /// <summary>The frontmost control at a point of the screen (-1..1).</summary>
    public Control? At(Vector2 point)
    {
        Refresh();
        for (var i = _cameras.Count - 1; i >= 0; i--)
            if (_cameras[i].Enabled && At(point, _cameras[i].LayerMask, _cameras[i].WorldToClip) is { } found)
                return found;
        return _cameras.Count == 0 ? At(point, layers: uint.MaxValue, Projection.Default) : null;
    }

    /// <summary>The topmost camera that shows a node's layer.</summary>
    public Camera? CameraOf(Node node)
    {
        Refresh();
        for (var i = _cameras.Count - 1; i >= 0; i--)
            if (_cameras[i].Enabled && (_cameras[i].LayerMask >> node.Layer & 1) != 0)
                return _cameras[i];
        return null;
    }

    private Control? At(Vector2 point, uint layers, in Matrix4x4 worldToClip)
    {
        Control? front = null;
        SortKey frontKey = default;
        foreach (var (control, plainKey) in _entries)
        {
            var node = control.Node;
            if (!control.Enabled || (layers >> node.Layer & 1) == 0)
                continue;
            var key = plainKey.AtDepth(node.Position.Z);
            if (front != null && key.CompareTo(frontKey) < 0)
                continue;
            if (Touchable.Covers(control, point, worldToClip) && Touchable.IsOpenAt(node, point, worldToClip))
            {
                front = control;
                frontKey = key;
            }
        }
        return front;
    }

    private void Refresh()
    {
        if (_version != World.OrderVersion)
        {
            _version = World.OrderVersion;
            _place = 0;
            _entries.Clear();
            _cameras.Clear();
            Collect(World.Root, sort: null);
        }
        // Cameras may change their depth at any time; of two at the same depth the later one stays on top.
        for (var i = 1; i < _cameras.Count; i++)
            for (var j = i; j > 0 && _cameras[j].Depth < _cameras[j - 1].Depth; j--)
                (_cameras[j], _cameras[j - 1]) = (_cameras[j - 1], _cameras[j]);
    }

    private void Collect(Node node, SortGroup? sort)
    {
        sort = node.Get<SortGroup>() ?? sort;
        // Drawn controls lie where their frontmost picture does, others where their node stands in the tree.
        SortKey? front = null;
        foreach (var component in node.Components)
            if (component is Renderer renderer)
                front = Later(front, NextKey(sort, renderer.SortingLayer, renderer.Order));
        var key = front ?? NextKey(sort, "Default", order: 0);

        foreach (var component in node.Components)
            if (component is Control control)
                _entries.Add(new Entry(control, key));
            else if (component is Camera camera)
                _cameras.Add(camera);
        foreach (var child in node.Children)
            if (child.ActiveInTree)
                Collect(child, sort);
    }

    private SortKey NextKey(SortGroup? sort, string sortingLayer, int order)
    {
        _place++;
        var sheet = SortingLayers.Index(sort?.SortingLayer ?? sortingLayer);
        return SortKey.Of(sheet, order + (sort?.Order ?? 0), _place);
    }

    private static SortKey Later(SortKey? a, SortKey b) => a is { } first && first.CompareTo(b) > 0 ? first : b;
}
