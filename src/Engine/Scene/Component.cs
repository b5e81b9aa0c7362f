using System.Collections;

namespace Quillmarsh.Engine;

/// <summary>Behaviour of a node. Subclasses override the hooks they need; only overridden ones cost time.</summary>
public abstract class Component : Entity
{
    private bool _enabled = true;

    /// <summary>The object that carries this component.</summary>
    public Node Node { get; internal set; } = null!;

    public string Name => Node.Name;

    /// <summary>Switches the per-frame hooks on and off; routines go on either way.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (Node != null!)
                Lifecycle.Refresh(this);
        }
    }

    /// <summary>Enabled, on an active node, and not destroyed.</summary>
    public bool IsLive => _enabled && !IsDestroyed && Node.ActiveInTree;

    internal ComponentState State;

    // Enum.HasFlag allocates until the runtime has optimised its caller.
    internal bool Has(ComponentState state) => (State & state) != 0;
    internal List<Routine>? Routines;
    internal List<Binding>? Bound;

    /// <summary>
    /// Runs once, after the whole tree is built and its fields are filled: inside instantiation, or when a node that
    /// was made hidden first shows.
    /// </summary>
    protected internal virtual void OnCreated()
    {
    }

    protected internal virtual void OnEnabled()
    {
    }

    /// <summary>Runs once before the first frame step, so that the maker could still set fields.</summary>
    protected internal virtual void OnStart()
    {
    }

    protected internal virtual void OnUpdate()
    {
    }

    protected internal virtual void OnLateUpdate()
    {
    }

    protected internal virtual void OnDisabled()
    {
    }

    protected internal virtual void OnDestroyed()
    {
    }

    /// <summary>The window was minimised (true) or came back (false).</summary>
    protected internal virtual void OnPause(bool paused)
    {
    }

    protected internal virtual void OnQuit()
    {
    }

    /// <summary>Runs the first stretch of a routine at once and the rest over the coming frames.</summary>
    public Routine StartRoutine(IEnumerator steps) => RoutineRunner.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Stops this component's routines that were made by the method of that name.</summary>
    public void StopRoutine(string method) => RoutineRunner.Stop(this, method);

    public void StopAllRoutines() => RoutineRunner.StopAll(this);

    public T? Get<T>() where T : class => Node.Get<T>();

    public override string ToString() => Node == null! ? GetType().Name : $"{Node.Name}:{GetType().Name}";
}

[Flags]
internal enum ComponentState
{
    None = 0,
    Created = 1,
    EnabledRan = 2,
    Started = 4,
    StartQueued = 8,
    Ending = 16,
}
