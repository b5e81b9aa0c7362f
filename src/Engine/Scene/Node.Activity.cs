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
        var active = _active && !_building && !IsDestroyed && (_isSceneRoot || _parent is { ActiveInTree: true });
        if (active == ActiveInTree)
            return;
        ActiveInTree = active;
        World.OrderChanged();

        // Hooks may add and remove components and children while we walk.
        if (active)
        {
            for (var i = 0; i < _components.Count; i++)
                Lifecycle.Refresh(_components[i]);
            for (var i = 0; i < _children.Count; i++)
                _children[i].RefreshActive();
        }
        else
        {
            for (var i = 0; i < _components.Count; i++)
            {
                RoutineRunner.StopAll(_components[i]);
                Lifecycle.Refresh(_components[i]);
            }
            for (var i = 0; i < _children.Count; i++)
                _children[i].RefreshActive();
        }
    }

    internal void MakeSceneRoot()
    {
        _isSceneRoot = true;
        ActiveInTree = true;
    }
}
