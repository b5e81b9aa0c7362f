using System.Text.Json.Serialization;

namespace Quillmarsh.Protocol;

/// <summary>Reel stops that the server drew for one theme, one text for each spin.</summary>
public class PredefinedReelIndexes
{
    public string? _themeId;
    public string[]? _rawReelIndexesArray;

    /// <summary>The boards of each spin, with one stop for each reel.</summary>
    [JsonIgnore] public List<List<int[]>>? _parsedReelIndexes;

    /// <summary>Which spin is next.</summary>
    [JsonIgnore] public int _orderInList;

    /// <summary>Which of that spin's boards is next.</summary>
    [JsonIgnore] public int _orderInSpin;
}
