using System.IO.Enumeration;
using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>
/// What the plan.json files of content/art say: which drawings share an atlas,
/// which stretch, race on reels or are shown enlarged.
/// </summary>
internal sealed class AtlasPlan
{
    private readonly List<(string Atlas, string Pattern)> _atlases = [];
    private readonly Dictionary<string, SliceCorners> _corners = [];
    private readonly List<string> _blurred = [];
    private readonly List<(string Pattern, float Detail)> _enlarged = [];

    /// <summary>
    /// Reads the plans of the folders first, so that each can take its drawings out of a shared atlas.
    /// </summary>
    public AtlasPlan(string folder)
    {
        var plans = Directory.GetDirectories(folder).Order(StringComparer.Ordinal).Append(folder)
            .Select(place => Path.Combine(place, "plan.json"))
            .Where(File.Exists);
        foreach (var path in plans) Read(path);
    }

    /// <summary>The first atlas whose patterns match; otherwise the folder is an atlas of its own.</summary>
    public string AtlasOf(string name) =>
        _atlases.FirstOrDefault(atlas => FileSystemName.MatchesSimpleExpression(atlas.Pattern, name)).Atlas
            ?? name[..name.IndexOf('/')];

    public bool IsBlurred(string name) =>
        _blurred.Exists(pattern => FileSystemName.MatchesSimpleExpression(pattern, name));

    /// <summary>
    /// The fewest pixels that a drawing has for a unit: more than one where it is also shown above its own size.
    /// </summary>
    public float LeastDetailOf(string name) =>
        Math.Max(1, _enlarged.Find(entry => FileSystemName.MatchesSimpleExpression(entry.Pattern, name)).Detail);

    public SliceCorners CornersOf(string name) => _corners.GetValueOrDefault(name);

    private void Read(string path) => JsonSource.Read(path, plan =>
    {
        if (plan.TryGetProperty("atlases", out var atlases))
        {
            foreach (var atlas in atlases.EnumerateObject())
                _atlases.AddRange(atlas.Value.EnumerateArray().Select(pattern => (atlas.Name, pattern.GetString()!)));
        }
        if (plan.TryGetProperty("stretched", out var stretched))
        {
            foreach (var part in stretched.EnumerateObject())
            {
                float across = part.Value[0].GetSingle(), down = part.Value[1].GetSingle();
                _corners[part.Name] = new SliceCorners(across, down, across, down);
            }
        }
        if (plan.TryGetProperty("blurred", out var blurred))
            _blurred.AddRange(blurred.EnumerateArray().Select(pattern => pattern.GetString()!));
        if (plan.TryGetProperty("enlarged", out var enlarged))
            _enlarged.AddRange(enlarged.EnumerateObject().Select(entry => (entry.Name, entry.Value.GetSingle())));
        // JsonSource wants an answer, though nobody reads it.
        return true;
    });
}
