using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Engine;

/// <summary>Puts every changeable static of an assembly back, so that a second run in one process starts clean.</summary>
public static class Statics
{
    private static readonly Dictionary<FieldInfo, object?> First = [];
    private static readonly HashSet<Assembly> Known = [];

    /// <summary>Remembers the statics as they are at the first call, and restores them at each later one.</summary>
    public static void Reset(params ReadOnlySpan<Assembly> assemblies)
    {
        foreach (var assembly in assemblies)
            if (Known.Add(assembly))
                Remember(assembly);
            else
                foreach (var (field, value) in First)
                    if (field.DeclaringType!.Assembly == assembly)
                        field.SetValue(null, Copy(value));
    }

    private static void Remember(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.ContainsGenericParameters)
                continue;
            foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                // The compiler's own caches of lambdas hold no state.
                if (field.IsLiteral || field.IsInitOnly
                    || field.Name.StartsWith('<') && !field.Name.EndsWith("k__BackingField", StringComparison.Ordinal))
                    continue;
                if (type.Name.StartsWith('<'))
                    continue;
                RuntimeHelpers.RunClassConstructor(type.TypeHandle);
                First[field] = Copy(field.GetValue(null));
            }
        }
    }

    // What a collection held at first is copied for each run, since every run changes its own. Anything else that can be
    // made without arguments is made anew; plain values and delegates stay as they are.
    private static object? Copy(object? value)
    {
        if (value is Array array)
            return array.Clone();
        if (value is null or string or Delegate || value.GetType() is { IsValueType: true })
            return value;
        var type = value.GetType();
        foreach (var constructor in type.GetConstructors())
            if (constructor.GetParameters() is [{ ParameterType: { IsInterface: true, IsGenericType: true } source }]
                && source.IsInstanceOfType(value))
                return constructor.Invoke([value]);
        return type.GetConstructor(Type.EmptyTypes) is { } empty ? empty.Invoke(null) : value;
    }
}
