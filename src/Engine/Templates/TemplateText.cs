using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmarsh.Engine;

/// <summary>Reads the text of templates and data assets, and finds again where in it a value stood.</summary>
internal static class TemplateText
{
    private static readonly JsonDocumentOptions Options = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    // Each text is kept for as long as somebody holds the object that was read from it.
    private static readonly ConditionalWeakTable<JsonObject, Source> Sources = [];

    private sealed record Source(string File, JsonElement Root);

    /// <summary>The object in the text, or null and a complaint that names the line.</summary>
    public static JsonObject? Read(string file, string json)
    {
        try
        {
            var root = JsonElement.Parse(json, Options);
            if (root.ValueKind == JsonValueKind.Object)
            {
                var source = JsonObject.Create(root)!;
                Sources.Add(source, new Source(file, root));
                return source;
            }
            Assets.Complain($"{file}: the file must hold an object");
        }
        catch (JsonException e)
        {
            Assets.Complain($"{file}:{e.LineNumber + 1}: {e.Message}");
        }
        return null;
    }

    /// <summary>
    /// The file and the line of a value, such as "machines/vesko/theme.json:12", or null if no file holds it. Copies
    /// still point into the text that they were read from, so this also tells which of several merged templates is at
    /// fault.
    /// </summary>
    public static string? PlaceOf(JsonNode? value)
    {
        // An empty object or list has no place of its own; the one around it is near enough.
        while (value != null && FirstWord(value) == null)
            value = value.Parent;
        if (FirstWord(value) is not { } word)
            return null;
        var text = JsonMarshal.GetRawUtf8Value(word);
        foreach (var (_, (file, root)) in Sources)
        {
            var whole = JsonMarshal.GetRawUtf8Value(root);
            if (whole.Overlaps(text, out var offset) && offset >= 0)
                return $"{file}:{whole[..offset].Count((byte)'\n') + 1}";
        }
        return null;
    }

    /// <summary>The first plain value in a tree; null if it holds none.</summary>
    private static JsonElement? FirstWord(JsonNode? value) => value switch
    {
        JsonValue word => word.TryGetValue<JsonElement>(out var element) ? element : null,
        JsonObject fields => fields.Select(field => FirstWord(field.Value)).FirstOrDefault(word => word != null),
        JsonArray items => items.Select(FirstWord).FirstOrDefault(word => word != null),
        _ => null,
    };
}
