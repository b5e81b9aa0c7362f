namespace Quillmarsh.Engine;

/// <summary>Brings each component's hooks in line with its node's activity and its own switch.</summary>
internal static class Lifecycle
{
    private static List<Component> _starts = [];
    private static List<Component> _starting = [];

    public static void Refresh(Component component)
    {
        if (component.Node._building || component.IsDestroyed)
            return;
        if (component.Node.ActiveInTree && !component.Has(ComponentState.Created))
        {
            component.State |= ComponentState.Created;
            Guard.Run(component, static c => c.OnCreated());
        }
        // "Created" may have switched the component, its node or the whole tree off.
        var live = component.Has(ComponentState.Created) && component.IsLive;
        if (live == component.Has(ComponentState.EnabledRan))
            return;
        if (live)
        {
            component.State |= ComponentState.EnabledRan;
            Guard.Run(component, static c => c.OnEnabled());
            // The hook may have switched the component off again.
            if (!component.Has(ComponentState.EnabledRan))
                return;
            if (component.Has(ComponentState.Started))
                FrameHooks.Join(component);
            else if (!component.Has(ComponentState.StartQueued))
            {
                component.State |= ComponentState.StartQueued;
                _starts.Add(component);
            }
        }
        else
        {
            component.State &= ~ComponentState.EnabledRan;
            FrameHooks.Leave(component);
            Guard.Run(component, static c => c.OnDisabled());
        }
    }

    /// <summary>Runs every "started" hook that is due, those that become due meanwhile included.</summary>
    public static void RunStarts()
    {
        while (_starts.Count > 0)
        {
            (_starts, _starting) = (_starting, _starts);
            foreach (var component in _starting)
            {
                component.State &= ~ComponentState.StartQueued;
                if (!component.IsLive || component.Has(ComponentState.Started))
                    continue;
                component.State |= ComponentState.Started;
                Guard.Run(component, static c => c.OnStart());
                if (component.Has(ComponentState.EnabledRan))
                    FrameHooks.Join(component);
            }
            _starting.Clear();
        }
    }
}
