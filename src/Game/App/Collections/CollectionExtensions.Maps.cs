using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public static partial class CollectionExtensions
{
    public static TValue SafeGet<TKey, TValue>(this Dictionary<TKey, TValue> dict, TKey key, TValue def)
        where TKey : notnull => dict.TryGetValue(key, out var value) ? value : def;

    /// <summary>The value under a key when it is of the type asked for.</summary>
    public static T? SafeGet<T>(this Dictionary<string, object> dict, string key) =>
        dict.TryGetValue(key, out var value) && value is T typed ? typed : default;

    public static void SafeSet<TValue>(this Dictionary<string, TValue> dict, string key, TValue val) => dict[key] = val;

    public static TKey? GetAnyKey<TKey, TValue>(this Dictionary<TKey, TValue> dic) where TKey : notnull =>
        dic.Keys.FirstOrDefault();

    public static TKey GetAnyKeyOrDefault<TKey, TValue>(this Dictionary<TKey, TValue> dic, TKey def)
        where TKey : notnull => dic.Count == 0 ? def : dic.Keys.First();

    /// <summary>The map's JSON, its keys written as text.</summary>
    public static string DictToJSON<TKey, TValue>(this Dictionary<TKey, TValue> dictionary) where TKey : notnull =>
        Json.Write(dictionary.ToDictionary(pair => pair.Key.ToString()!, pair => pair.Value));

    /// <summary>Reads a map whose keys need converting; of keys that convert alike the last one counts.</summary>
    public static Dictionary<TKey, object?> JSONToDict<TKey>(string json, Func<string, TKey> read) where TKey : notnull
    {
        var converted = new Dictionary<TKey, object?>();
        var written = HelperMethods.ParseJson<Dictionary<string, object?>>(json) ?? [];
        foreach (var (key, value) in written) converted[read(key)] = value;
        return converted;
    }
}
