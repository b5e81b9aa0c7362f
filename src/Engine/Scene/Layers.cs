namespace Quillmarsh.Engine;

/// <summary>Drawing layers by name; a camera shows a set of them.</summary>
public static class Layers
{
    private static NameList _names = new();

    /// <summary>Names further layers, at most 32 in all.</summary>
    public static void Define(params ReadOnlySpan<string> names) => _names.Define(names);

    /// <summary>The layer's number, or -1 when the name is unknown.</summary>
    public static int Index(string name) => _names.IndexOf(name);

    public static string Name(int layer) => _names[layer];

    /// <summary>The layers of a set.</summary>
    public static string[] Names(uint mask) => [.. _names.Where((_, index) => (mask >> index & 1) != 0)];

    /// <summary>The set of these layers, for a camera's mask.</summary>
    public static uint Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0u;
        foreach (var name in names)
        {
            var index = Index(name);
            if (index >= 0)
                mask |= 1u << index;
        }
        return mask;
    }
}
