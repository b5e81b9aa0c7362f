using System.Text.Json;

namespace Quillmarsh.Protocol;

/// <summary>Writes and reads every record by the names of its public members.</summary>
public static class Json
{
    /// <summary>The record's JSON; members of base classes come first, absent values as null.</summary>
    public static string Write(object? value) => JsonOutput.Write(value);

    /// <summary>Reads a record; false, with the reason, when the text does not hold one.</summary>
    public static bool TryRead<T>(string? json, out T? value, out string? error)
    {
        value = default;
        if (!TryRead(json, typeof(T), out var read, out error))
            return false;
        value = (T?)read;
        return true;
    }

    /// <summary>Reads a record; false when the text does not hold one.</summary>
    public static bool TryRead<T>(string? json, out T? value) => TryRead(json, out value, out _);

    /// <summary>Reads a record of a type known only at run time.</summary>
    public static bool TryRead(string? json, Type type, out object? value, out string? error)
    {
        value = null;
        error = null;
        if (string.IsNullOrWhiteSpace(json))
        {
            error = "empty text";
            return false;
        }
        try
        {
            using var document = JsonDocument.Parse(json);
            // a record that cannot be read does not cost an array its others
            value = JsonInput.Read(document.RootElement, type, existing: null, inParts: type.IsArray);
            return true;
        }
        catch (Exception e) when (IsFault(e))
        {
            error = e.Message;
            return false;
        }
    }

    /// <summary>What reading throws at a text that does not hold what it should.</summary>
    internal static bool IsFault(Exception e) =>
        e is JsonException or FormatException or InvalidOperationException or ArgumentException;
}
