using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

public sealed partial class Node
{
    private readonly List<Component> _components = [];

    public ReadOnlySpan<Component> Components => CollectionsMarshal.AsSpan(_components);

    /// <summary>Adds a component; on an active node its "created" hook has run when this returns.</summary>
    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>The component of that type, added when it is missing.</summary>
    public T Require<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    internal Component Add(Component component)
    {
        component.Node = this;
        _components.Add(component);
        World.OrderChanged();
        Lifecycle.Refresh(component);
        return component;
    }

    /// <summary>The first component of that type (or interface) on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed)
                return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component) && !component.IsDestroyed)
                return component;
        return null;
    }

    /// <summary>The first of that type on this node or below, depth first.</summary>
    public T? GetBelow<T>(bool includeHidden = false) where T : class
    {
        if (!includeHidden && !ActiveInTree)
            return null;
        if (Get<T>() is { } found)
            return found;
        foreach (var child in _children)
            if ((includeHidden || child.Active) && child.GetBelow<T>(includeHidden) is { } below)
                return below;
        return null;
    }

    /// <summary>All of that type on this node and below, depth first.</summary>
    public List<T> GetAllBelow<T>(bool includeHidden = false) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, includeHidden);
        return found;
    }

    /// <summary>Adds all of that type on this node and below to a list of the caller's.</summary>
    public void CollectBelow<T>(List<T> found, bool includeHidden = false) where T : class
    {
        if (!includeHidden && !Active)
            return;
        foreach (var component in _components)
            if (component is T match && !component.IsDestroyed)
                found.Add(match);
        foreach (var child in _children)
            child.CollectBelow(found, includeHidden);
    }

    /// <summary>The nearest of that type on this node or above.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node._parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Calls the bindable operation of that name on each component that has it; false when none has.</summary>
    public bool Send(string operation, object? argument = null)
    {
        var sent = false;
        foreach (var component in _components.ToArray())
            if (component.Exists() && Bindings.TryCall(component, operation, argument))
                sent = true;
        return sent;
    }

    internal void Remove(Component component)
    {
        _components.Remove(component);
        World.OrderChanged();
    }
}
