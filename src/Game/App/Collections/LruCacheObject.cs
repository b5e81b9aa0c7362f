using System.Diagnostics;

namespace Quillmarsh.Game;

/// <summary>One entry of a <see cref="MemoryCache{T}"/>.</summary>
public class LruCacheObject<T>(string key, T obj, int idx)
{
    public readonly string _key = key;
    public readonly T _obj = obj;

    /// <summary>Its slot in the cache.</summary>
    public int _idx = idx;
    public long _lastAccess = Stopwatch.GetTimestamp();

    public void Access() => _lastAccess = Stopwatch.GetTimestamp();

    /// <summary>The most recently used first; empty slots last, where they are filled again.</summary>
    public static int Sort(LruCacheObject<T>? a, LruCacheObject<T>? b)
    {
        if (a == null || b == null) return (a == null).CompareTo(b == null);
        return b._lastAccess.CompareTo(a._lastAccess);
    }
}
