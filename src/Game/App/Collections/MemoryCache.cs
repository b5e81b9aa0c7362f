namespace Quillmarsh.Game;

/// <summary>A cache of fixed size that overwrites the least recently used entries, a few after each sort.</summary>
public class MemoryCache<T> where T : class
{
    private readonly int _maxSize;
    private readonly int _purgeAmount;
    private readonly LruCacheObject<T>?[] _cache;
    private readonly Dictionary<string, LruCacheObject<T>> _cacheDict;
    private readonly Action<T>? _objectRemovedCallback;

    /// <summary>The slot that the next object takes; from here on lie free slots or the least used objects.</summary>
    private int _cacheIdx;

    public MemoryCache(int maxSize, int purgeAmount, Action<T>? objectRemovedCallback)
    {
        if (purgeAmount <= 0) throw new InvalidOperationException("purgeAmount must be greater than 0");
        if (maxSize <= 0) throw new InvalidOperationException("maxSize must be greater than 0");
        _maxSize = maxSize;
        _purgeAmount = Math.Min(purgeAmount, maxSize);
        _objectRemovedCallback = objectRemovedCallback;
        _cache = new LruCacheObject<T>?[maxSize];
        _cacheDict = new(maxSize);
    }

    /// <summary>
    /// Stores an object under a new key; the object whose slot it takes leaves the cache. Nothing reads
    /// <paramref name="debug"/>.
    /// </summary>
    public void Add(string key, T obj, string? debug = null)
    {
        var entry = new LruCacheObject<T>(key, obj, _cacheIdx);
        _cacheDict.Add(key, entry);
        var evicted = _cache[_cacheIdx];
        _cache[_cacheIdx] = entry;
        if (evicted != null) _cacheDict.Remove(evicted._key);
        AdvanceIndex();
        if (evicted != null) _objectRemovedCallback?.Invoke(evicted._obj);
    }

    /// <summary>The object under a key, which counts as a use and saves it from the next evictions.</summary>
    public T? Get(string key)
    {
        if (!_cacheDict.TryGetValue(key, out var entry)) return null;
        entry.Access();
        if (entry._idx >= _cacheIdx)
        {
            Swap(entry._idx, _cacheIdx);
            AdvanceIndex();
        }
        return entry._obj;
    }

    public bool Access(string key) => Get(key) != null;

    public void Delete(string key)
    {
        if (!_cacheDict.Remove(key, out var entry)) return;
        // an entry left in its slot would later evict a newer one of the same key
        _cache[entry._idx] = null;
        _objectRemovedCallback?.Invoke(entry._obj);
    }

    private void Swap(int a, int b)
    {
        (_cache[a], _cache[b]) = (_cache[b], _cache[a]);
        if (_cache[a] is { } first) first._idx = a;
        if (_cache[b] is { } second) second._idx = b;
    }

    private void AdvanceIndex()
    {
        _cacheIdx++;
        if (_cacheIdx < _maxSize) return;
        Array.Sort(_cache, LruCacheObject<T>.Sort);
        _cacheIdx = _maxSize - _purgeAmount;
        for (var i = 0; i < _maxSize; i++)
            if (_cache[i] is { } entry)
                entry._idx = i;
    }
}
