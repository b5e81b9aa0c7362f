using System.IO.Enumeration;
using System.Text.Json;
using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>Which drawings share an atlas and which of them stretch, as content/art/plan.json says.</summary>
internal sealed class AtlasPlan
{
    private readonly List<(string Atlas, string Pattern)> _atlases = [];
    private readonly Dictionary<string, SliceCorners> _corners = [];

    public AtlasPlan(string path)
    {
        try
        {
            using var plan = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (var atlas in plan.RootElement.GetProperty("atlases").EnumerateObject())
                foreach (var pattern in atlas.Value.EnumerateArray()) _atlases.Add((atlas.Name, pattern.GetString()!));
            foreach (var part in plan.RootElement.GetProperty("stretched").EnumerateObject())
            {
                float across = part.Value[0].GetSingle(), down = part.Value[1].GetSingle();
                _corners[part.Name] = new SliceCorners(across, down, across, down);
            }
        }
        catch (Exception problem) when (problem is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            throw new ContentException(path, problem.Message);
        }
    }

    /// <summary>The first atlas whose patterns match; otherwise the folder is an atlas of its own.</summary>
    public string AtlasOf(string name) =>
        _atlases.FirstOrDefault(atlas => FileSystemName.MatchesSimpleExpression(atlas.Pattern, name)).Atlas ?? name[..name.IndexOf('/')];

    public SliceCorners CornersOf(string name) => _corners.GetValueOrDefault(name);
}
