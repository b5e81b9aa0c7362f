/*
 * Lifecycle has a component join once it is live and started, and leave when it goes off. Joining
 * enters it only in the lists whose hook its type overrides, and Update and LateUpdate each walk
 * one list. During a walk a leaver's slot becomes null and a joiner is appended; gaps are closed
 * afterwards.
 */
using System.Reflection;

namespace Quillmarsh.Engine;

/// <summary>The components whose per-frame hooks are due, in the order in which they joined.</summary>
internal static class FrameHooks
{
    private static List<Component?> _updates = [];
    private static List<Component?> _lateUpdates = [];

    /// <summary>
    /// A type's overrides cannot change, so reflection is needed only once for each type.
    /// </summary>
    private static readonly Dictionary<Type, (bool Update, bool Late)> Overrides = [];

    public static void Join(Component component)
    {
        var (update, late) = OverridesOf(component.GetType());
        if (update && !_updates.Contains(component))
            _updates.Add(component);
        if (late && !_lateUpdates.Contains(component))
            _lateUpdates.Add(component);
    }

    public static void Leave(Component component)
    {
        var (update, late) = OverridesOf(component.GetType());
        if (update)
            LeaveGap(_updates, component);
        if (late)
            LeaveGap(_lateUpdates, component);
    }

    public static void Update() => Run(_updates, static c => c.OnUpdate());

    public static void LateUpdate() => Run(_lateUpdates, static c => c.OnLateUpdate());

    // The list may be walked just now, so nothing in it may move.
    private static void LeaveGap(List<Component?> components, Component component)
    {
        var index = components.IndexOf(component);
        if (index >= 0)
            components[index] = null;
    }

    private static void Run(List<Component?> components, Action<Component> hook)
    {
        // A component that joins during the walk, or leaves and rejoins, sits beyond count and
        // waits for the next pass.
        var count = components.Count;
        var gaps = false;
        for (var i = 0; i < count; i++)
            if (components[i] is { } component)
                Guard.Run(component, hook);
            else
                gaps = true;
        if (gaps)
            components.RemoveAll(static c => c == null);
    }

    private static (bool Update, bool Late) OverridesOf(Type type)
    {
        if (!Overrides.TryGetValue(type, out var found))
        {
            found.Update = IsOverridden(type, nameof(Component.OnUpdate));
            found.Late = IsOverridden(type, nameof(Component.OnLateUpdate));
            Overrides[type] = found;
        }
        return found;
    }

    private static bool IsOverridden(Type type, string hook)
    {
        // Reflection finds the most derived version: if B overrides OnUpdate and C extends B
        // without doing so, DeclaringType for C is B, which still counts as overridden.
        var method = type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!;
        return method.DeclaringType != typeof(Component);
    }
}
