using System.Reflection;

namespace Quillmarsh.Engine;

/// <summary>The types that content may name. Nothing else can be made from a file.</summary>
public static class ComponentTypes
{
    private static Dictionary<string, Type> _types = [];

    /// <summary>Lets content name every component and data asset of an assembly.</summary>
    public static void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (!type.IsAbstract
                && (typeof(Component).IsAssignableFrom(type) || typeof(DataAsset).IsAssignableFrom(type)))
                _types[type.Name] = type;
    }

    public static Type? Find(string name)
    {
        var knowsEngine = _types.ContainsKey(nameof(Picture));
        if (!knowsEngine)
            Register(typeof(ComponentTypes).Assembly);
        return _types.GetValueOrDefault(name);
    }
}
