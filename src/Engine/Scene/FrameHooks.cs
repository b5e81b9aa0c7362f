using System.Reflection;

namespace Quillmarsh.Engine;

/// <summary>The components whose per-frame hooks are due, in the order in which they joined.</summary>
internal static class FrameHooks
{
    private static List<Component?> _updates = [];
    private static List<Component?> _lateUpdates = [];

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
        if (update && _updates.IndexOf(component) is >= 0 and var i)
            _updates[i] = null;
        if (late && _lateUpdates.IndexOf(component) is >= 0 and var j)
            _lateUpdates[j] = null;
    }

    public static void Update() => Run(_updates, static c => c.OnUpdate());

    public static void LateUpdate() => Run(_lateUpdates, static c => c.OnLateUpdate());

    private static void Run(List<Component?> components, Action<Component> hook)
    {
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
            Overrides[type] = found = (IsOverridden(type, nameof(Component.OnUpdate)),
                IsOverridden(type, nameof(Component.OnLateUpdate)));
        return found;
    }

    private static bool IsOverridden(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);
}
