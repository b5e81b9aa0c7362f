using System.Reflection;

namespace Quillmarsh.Engine;

/// <summary>Calls of bindable operations by name.</summary>
internal static class Bindings
{
    private const BindingFlags OwnMethods =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<(Type, string), MethodInfo?> Found = [];

    /// <summary>Calls the operation if the component has it, with the argument if it takes one.</summary>
    public static bool TryCall(Component component, string operation, object? argument)
    {
        if (Find(component.GetType(), operation) is not { } method)
            return false;
        try
        {
            method.Invoke(component, method.GetParameters().Length == 0 ? null : [argument]);
        }
        catch (TargetInvocationException e)
        {
            Log.Exception(e.InnerException ?? e, $"{component}.{operation}");
        }
        return true;
    }

    /// <summary>The bindable operation of that name with at most one argument, or null.</summary>
    public static MethodInfo? Find(Type type, string operation)
    {
        if (Found.TryGetValue((type, operation), out var known))
            return known;
        MethodInfo? match = null;
        for (var level = type; level != null && match == null; level = level.BaseType)
            foreach (var method in level.GetMethods(OwnMethods))
                if (method.Name == operation && method.GetParameters().Length <= 1
                    && method.GetCustomAttribute<BindableAttribute>() != null)
                    match = method;
        Found[(type, operation)] = match;
        return match;
    }
}
