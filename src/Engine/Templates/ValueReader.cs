/*
 * Converts JSON into the .NET values that members ask for and writes them into components, records
 * and other objects. Fill looks up each key of an object in Members, while Read picks the
 * conversion by the wanted type; the two call each other for nested records, lists and maps. Keys
 * that name an event go to Bind, which turns calls such as "#door.Open" into Binding entries.
 * Failures are thrown, and the nearest loop over keys reports them and goes on. References are
 * looked up in the scope, so its ids must be complete before Fill runs.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmarsh.Engine;

/// <summary>Turns values of a content file into the types that fields ask for.</summary>
internal sealed class ValueReader(string file, TemplateScope? scope)
{
    // Records that were read into a component belong to it: copies of the component get copies of them.
    private static readonly ConditionalWeakTable<object, object> Owned = [];

    public static bool IsOwned(object value) => Owned.TryGetValue(value, out _);

    public static T Own<T>(T value) where T : class
    {
        // The table compares by reference and holds its keys weakly, so a mark disappears with its
        // object. AddOrUpdate allows the same object to be marked again.
        Owned.AddOrUpdate(value, value);
        return value;
    }

    /// <summary>Fills the named members; each that fails is reported and leaves the others alone.</summary>
    public void Fill(object owner, JsonObject fields, string place)
    {
        var members = Members.Of(owner.GetType());
        foreach (var (key, value) in fields)
        {
            // Both belong to the file, but a member may be called "type" as well.
            if (key == "note" || key == "type" && !members.ContainsKey(key))
                continue;
            try
            {
                // Members come before events of the same name, and events count only on
                // components.
                if (members.TryGetValue(key, out var member))
                    Fill(owner, member, value, $"{place}.{key}");
                else if (owner is Component component && component.GetType().GetEvent(key) != null)
                    Bind(component, key, value);
                else
                    throw new FormatException($"{owner.GetType().Name} has no such field");
            }
            catch (Exception e) when (e is FormatException or InvalidOperationException or InvalidCastException
                or ArgumentException or JsonException or OverflowException)
            {
                // A JSON null has no node that could tell its line, so the object around it is
                // used.
                var line = TemplateText.PlaceOf(value ?? fields) ?? file;
                Assets.Complain($"{line}: {place.TrimStart('/')}.{key}: {e.Message}");
            }
        }
    }

    private void Fill(object owner, Member member, JsonNode? value, string place)
    {
        // A present record is filled in place and marked as owned, so that clones get their own:
        // {"Speed": 5} on a record with Size 2 leaves Size at 2. A list without a setter is added
        // to, behind whatever its constructor put there.
        if (member.CanWrite)
        {
            // A record that exists already keeps the fields that the file leaves out.
            if (value is JsonObject fields && IsRecord(member.Type) && member.Get(owner) is { } present)
                Fill(Own(present), fields, place);
            else
                member.Set(owner, Read(member.Type, value, place));
            // Checked on what the getter answers after the write; the member keeps the word
            // although the complaint is thrown.
            if (member.Words is { } words && member.Get(owner) is string word && !words.Contains(word))
                throw new FormatException($"\"{word}\" is none of {string.Join(", ", words)}");
        }
        else if (member.Get(owner) is IList list && value is JsonArray items)
            foreach (var item in items)
                list.Add(Read(member.Type.GetGenericArguments()[0], item, place));
    }

    public object? Read(Type type, JsonNode? value, string place)
    {
        // Unwrapped first, because null means null for int? but the default, 0, for a plain int.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return value == null ? null : Read(inner, value, place);
        if (value == null)
            return type.IsValueType ? Activator.CreateInstance(type) : null;
        // A number or a bool is accepted as well: 12 becomes the text "12".
        if (type == typeof(string))
            return value is JsonValue ? value.ToString() : throw new FormatException("a text is expected");
        if (type == typeof(object))
            return value is JsonValue ? value.ToString() : null;
        // A number is converted without asking whether the enum names it; a word must be one of
        // the names, in any case.
        if (type.IsEnum)
            return value.GetValueKind() == JsonValueKind.Number
                ? Enum.ToObject(type, (int)value)
                : Enum.Parse(type, (string)value!, ignoreCase: true);
        // The serializer checks the range: 300 for a byte throws a JsonException, which Fill
        // reports.
        if (type.IsPrimitive)
            return value.Deserialize(type);
        // Null means that the type is none of the simple ones, and the tests below go on.
        if (Simple(type, value) is { } simple)
            return simple;
        if (value is JsonArray array && Items(type) is { } item)
            return ReadList(type, item, array, place);
        if (value is JsonObject map && type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return ReadMap(type, map, place);
        // Must come before the asset lookup, which would otherwise take the text for the name of
        // an asset.
        if (typeof(Entity).IsAssignableFrom(type) || type.IsInterface)
            return Reference(type, (string)value!);
        if (value is JsonValue name)
            return Assets.TryLoad(type, (string)name!)
                ?? throw new FormatException($"no {type.Name} is called \"{name}\"");
        if (value is JsonObject fields)
        {
            // For a struct this is a box, and Fill writes into that same box by reflection, so the
            // values are there when it is returned. Faults inside are reported by that Fill, and
            // the record keeps its other fields.
            var record = Activator.CreateInstance(type) ?? throw new FormatException($"{type.Name} cannot be made");
            Fill(record, fields, place);
            return type.IsValueType ? record : Own(record);
        }
        throw new FormatException($"{type.Name} cannot be read from {value.GetValueKind()}");
    }

    private static object? Simple(Type type, JsonNode value)
    {
        // A single number counts for all axes: 2 gives (2, 2, 2).
        if (type == typeof(Vector3))
            return value is JsonArray ? Vector(value) : new Vector3((float)value);
        if (type == typeof(Vector2))
        {
            var pair = value is JsonArray ? Vector(value) : new Vector3((float)value);
            return new Vector2(pair.X, pair.Y);
        }
        if (type == typeof(Vector4))
            return value is JsonArray { Count: 4 } four
                ? new Vector4((float)four[0]!, (float)four[1]!, (float)four[2]!, (float)four[3]!)
                : new Vector4((float)value);
        if (type == typeof(Quaternion))
            return Rotation(value);
        if (type == typeof(Rect))
            return value is JsonArray { Count: 4 } rect
                ? new Rect((float)rect[0]!, (float)rect[1]!, (float)rect[2]!, (float)rect[3]!)
                : throw new FormatException("x, y, width, height are expected");
        // Three numbers give an opaque color, with 1 as the fourth; a value that is no list is
        // parsed as text.
        if (type == typeof(Color))
            return value is JsonArray parts
                ? new Color((float)parts[0]!, (float)parts[1]!, (float)parts[2]!,
                    parts.Count > 3 ? (float)parts[3]! : 1)
                : Color.Parse((string)value!);
        // An object falls through to null, so that Read fills the curve like any record.
        if (type == typeof(Curve) && value is not JsonObject)
            return ReadCurve(value);
        return null;
    }

    /// <summary>Two or three numbers; a missing third one is <paramref name="z"/>.</summary>
    public static Vector3 Vector(JsonNode value, float z = 0)
    {
        // [1, 2] with z = 1 gives (1, 2, 1); numbers after the third are ignored. Anything but a
        // list throws.
        var parts = value.AsArray();
        return new Vector3((float)parts[0]!, (float)parts[1]!, parts.Count > 2 ? (float)parts[2]! : z);
    }

    /// <summary>Degrees about z, or [x, y, z], which turn about z first, then x, then y.</summary>
    public static Quaternion Rotation(JsonNode value)
    {
        // A lone 90 becomes (0, 0, 90) and then half of pi about z. The call below takes y before
        // x, as yaw comes first in its parameters.
        var angles = (value is JsonArray ? Vector(value) : new Vector3(0, 0, (float)value)) * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
    }

    // "linear", "ease", or keys as [time, value] or [time, value, slope in, slope out].
    private static Curve ReadCurve(JsonNode value)
    {
        if (value is JsonArray keys)
            return new Curve { Keys = [.. keys.Select(ReadKey)] };
        return (string?)value switch
        {
            "linear" => Curve.Linear(),
            "ease" => Curve.EaseInOut(),
            _ => throw new FormatException($"{value} is no curve"),
        };
    }

    private static CurveKey ReadKey(JsonNode? value)
    {
        var parts = value!.AsArray();
        var time = (float)parts[0]!;
        var height = (float)parts[1]!;
        // A missing slope in is 0 and a missing slope out repeats the slope in: [0, 1, 2] has the
        // slope 2 on both sides.
        var slopeIn = parts.Count > 2 ? (float)parts[2]! : 0;
        var slopeOut = parts.Count > 3 ? (float)parts[3]! : slopeIn;
        return new CurveKey(time, height, slopeIn, slopeOut);
    }

    /// <summary>What an array, a list or a set holds; null for any other type.</summary>
    private static Type? Items(Type type)
    {
        if (type.IsArray)
            return type.GetElementType();
        if (!type.IsGenericType)
            return null;
        var kind = type.GetGenericTypeDefinition();
        return kind == typeof(List<>) || kind == typeof(HashSet<>) ? type.GetGenericArguments()[0] : null;
    }

    private object ReadList(Type type, Type item, JsonArray array, string place)
    {
        // The array serves lists and sets too, whose constructors take it as a sequence. As its
        // variable has the type Array, CreateInstance passes it as one argument, even if it is a
        // string[].
        var items = Array.CreateInstance(item, array.Count);
        for (var i = 0; i < array.Count; i++)
            items.SetValue(Read(item, array[i], $"{place}[{i}]"), i);
        return Own(type.IsArray ? items : Activator.CreateInstance(type, items)!);
    }

    private object ReadMap(Type type, JsonObject map, string place)
    {
        var keys = type.GetGenericArguments()[0];
        var values = type.GetGenericArguments()[1];
        var read = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, value) in map)
        {
            // Keys go through Read like values, so an enum key is parsed by its name. If two keys
            // give the same result, the later value replaces the earlier.
            var name = Read(keys, JsonValue.Create(key), place)!;
            read[name] = Read(values, value, $"{place}.{key}");
        }
        return Own(read);
    }

    // "#..." means something of this tree, any other text the root of another template.
    private object Reference(Type type, string name)
    {
        // The second case answers a node of the template's prototype, not a copy. Such a node lies
        // outside the tree being built, so clones go on pointing at it.
        var node = name.StartsWith('#') ? scope?.Find(name[1..]) : Assets.TryLoad<Template>(name)?.Prototype;
        if (node == null)
            throw new FormatException($"nothing is called \"{name}\"");
        return type == typeof(Node)
            ? node
            : node.Get(type) ?? throw new FormatException($"\"{name}\" has no {type.Name}");
    }

    private void Bind(Component component, string raised, JsonNode? value)
    {
        // One text or a list of them. They are added one by one, so a faulty call does not undo
        // those before it.
        string[] calls = value is JsonArray several ? [.. several.Select(one => (string)one!)] : [(string)value!];
        foreach (var call in calls)
        {
            var binding = ReadBinding(raised, call);
            component.Bound ??= [];
            component.Bound.Add(binding);
        }
    }

    // "#target.Operation" or "#target.Operation(argument)"; an argument that begins with # is a node of the tree.
    private Binding ReadBinding(string raised, string call)
    {
        // "#door.Open(fast)" is cut at the bracket into "#door.Open" and "fast", then at the dot
        // into the node "door" and the operation "Open". "#.Open" leaves an empty target, which
        // stands for the root.
        var target = call;
        string? argument = null;
        var open = call.IndexOf('(');
        if (open > 0 && call.EndsWith(')'))
        {
            target = call[..open];
            argument = call[(open + 1)..^1];
        }
        // Searched only after the argument is cut off, so the dot in "#door.Open(1.5)" cannot be
        // taken for the one before the operation.
        var dot = target.LastIndexOf('.');
        if (!target.StartsWith('#') || dot < 1)
            throw new FormatException($"\"{call}\" should read \"#target.Operation\"");
        var operation = target[(dot + 1)..];
        target = target[1..dot];
        var node = scope?.Find(target == "" ? "." : target)
            ?? throw new FormatException($"nothing is called \"#{target}\"");
        // The first component, in the node's order, that offers the operation gets the call.
        foreach (var component in node.Components)
            if (Bindings.Find(component.GetType(), operation) is { } method)
                return new Binding(raised, component, operation, ReadArgument(argument, method));
        throw new FormatException($"nothing on \"#{target}\" can be called by \"{operation}\"");
    }

    private object? ReadArgument(string? text, MethodInfo method)
    {
        // No brackets give null, while "()" gives an empty text.
        if (text == null)
            return null;
        var parameters = method.GetParameters();
        // The invariant culture makes "1.5" the same number whatever the machine's settings. Text
        // that does not fit throws and is reported by Fill.
        if (parameters.Length == 1 && parameters[0].ParameterType.IsPrimitive)
            return Convert.ChangeType(text, parameters[0].ParameterType, CultureInfo.InvariantCulture);
        // The scope cannot be null here, since ReadBinding has already found the target through
        // it.
        if (text.StartsWith('#'))
            return scope!.Find(text[1..]) ?? throw new FormatException($"nothing is called \"{text}\"");
        return text;
    }

    // A text and a list are classes too, but are read as a whole.
    private static bool IsRecord(Type type) =>
        type.IsClass && type != typeof(Curve)
        && !typeof(Entity).IsAssignableFrom(type)
        && !typeof(IEnumerable).IsAssignableFrom(type)
        && !typeof(DataAsset).IsAssignableFrom(type);
}
