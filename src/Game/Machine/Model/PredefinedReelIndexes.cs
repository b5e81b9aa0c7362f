namespace Quillmarsh.Game;

/// <summary>The reel stops that the server has decided for one theme.</summary>
public sealed class PredefinedReelIndexes
{
    public string _themeId = "";

    /// <summary>One text per spin set: the stops of its boards, one after another.</summary>
    public string[] _rawReelIndexesArray = [];

    /// <summary>The spin sets, each a list of boards with one stop per reel; filled by <see cref="ParseThemeReelIndexes"/>.</summary>
    internal List<List<int[]>>? _parsedReelIndexes;

    internal int _orderInList;
    internal int _orderInSpin;

    /// <summary>Cuts the texts into boards of that many reels; a last board that is not whole is dropped.</summary>
    public void ParseThemeReelIndexes(int reelCount)
    {
        _parsedReelIndexes = [];
        foreach (var text in _rawReelIndexesArray)
        {
            var items = text.Split(',');
            var boards = new List<int[]>();
            for (int first = 0; first + reelCount <= items.Length; first += reelCount)
                boards.Add(Array.ConvertAll(items[first..(first + reelCount)], item => int.TryParse(item, out int stop) ? stop : 0));
            if (boards.Count > 0)
                _parsedReelIndexes.Add(boards);
        }
    }
}
