/*
 * Turns a parsed JSON element into a .NET value, led mainly by the target type. Read tries the
 * simple types first, then hands collections to JsonCollections and the rest to ReadRecord, and
 * both come back to this class for their items and members. A value that does not fit raises an
 * exception, which travels up to Json.TryRead unless a TryRead on the way works in parts and
 * leaves that value out.
 */
using System.Globalization;
using System.Text.Json;

namespace Quillmarsh.Protocol;

internal static class JsonInput
{
    /// <summary>
    /// The element as a value of the type; in the place of a number or date, null keeps the existing one.
    /// In parts, records that cannot be read are left out of a list.
    /// </summary>
    public static object? Read(JsonElement element, Type type, object? existing, bool inParts = false)
    {
        // A nullable type is read as the type beneath it, so null for an int? member also keeps
        // the existing value and does not clear it.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (element.ValueKind == JsonValueKind.Null)
            return type.IsValueType ? existing : null;
        // This has to come before the collection test, since a string is itself an IEnumerable.
        // Other kinds keep their JSON spelling: the number 12 reads as "12".
        if (type == typeof(string))
            return element.ValueKind == JsonValueKind.String ? element.GetString() : element.GetRawText();
        if (type == typeof(object))
            return ReadPlain(element);
        if (type.IsPrimitive || type.IsEnum || type == typeof(decimal))
            return ReadScalar(element, type);
        if (type == typeof(DateTime))
            return ReadDate(Text(element, type));
        if (type == typeof(TimeSpan))
            return TimeSpan.Parse(Text(element, type), CultureInfo.InvariantCulture);
        if (type == typeof(Guid))
            return Guid.Parse(Text(element, type));
        return JsonCollections.IsCollection(type)
            ? JsonCollections.Read(element, type, inParts)
            : ReadRecord(element, type);
    }

    /// <summary>The name of a map entry as a key of the type.</summary>
    public static object ReadKey(string name, Type type)
    {
        if (type == typeof(string))
            return name;
        // A key has no fallback: an unknown enum name throws here, while ReadScalar turns one in a
        // value into 0.
        return type.IsEnum
            ? Enum.Parse(type, name)
            : Convert.ChangeType(name, type, CultureInfo.InvariantCulture);
    }

    private static object ReadRecord(JsonElement element, Type type)
    {
        Expect(element, JsonValueKind.Object, type);
        // The type needs a public parameterless constructor. What it sets is what members keep
        // when the text leaves them out.
        var record = Activator.CreateInstance(type) ?? throw new JsonException($"cannot make a {type.Name}");
        var shape = JsonShape.Of(type);
        var inParts = record is IReadInParts;
        // Names without a member are skipped, and a repeated name overwrites the earlier value.
        // When TryRead is false, Set is not called and the member stays as it was.
        foreach (var property in element.EnumerateObject())
            if (shape.Find(property.Name) is { } member
                && TryRead(property.Value, member.Type, member.Get(record), inParts, out var value))
                member.Set(record, value);
        return record;
    }

    /// <summary>Reads a value; in parts, one that cannot be read is logged and false.</summary>
    public static bool TryRead(JsonElement element, Type type, object? existing, bool inParts, out object? value)
    {
        // Without inParts the filter below is false, so the exception goes on to the next reader
        // up.
        try
        {
            value = Read(element, type, existing, inParts);
            return true;
        }
        catch (Exception e) when (inParts && Json.IsFault(e))
        {
            // not what the text holds, which may be private
            ProtocolLog.Error($"an answer's {type.Name} cannot be read and is left out");
            value = null;
            return false;
        }
    }

    private static object ReadScalar(JsonElement element, Type type)
    {
        // A number other than 0 is true, but a string has to spell true or false, so a quoted "1"
        // throws.
        if (type == typeof(bool))
            return element.ValueKind switch
            {
                JsonValueKind.True => true,
                JsonValueKind.False => false,
                JsonValueKind.Number => element.GetDouble() != 0,
                _ => bool.Parse(Text(element, type)),
            };
        if (type == typeof(char))
            return char.Parse(Text(element, type));

        // Quoted numbers are accepted too. For an enum, 2 gives the value 2 even if no name
        // belongs to it, while 2.0 does not parse and gives 0.
        var text = element.ValueKind == JsonValueKind.Number ? element.GetRawText() : Text(element, type);
        // an unknown name reads as the value 0
        if (type.IsEnum)
            return Enum.TryParse(type, text, out var named) ? named! : Activator.CreateInstance(type)!;
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            // An int written as 3.0 (format) and a byte written as 300 (overflow) get here and
            // become 3 and 255. Text that is no number throws again, out of this method.
            return Nearest(double.Parse(text, CultureInfo.InvariantCulture), type);
        }
    }

    // a count written as 3.0 or 1E+20 by the other side is still a count
    private static object Nearest(double number, Type type)
    {
        if (type == typeof(double))
            return number;
        if (type == typeof(float))
            return (float)number;
        var least = Convert.ToDouble(type.GetField("MinValue")!.GetValue(null), CultureInfo.InvariantCulture);
        var greatest = type.GetField("MaxValue")!.GetValue(null)!;
        // NaN counts as too small; for an unsigned type the result is 0.
        if (double.IsNaN(number) || number <= least)
            return type.GetField("MinValue")!.GetValue(null)!;
        // As a double, long.MaxValue rounds up to 2^63, so >= returns the limit before ChangeType
        // could overflow. Truncate is needed because ChangeType rounds: 3.9 becomes 3, not 4.
        return number >= Convert.ToDouble(greatest, CultureInfo.InvariantCulture)
            ? greatest
            : Convert.ChangeType(Math.Truncate(number), type, CultureInfo.InvariantCulture);
    }

    private static DateTime ReadDate(string text)
    {
        var date = DateTimeOffset.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
        var time = text.IndexOf('T');
        // Only a sign after the T is an offset; the date's own hyphens stand before it.
        // T10:00:00+02:00 becomes 08:00 of kind Utc, while T10:00:00 stays 10:00 of kind
        // Unspecified.
        var hasOffset = time >= 0 && text.LastIndexOfAny(['+', '-']) > time;
        var hasZone = hasOffset || text.EndsWith('Z');
        // without a zone, nobody knows whether the date is universal, and its kind says so
        return hasZone ? date.UtcDateTime : date.DateTime;
    }

    /// <summary>
    /// With object as the target, the JSON kind picks the type. Nested values return here through
    /// Read, because both containers hold objects.
    /// </summary>
    private static object? ReadPlain(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => Read(element, typeof(Dictionary<string, object?>), existing: null),
        JsonValueKind.Array => Read(element, typeof(List<object?>), existing: null),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Number => element.TryGetInt64(out var whole) ? whole : element.GetDouble(),
        JsonValueKind.Null => null,
        _ => element.GetBoolean(),
    };

    private static string Text(JsonElement element, Type type)
    {
        Expect(element, JsonValueKind.String, type);
        return element.GetString()!;
    }

    /// <summary>
    /// The JsonException counts as a fault in Json.IsFault, so reading in parts can skip the value.
    /// The quoted text is cut to 60 characters to keep the message short.
    /// </summary>
    internal static void Expect(JsonElement element, JsonValueKind kind, Type type)
    {
        if (element.ValueKind != kind)
            throw new JsonException($"a {type.Name} cannot be read from: {Shortened(element.GetRawText())}");
    }

    private static string Shortened(string text) => text.Length <= 60 ? text : text[..60] + "...";
}
