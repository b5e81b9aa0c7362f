using System.Text.Json.Serialization;

namespace Quillmarsh.Protocol;

/// <summary>Reel stops that the server drew for one theme, one text for each spin.</summary>
public class PredefinedReelIndexes
{
    public string? _themeId;
    public string[]? _rawReelIndexesArray;

    [JsonIgnore] public List<List<int[]>>? _parsedReelIndexes;
    [JsonIgnore] public int _orderInList;
    [JsonIgnore] public int _orderInSpin;
}
