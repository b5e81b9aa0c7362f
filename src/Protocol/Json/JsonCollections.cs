using System.Collections;
using System.Text.Json;

namespace Quillmarsh.Protocol;

internal static class JsonCollections
{
    public static bool IsCollection(Type type) => typeof(IEnumerable).IsAssignableFrom(type);

    public static object Read(JsonElement element, Type type)
    {
        if (type.IsArray)
            return ReadArray(element, type.GetElementType()!);
        if (Arguments(type, typeof(IDictionary<,>)) is { } pair)
            return ReadMap(element, Concrete(type, typeof(Dictionary<,>), pair), pair);
        if (Arguments(type, typeof(IEnumerable<>)) is not { } item)
            throw new JsonException($"no known form for {type.Name}");
        var isSet = Arguments(type, typeof(ISet<>)) != null;
        return ReadItems(element, Concrete(type, isSet ? typeof(HashSet<>) : typeof(List<>), item), item[0]);
    }

    private static Array ReadArray(JsonElement element, Type itemType)
    {
        JsonInput.Expect(element, JsonValueKind.Array, itemType);
        var array = Array.CreateInstance(itemType, element.GetArrayLength());
        var i = 0;
        foreach (var item in element.EnumerateArray())
            array.SetValue(JsonInput.Read(item, itemType, null), i++);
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

    private static object ReadItems(JsonElement element, Type type, Type itemType)
    {
        JsonInput.Expect(element, JsonValueKind.Array, type);
        var items = Activator.CreateInstance(type)!;
        var add = typeof(ICollection<>).MakeGenericType(itemType).GetMethod("Add")!;
        foreach (var item in element.EnumerateArray())
            if (items is IList list)
                list.Add(JsonInput.Read(item, itemType, Empty(itemType)));
            else
                add.Invoke(items, [JsonInput.Read(item, itemType, Empty(itemType))]);
        return items;
    }

    // a null among plain numbers (a NaN once) reads as zero
    private static object? Empty(Type type) =>
        type.IsValueType && Nullable.GetUnderlyingType(type) == null ? Activator.CreateInstance(type) : null;

    private static Type Concrete(Type type, Type fallBack, Type[] arguments) =>
        type.IsInterface ? fallBack.MakeGenericType(arguments) : type;

    private static Type[]? Arguments(Type type, Type contract) =>
        type.GetInterfaces().Append(type)
            .FirstOrDefault(t => t.IsGenericType && t.GetGenericTypeDefinition() == contract)
            ?.GetGenericArguments();
}
