using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Hands out reel stops that the server decided, in editions that take their outcomes from it.</summary>
public static class PredefinedReelIndexController
{
    /// <summary>More stops are asked for when fewer spins than these are left.</summary>
    public const int SPIN_BUFFER_FOR_DOWNLOAD = 100;

    /// <summary>A developer has switched on the line of text that shows the stops.</summary>
    public static bool _debugText;

    private static bool? _switchedTo;
    private static Dictionary<string, PredefinedReelIndexes> _reelIndexesForTheme = [];
    private static PredefinedReelIndexes? _currentThemeIndexes;
    private static SlotMachineThemeConfig? _theme;

    /// <summary>Whether the server decides the stops: as the edition has it, until somebody switches it.</summary>
    public static bool _enableIndexes
    {
        get => _switchedTo ?? GameSettings.instance.OrNull()?._useServerSpins == true;
        set => _switchedTo = value;
    }

    public static bool UseReelIndexes => _enableIndexes;

    public static bool HasSpinsForTheme => _enableIndexes && SpinsLeft > 0;

    /// <summary>A machine is loaded that cannot spin before the server has sent it stops.</summary>
    public static bool WaitsForStops => _enableIndexes && _theme != null && SpinsLeft == 0;

    private static int SpinsLeft
    {
        get
        {
            var spins = _currentThemeIndexes?._parsedReelIndexes;
            return spins == null ? 0 : spins.Count - _currentThemeIndexes!._orderInList;
        }
    }

    /// <summary>The boards of one paid spin: its own and those of the free spins that follow from it.</summary>
    public static List<int[]>? GetCurrentSpin() =>
        SpinsLeft > 0 ? _currentThemeIndexes!._parsedReelIndexes![_currentThemeIndexes._orderInList] : null;

    public static int GetCurrentOrderInSpin() => _currentThemeIndexes?._orderInSpin ?? 0;

    /// <summary>Tells the next save whether to ask the server for stops.</summary>
    public static bool NeedsPredefinedReelIndexes()
    {
        if (!_enableIndexes)
            return false;
        return _reelIndexesForTheme.Count == 0 || (_theme != null && SpinsLeft < SPIN_BUFFER_FOR_DOWNLOAD);
    }

    /// <summary>Takes in stops from a save reply.</summary>
    public static void GotPredefinedReelIndexes(IEnumerable<PredefinedReelIndexes> entries)
    {
        foreach (var entry in entries)
        {
            string id = (entry._themeId ?? "").ToLowerInvariant();
            _reelIndexesForTheme[id] = entry;
            if (_theme?._id.ToLowerInvariant() == id)
                MakeCurrent(entry);
        }
    }

    /// <summary>The stop of that one reel on the board that is being drawn.</summary>
    public static int GetNextSetOfReelIndexes(int stripLength, int reelId)
    {
        // a reel marked -1 stays where the nearest earlier board left it
        int stop = -1;
        if (GetCurrentSpin() is { } boards)
            for (int i = GetCurrentOrderInSpin(); i >= 0 && stop == -1; i--)
                stop = boards[i][reelId];
        return OrderedReels.Wrap(stop, stripLength);
    }

    public static void OnSlotMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        _theme = themeConfig;
        if (!_enableIndexes)
            return;
        _currentThemeIndexes = null;
        if (_reelIndexesForTheme.TryGetValue(themeConfig._id.ToLowerInvariant(), out var entry))
        {
            _currentThemeIndexes = entry;
            if (entry._parsedReelIndexes == null)
                MakeCurrent(entry);
        }
    }

    public static void OnSlotMachineUnload() => _theme = null;

    /// <summary>Moves on to the next board.</summary>
    public static void OnEndOfSpin()
    {
        if (!_enableIndexes || GetCurrentSpin() is not { } boards)
            return;
        var current = _currentThemeIndexes!;
        current._orderInSpin++;
        if (current._orderInSpin < boards.Count)
            return;
        current._orderInSpin = 0;
        current._orderInList++;
        if (SpinsLeft == 0)
            Logger.LogWarning("we ran out of predefined reel indexes! "
                + $"{current._themeId} Num: {current._parsedReelIndexes!.Count}");
    }

    private static void MakeCurrent(PredefinedReelIndexes entry)
    {
        entry._orderInList = 0;
        entry._orderInSpin = 0;
        entry._parsedReelIndexes = ParseThemeReelIndexes(entry._rawReelIndexesArray ?? [],
            _theme!._reelsConfig?._NumReels ?? SlotMachineModel.MAX_REELS);
        _currentThemeIndexes = entry;
    }

    /// <summary>Cuts each text into boards of that many reels; a last board that isn't whole is dropped.</summary>
    public static List<List<int[]>> ParseThemeReelIndexes(string[] rawReelIndexes, int reelCount)
    {
        var sets = new List<List<int[]>>();
        foreach (var text in rawReelIndexes)
        {
            var items = text.Split(',');
            var boards = new List<int[]>();
            for (int first = 0; first + reelCount <= items.Length; first += reelCount)
            {
                var board = items[first..(first + reelCount)];
                boards.Add(Array.ConvertAll(board, item => int.TryParse(item, out int stop) ? stop : 0));
            }
            if (boards.Count > 0)
                sets.Add(boards);
        }
        return sets;
    }
}
