namespace Quillmarsh.Game;

/// <summary>Small operations on lists, arrays and maps; all keep the order of their input.</summary>
public static partial class CollectionExtensions
{
    public static List<TOut> Map<T, TOut>(this List<T> list, Func<T, TOut> f) => list.ConvertAll(item => f(item));
    public static TOut[] Map<T, TOut>(this T[] array, Func<T, TOut> f) => Array.ConvertAll(array, item => f(item));

    public static TOut[] MapArr<T, TOut>(this List<T> list, Func<T, TOut> f)
    {
        var mapped = new TOut[list.Count];
        for (var i = 0; i < mapped.Length; i++) mapped[i] = f(list[i]);
        return mapped;
    }

    public static void Map<T>(this List<T> list, Action<T> action) => list.ForEach(action);
    public static void Map<T>(this T[] array, Action<T> action) => Array.ForEach(array, action);

    public static List<T> Filter<T>(this List<T> list, Func<T, bool> predicate) =>
        list.FindAll(item => predicate(item));

    /// <summary>The list with a separator between each two neighbours.</summary>
    public static List<T> Intercalate<T>(this List<T> list, T sep)
    {
        var joined = new List<T>(list.Count * 2);
        foreach (var item in list)
        {
            if (joined.Count > 0) joined.Add(sep);
            joined.Add(item);
        }
        return joined;
    }

    public static bool IsAny<T>(this List<T> list, Func<T, bool> predicate) => list.Exists(item => predicate(item));

    public static bool IsAny<T>(this T[] array, Func<T, bool> predicate) =>
        Array.Exists(array, item => predicate(item));

    public static bool All<T>(this List<T> list, Func<T, bool> predicate) => list.TrueForAll(item => predicate(item));

    public static bool All<T>(this T[] array, Func<T, bool> predicate) =>
        Array.TrueForAll(array, item => predicate(item));

    /// <summary>The first item that meets the predicate, else the default given.</summary>
    public static T First<T>(this List<T> list, Func<T, bool> predicate, T def)
    {
        var index = list.FindIndex(item => predicate(item));
        return index < 0 ? def : list[index];
    }

    /// <inheritdoc cref="First{T}(List{T}, Func{T, bool}, T)"/>
    public static T First<T>(this T[] array, Func<T, bool> predicate, T def)
    {
        var index = Array.FindIndex(array, item => predicate(item));
        return index < 0 ? def : array[index];
    }

    public static bool ContainsAll<T>(this List<T> a, List<T> b) => b.TrueForAll(a.Contains);
    public static bool ContainsAll<T>(this T[] a, T[] b) => Array.TrueForAll(b, item => Array.IndexOf(a, item) >= 0);

    /// <summary>Folds the items into one value, first to last.</summary>
    public static TAcc Concat<T, TAcc>(this List<T> list, Func<TAcc, T, TAcc> concat, TAcc zero)
    {
        var acc = zero;
        foreach (var item in list) acc = concat(acc, item);
        return acc;
    }

    /// <summary>Folds the items into one value, first to last, with the item as first argument.</summary>
    public static TAcc Foldr<T, TAcc>(this List<T> list, Func<T, TAcc, TAcc> append, TAcc zero) =>
        list.Concat((acc, item) => append(item, acc), zero);

    /// <summary>Appends in place and hands the list on.</summary>
    public static List<T> Add<T>(List<T> list, T item)
    {
        list.Add(item);
        return list;
    }

    public static T[] Add<T>(this T[] array, T item) => [.. array, item];

    /// <summary>Removes in place and hands the list on.</summary>
    public static List<T> RemoveAt<T>(List<T> list, int index)
    {
        list.RemoveAt(index);
        return list;
    }

    public static T[] RemoveAt<T>(this T[] array, int index) => [.. array[..index], .. array[(index + 1)..]];

    /// <summary>Drops all but the last items, in place.</summary>
    public static List<T> TakeLast<T>(this List<T> list, int n)
    {
        list.RemoveRange(0, Math.Max(0, list.Count - n));
        return list;
    }

    public static T[] TakeLast<T>(this T[] array, int n) => array[Math.Max(0, array.Length - n)..];
    public static List<T> NullSafe<T>(this List<T>? list) => list ?? [];
    public static T[] NullSafe<T>(this T[]? array) => array ?? [];
    public static int Count<T>(this List<T> list) => list.Count;
    public static int Count<T>(this T[] array) => array.Length;
    public static List<T> ToList<T>(this T[] array) => [.. array];

    /// <summary>The grid row by row.</summary>
    public static List<T> ToList<T>(this T[,] grid)
    {
        var list = new List<T>(grid.Length);
        foreach (var item in grid) list.Add(item);
        return list;
    }

    public static T[]? ToArray<T>(this HashSet<T>? set) => set == null ? null : [.. set];

    public static string ToFancyString<T>(this List<T> list, string separator, string br1, string br2) =>
        br1 + string.Join(separator, list) + br2;

    public static string ToFancyString<T>(this T[] array, string separator, string br1, string br2) =>
        br1 + string.Join(separator, array) + br2;
}
