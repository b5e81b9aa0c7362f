namespace Quillmarsh.Engine;

public sealed partial class Node
{
    private bool _active = true;

    // A tree under construction stays outside the scene's activity until it is complete.
    internal bool _building;

    /// <summary>The node's own switch; it is active in the tree only when all above it are too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value)
                return;
            _active = value;
            _parent?.Box?.MarkLayout();
            RefreshActive();
        }
    }

    /// <summary>Active itself, below active nodes only.</summary>
    public bool ActiveInTree { get; private set; }

    internal void RefreshActive()
    {
        var isBelowActive = _isSceneRoot || _parent?.ActiveInTree == true;
        var active = _active && !_building && !IsDestroyed && isBelowActive;
        if (active == ActiveInTree)
            return;
        ActiveInTree = active;
        World.OrderChanged();

        if (!active)
            foreach (var component in _components)
                RoutineRunner.StopAll(component);
        VisitAll(_components, Lifecycle.Refresh);
        VisitAll(_children, static child => child.RefreshActive());
    }

    // A hook may move or remove what is being walked. A second visit changes nothing, so the walk then begins anew.
    private static void VisitAll<T>(List<T> items, Action<T> visit) where T : class
    {
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            visit(item);
            if (i >= items.Count || items[i] != item)
                i = -1;
        }
    }

    internal void MakeSceneRoot()
    {
        _isSceneRoot = true;
        ActiveInTree = true;
    }
}
