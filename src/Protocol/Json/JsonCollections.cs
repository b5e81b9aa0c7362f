using System.Collections;
using System.Text.Json;

namespace Quillmarsh.Protocol;

internal static class JsonCollections
{
    public static bool IsCollection(Type type) => typeof(IEnumerable).IsAssignableFrom(type);

    /// <summary>Reads a collection. In parts, a list goes without records that are null or can't be read.</summary>
    public static object Read(JsonElement element, Type type, bool inParts)
    {
        if (type.IsArray)
            return ReadArray(element, type.GetElementType()!, inParts);
        if (ArgumentsAs(type, typeof(IDictionary<,>)) is { } pair)
            return ReadMap(element, Concrete(type, typeof(Dictionary<,>), pair), pair);
        if (ArgumentsAs(type, typeof(IEnumerable<>)) is not { } item)
            throw new JsonException($"no known form for {type.Name}");
        var isSet = ArgumentsAs(type, typeof(ISet<>)) != null;
        var concrete = Concrete(type, isSet ? typeof(HashSet<>) : typeof(List<>), item);
        return ReadItems(element, concrete, item[0], inParts);
    }

    private static Array ReadArray(JsonElement element, Type itemType, bool inParts)
    {
        var items = (IList)ReadItems(element, typeof(List<>).MakeGenericType(itemType), itemType, inParts);
        var array = Array.CreateInstance(itemType, items.Count);
        items.CopyTo(array, 0);
        return array;
    }

    private static object ReadMap(JsonElement element, Type type, Type[] pair)
    {
        JsonInput.Expect(element, JsonValueKind.Object, type);
        var map = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var entry in element.EnumerateObject())
            map[JsonInput.ReadKey(entry.Name, pair[0])] = JsonInput.Read(entry.Value, pair[1], Empty(pair[1]));
        return map;
    }

    private static object ReadItems(JsonElement element, Type type, Type itemType, bool inParts)
    {
        JsonInput.Expect(element, JsonValueKind.Array, type);
        var items = Activator.CreateInstance(type)!;
        var add = typeof(ICollection<>).MakeGenericType(itemType).GetMethod("Add")!;
        // the place of a number or text in its list can mean something, so none of them is left out
        inParts &= !itemType.IsValueType && itemType != typeof(string);
        foreach (var item in element.EnumerateArray())
        {
            var isRead = JsonInput.TryRead(item, itemType, Empty(itemType), inParts, out var value);
            if (!isRead || inParts && value == null)
                continue;
            if (items is IList list)
                list.Add(value);
            else
                add.Invoke(items, [value]);
        }
        return items;
    }

    // a null among plain numbers (a NaN once) reads as zero
    private static object? Empty(Type type) =>
        type.IsValueType && Nullable.GetUnderlyingType(type) == null ? Activator.CreateInstance(type) : null;

    private static Type Concrete(Type type, Type fallBack, Type[] arguments) =>
        type.IsInterface ? fallBack.MakeGenericType(arguments) : type;

    // For a List<int> as an IEnumerable<> that is int; null for a type that is no such thing.
    private static Type[]? ArgumentsAs(Type type, Type contract) =>
        type.GetInterfaces().Append(type)
            .FirstOrDefault(t => t.IsGenericType && t.GetGenericTypeDefinition() == contract)
            ?.GetGenericArguments();
}
