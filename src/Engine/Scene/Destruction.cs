/*
 * Destroy only queues an entity, directly or once its delay in game time is over, and RunDue ends
 * what is queued through DestroyNow. A node is taken apart from below: its children, then its own
 * components, then itself. DestroyNow checks existence again, so an entity queued twice is
 * destroyed once.
 */
namespace Quillmarsh.Engine;

/// <summary>Taking nodes and components out of the scene.</summary>
public static class Destruction
{
    private static List<Entity> _queue = [];
    private static List<(Entity Entity, double Due)> _later = [];

    /// <summary>Destroys at the end of this frame, or after some seconds of game time.</summary>
    public static void Destroy(this Entity? entity, float afterSeconds = 0)
    {
        if (!entity.Exists())
            return;
        if (afterSeconds > 0)
            _later.Add((entity, Time.Now + afterSeconds));
        else
            _queue.Add(entity);
    }

    /// <summary>Destroys before the call returns.</summary>
    public static void DestroyNow(this Entity? entity)
    {
        if (!entity.Exists())
            return;
        if (entity is Component component)
            End(component);
        else if (entity is Node node)
            End(node);
    }

    internal static void RunDue()
    {
        for (var i = _later.Count - 1; i >= 0; i--)
            if (_later[i].Due <= Time.Now)
            {
                _queue.Add(_later[i].Entity);
                _later.RemoveAt(i);
            }
        // Count is read anew each round, so what an OnDestroyed hook queues is ended in this same
        // pass.
        for (var i = 0; i < _queue.Count; i++)
            DestroyNow(_queue[i]);
        _queue.Clear();
    }

    private static void End(Node node)
    {
        var wasActive = node.ActiveInTree;
        // On an active node this stops routines and runs OnDisabled hooks while the tree is still
        // whole. It also clears ActiveInTree, hence the copy taken before.
        node.Active = false;
        while (node.ChildCount > 0)
            End(node.Child(node.ChildCount - 1));
        while (node.Components.Length > 0)
            End(node.Components[^1]);
        node.Detach();
        node.IsDestroyed = true;
        if (wasActive)
            World.OrderChanged();
    }

    private static void End(Component component)
    {
        RoutineRunner.StopAll(component);
        component.Enabled = false;
        // The hook may destroy its own node, which comes here again.
        if (component.Has(ComponentState.Created) && !component.Has(ComponentState.Ending))
        {
            component.State |= ComponentState.Ending;
            Guard.Run(component, static c => c.OnDestroyed());
        }
        // Set after the hook, so Exists still holds inside OnDestroyed. When a nested call has
        // been here already, doing both steps again changes nothing.
        component.IsDestroyed = true;
        component.Node.Remove(component);
    }
}
