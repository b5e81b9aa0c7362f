using System.Text.Json;

namespace Quillmarsh.Game;

/// <summary>Looks into a network's answers, of whose shape nothing is certain.</summary>
internal static class NetworkJson
{
    /// <summary>What the text holds; undefined when it is no JSON.</summary>
    public static JsonElement Read(string? text)
    {
        try
        {
            return JsonElement.Parse(text ?? "");
        }
        catch (JsonException)
        {
            return default;
        }
    }

    /// <summary>What lies at the end of a row of keys; undefined when one is missing.</summary>
    public static JsonElement Find(this JsonElement element, params ReadOnlySpan<string> keys)
    {
        var found = element;
        foreach (var key in keys)
        {
            if (found.ValueKind != JsonValueKind.Object || !found.TryGetProperty(key, out var inner))
                return default;
            found = inner;
        }
        return found;
    }

    /// <summary>The text at the end of a row of keys; null when there is none.</summary>
    public static string? Text(this JsonElement element, params ReadOnlySpan<string> keys)
    {
        var found = element.Find(keys);
        return found.ValueKind == JsonValueKind.String ? found.GetString() : null;
    }
}
