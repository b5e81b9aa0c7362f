/*
 * Writes a value as JSON text by its run-time type, in forms that JsonInput can read. The public
 * Write sets up the writer, and the private Write picks the form; maps, lists and records call it
 * again for what they hold. Records take their members and their order from JsonShape.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quillmarsh.Protocol;

internal static class JsonOutput
{
    /// <summary>
    /// Up to here a double holds each whole number exactly; 2^53 + 1 is the first that it cannot.
    /// </summary>
    private const ulong LargestExactDouble = 1ul << 53;

    private static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(object? value)
    {
        using var stream = new MemoryStream();
        // The writer must be disposed before the buffer is read, since that flushes its last
        // output to the stream. The buffer can be longer than the text, hence the Length.
        using (var writer = new Utf8JsonWriter(stream, Options))
            Write(writer, value);
        return Encoding.UTF8.GetString(stream.GetBuffer(), 0, (int)stream.Length);
    }

    private static void Write(Utf8JsonWriter writer, object? value)
    {
        // The order of cases matters: strings and dictionaries are also IEnumerable, and a NaN in
        // the general number case would give text that is not JSON.
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case double number: WriteNumber(writer, number, double.IsFinite(number)); break;
            case float number: WriteNumber(writer, number, float.IsFinite(number)); break;
            case DateTime date: writer.WriteStringValue(DateText(date)); break;
            case TimeSpan span: writer.WriteStringValue(span.ToString("c", CultureInfo.InvariantCulture)); break;
            case Enum or char or Guid: writer.WriteStringValue(value.ToString()); break;
            case IFormattable number when value.GetType().IsPrimitive || value is decimal:
                writer.WriteRawValue(number.ToString(null, CultureInfo.InvariantCulture));
                break;
            case IDictionary map: WriteMap(writer, map); break;
            case IEnumerable items: WriteItems(writer, items); break;
            default: WriteRecord(writer, value); break;
        }
    }

    /// <summary>
    /// The number formats itself, so the float 0.1 gives 0.1 and not the longer digits of its
    /// double. NaN and infinity have no JSON form and become null.
    /// </summary>
    private static void WriteNumber(Utf8JsonWriter writer, IFormattable number, bool finite)
    {
        if (finite)
            writer.WriteRawValue(number.ToString("R", CultureInfo.InvariantCulture));
        else
            writer.WriteNullValue();
    }

    private static void WriteMap(Utf8JsonWriter writer, IDictionary map)
    {
        writer.WriteStartObject();
        foreach (DictionaryEntry entry in map)
        {
            writer.WritePropertyName(Convert.ToString(entry.Key, CultureInfo.InvariantCulture) ?? "");
            Write(writer, entry.Value);
        }
        writer.WriteEndObject();
    }

    private static void WriteItems(Utf8JsonWriter writer, IEnumerable items)
    {
        writer.WriteStartArray();
        foreach (var item in items)
            Write(writer, item);
        writer.WriteEndArray();
    }

    private static void WriteRecord(Utf8JsonWriter writer, object record)
    {
        writer.WriteStartObject();
        foreach (var member in JsonShape.Of(record.GetType()).Members)
        {
            writer.WritePropertyName(member.Name);
            var value = member.Get(record);
            // 9007199254740992 stays a number, and 9007199254740993 goes out in quotes, which
            // ReadScalar accepts. This looks at the record's own ulong members, not at those
            // inside its lists.
            if (record is IQuotesLargeNumbers && value is ulong number && number > LargestExactDouble)
                value = number.ToString(CultureInfo.InvariantCulture);
            Write(writer, value);
        }
        writer.WriteEndObject();
    }

    private static string DateText(DateTime date)
    {
        // An unspecified kind gets no Z, so ReadDate returns it as unspecified again. Fractions of
        // a second are dropped.
        if (date.Kind == DateTimeKind.Local)
            date = date.ToUniversalTime();
        return date.ToString("s", CultureInfo.InvariantCulture) + (date.Kind == DateTimeKind.Utc ? "Z" : "");
    }
}
