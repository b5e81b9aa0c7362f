/*
 * Parses a file and lets the caller's function pick values from it, turning faults of syntax and
 * of content alike into a ContentException.
 */
using System.Text.Json;

namespace Quillmarsh.Content;

/// <summary>Reads JSON files and says where one is at fault.</summary>
internal static class JsonSource
{
    private static readonly JsonDocumentOptions _options = new()
    {
        AllowDuplicateProperties = false,
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    public static T Read<T>(string path, Func<JsonElement, T> read)
    {
        try
        {
            // The document is disposed on return, so the caller's function must take out plain
            // values and not hand back a JsonElement.
            using var json = JsonDocument.Parse(File.ReadAllBytes(path), _options);
            return read(json.RootElement);
        }
        catch (JsonException problem)
        {
            // the form file(line,column) lets editors jump to the place
            var place = $"{path}({problem.LineNumber + 1},{problem.BytePositionInLine + 1})";
            throw new ContentException(place, problem.Message);
        }
        catch (Exception problem) when (problem is KeyNotFoundException or InvalidOperationException or FormatException)
        {
            // A missing property or a value of the wrong kind carries no position, so only the
            // file is named.
            throw new ContentException(path, problem.Message);
        }
    }
}
