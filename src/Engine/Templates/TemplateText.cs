using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmarsh.Engine;

/// <summary>Reads the text of templates and data assets.</summary>
internal static class TemplateText
{
    private static readonly JsonDocumentOptions Options = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>The object in the text, or null and a complaint that names the line.</summary>
    public static JsonObject? Read(string name, string json)
    {
        try
        {
            if (JsonNode.Parse(json, null, Options) is JsonObject source)
                return source;
            Assets.Complain($"{name}: the file must hold an object");
        }
        catch (JsonException e)
        {
            Assets.Complain($"{name}: {e.Message}");
        }
        return null;
    }
}
