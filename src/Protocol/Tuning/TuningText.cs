using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Quillmarsh.Protocol;

/// <summary>
/// Fills records from text files. A file named after a field holds that field, lists and maps one entry a line;
/// every other file holds lines "field = value", lists separated by commas. Lines that begin with # are remarks.
/// An entry that is a record itself reads "name: field = value; field = value".
/// </summary>
public static class TuningText
{
    /// <summary>
    /// Fills the record from the text of one file. A bad line throws, unless somebody wants to be told of it.
    /// </summary>
    public static void Fill(object record, string file, string text, Action<string>? skipped = null)
    {
        var lines = Lines(text);
        var field = Field(record, Path.GetFileNameWithoutExtension(file));
        if (field == null)
        {
            Each(lines, skipped, line => SetLine(record, line, file));
            return;
        }
        var type = RecordType(field.FieldType);
        if (type == null)
        {
            // All lines make one value, so a fault in it skips the file.
            Each([file], skipped, _ => Set(record, field, lines, file));
            return;
        }
        var records = Records(type, lines, file, skipped);
        if (field.FieldType.IsArray)
            field.SetValue(record, ArrayOf(type, records.Values));
        else
            field.SetValue(record, MapOf(field.FieldType, records));
    }

    /// <summary>Reads lines "name: field = value; field = value", in their order.</summary>
    public static IEnumerable<KeyValuePair<string, T>> ReadRecords<T>(string file, string text,
        Action<string>? skipped) =>
        Records(typeof(T), Lines(text), file, skipped).Select(pair => KeyValuePair.Create(pair.Key, (T)pair.Value));

    /// <summary>The lines of a text without its remarks.</summary>
    public static string[] Lines(string text) =>
        text.TrimEnd().Split('\n').Select(l => l.TrimEnd('\r')).Where(l => !l.StartsWith('#')).ToArray();

    private static void Each(string[] lines, Action<string>? skipped, Action<string> read)
    {
        foreach (var line in lines.Where(l => l.Length > 0))
            try
            {
                read(line);
            }
            catch (InvalidDataException fault) when (skipped != null)
            {
                skipped(fault.Message);
            }
    }

    // The type of a list's or map's entries, if they are records.
    private static Type? RecordType(Type field)
    {
        var entry = field.GetElementType() ?? field.GenericTypeArguments.LastOrDefault();
        return entry?.IsClass == true && entry != typeof(string) ? entry : null;
    }

    private static OrderedDictionary<string, object> Records(Type type, string[] lines, string file,
        Action<string>? skipped)
    {
        OrderedDictionary<string, object> records = [];
        Each(lines, skipped, line =>
        {
            var parts = line.Split(':', 2, StringSplitOptions.TrimEntries);
            if (parts.Length < 2)
                throw new InvalidDataException($"{file}: no name: {line}");
            var name = parts[0];
            var record = Activator.CreateInstance(type)!;
            foreach (var value in parts[1].Split(';', StringSplitOptions.RemoveEmptyEntries))
                SetLine(record, value, $"{file}: {name}");
            records[name] = record;
        });
        return records;
    }

    private static Array ArrayOf(Type type, ICollection items)
    {
        var array = Array.CreateInstance(type, items.Count);
        items.CopyTo(array, 0);
        return array;
    }

    private static IDictionary MapOf(Type type, OrderedDictionary<string, object> records)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (name, record) in records)
            map[name] = record;
        return map;
    }

    private static void SetLine(object record, string line, string file)
    {
        var parts = line.Split('=', 2, StringSplitOptions.TrimEntries);
        if (parts.Length < 2 || Field(record, parts[0]) is not { } field)
            throw new InvalidDataException($"{file}: no such value: {line}");
        string[] values = field.FieldType == typeof(string)
            ? [parts[1]]
            : parts[1].Split(',', StringSplitOptions.TrimEntries);
        Set(record, field, values, file);
    }

    private static void Set(object record, FieldInfo field, string[] values, string file)
    {
        try
        {
            field.SetValue(record, Read(field.FieldType, values));
        }
        catch (Exception e) when (e is FormatException or OverflowException or IndexOutOfRangeException
            or ArgumentException)
        {
            throw new InvalidDataException($"{file}: {field.Name}: {e.Message}");
        }
    }

    private static object Read(Type type, string[] values)
    {
        if (type == typeof(string))
            return string.Join('\n', values);
        if (type == typeof(Dictionary<string, string>))
            return values.Select(v => v.Split(':', 2, StringSplitOptions.TrimEntries))
                .ToDictionary(p => p[0], p => p[1]);
        if (type.IsArray)
            return Items(type.GetElementType()!, values);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Activator.CreateInstance(type, Items(type.GetGenericArguments()[0], values))!;
        return Convert.ChangeType(values[0], type, CultureInfo.InvariantCulture);
    }

    private static Array Items(Type type, string[] values)
    {
        var items = Array.CreateInstance(type, values.Length);
        for (var i = 0; i < values.Length; i++)
            items.SetValue(Convert.ChangeType(values[i], type, CultureInfo.InvariantCulture), i);
        return items;
    }

    private static FieldInfo? Field(object record, string name) =>
        record.GetType().GetField(name, BindingFlags.Public | BindingFlags.Instance);
}
