using System.Runtime.CompilerServices;

namespace Quillmarsh.Engine;

/// <summary>Knows the textures and clips that are in memory, without keeping any of them there.</summary>
public static class Census
{
    private static ConditionalWeakTable<object, object?> _known = [];

    /// <summary>All textures, or all clips, that the garbage collector has not taken yet.</summary>
    public static IEnumerable<T> Of<T>() => _known.Select(entry => entry.Key).OfType<T>();

    internal static T Note<T>(T asset) where T : class
    {
        _known.Add(asset, null);
        return asset;
    }
}
