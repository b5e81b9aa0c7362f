using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Engine;

/// <summary>
/// Puts every changeable static of an assembly back, so that a second run in one process starts clean.
/// </summary>
public static class Statics
{
    private const BindingFlags OwnStatics =
        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<FieldInfo, object?> FirstValues = [];
    private static readonly HashSet<Assembly> Known = [];

    /// <summary>The statics that hold a run's state.</summary>
    public static IEnumerable<FieldInfo> Changeable => FirstValues.Keys;

    /// <summary>Remembers the statics as they are at the first call, and restores them at each later one.</summary>
    public static void Reset(params ReadOnlySpan<Assembly> assemblies)
    {
        foreach (var assembly in assemblies)
            if (Known.Add(assembly))
                Remember(assembly);
            else
                Restore(assembly);
    }

    private static void Restore(Assembly assembly)
    {
        foreach (var (field, value) in FirstValues)
            if (field.DeclaringType!.Assembly == assembly)
                field.SetValue(null, Copy(value));
    }

    private static void Remember(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            // The compiler's own types and caches, of lambdas above all, hold no state.
            if (type.ContainsGenericParameters || type.Name.StartsWith('<'))
                continue;
            foreach (var field in type.GetFields(OwnStatics))
            {
                var isCache = field.Name.StartsWith('<')
                    && !field.Name.EndsWith("k__BackingField", StringComparison.Ordinal);
                if (field.IsLiteral || field.IsInitOnly || isCache)
                    continue;
                RuntimeHelpers.RunClassConstructor(type.TypeHandle);
                FirstValues[field] = Copy(field.GetValue(null));
            }
        }
    }

    // What a collection held at first is copied for each run, since every run changes its own. Anything else that can
    // be made without arguments is made anew; plain values and delegates stay as they are.
    private static object? Copy(object? value)
    {
        if (value is Array array)
            return array.Clone();
        if (value is null or string or Delegate or ValueType)
            return value;
        var type = value.GetType();
        foreach (var constructor in type.GetConstructors())
        {
            var parameters = constructor.GetParameters();
            if (parameters.Length != 1)
                continue;
            var source = parameters[0].ParameterType;
            if (source.IsInterface && source.IsGenericType && source.IsInstanceOfType(value))
                return constructor.Invoke([value]);
        }
        return type.GetConstructor(Type.EmptyTypes) is { } empty ? empty.Invoke(null) : value;
    }
}
