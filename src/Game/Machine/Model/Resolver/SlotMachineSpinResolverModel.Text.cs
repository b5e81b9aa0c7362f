using System.Text.RegularExpressions;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    private readonly HashSet<SymbolValue> _notSubstituted =
    [
        SymbolValue.Hi_Wild, SymbolValue.Hi_Bonus, SymbolValue.Hi_Scatter, SymbolValue.Xp_Star,
        SymbolValue.Hi_Expanding_Scatter, SymbolValue.Hi_Expanding_Wild, SymbolValue.Tournament_Symbol,
        SymbolValue.Jackpot_Symbol,
    ];

    public List<int[]> _payLines = [];
    public PayoutTable _payoutTable = new();
    public List<List<SymbolValue>> _reelsOrder = [];
    public List<List<int>> _reelsOrderWeights = [];
    public List<List<SymbolValue>> _reelsOrderFreeSpins = [];
    public List<List<int>> _reelsOrderFreeSpinsWeights = [];
    public List<NamedReels> _namedReels = [];

    /// <summary>How far the weights are turned against the strips; 0 leaves it to the layout.</summary>
    public int _shiftWeights;

    /// <summary>What a line's pay is divided by.</summary>
    public float _numPayLines;
    public int _numPaylinesInt;

    private DataText _reading = new("");
    private string _file = "";

    /// <summary>Reads all of a theme's mathematics from its text.</summary>
    public void LoadDataNew(SlotMachineThemeConfig config)
    {
        var wildRule = new SubstitutionInfo { _symbol = SymbolValue.Hi_Wild, _except = [.. _notSubstituted] };
        _substitutionData = new() { _symbols = { wildRule } };
        _scatterMatchData = new();
        AddScatterRule(SymbolValue.Hi_Bonus, num: 3, numFreeSpins: 3);
        AddScatterRule(SymbolValue.Hi_Scatter, config._scatterWinCount, config._scatterWinCountFreeSpins);
        AddScatterRule(SymbolValue.Xp_Star, num: 1, numFreeSpins: 1);
        AddScatterRule(SymbolValue.Jackpot_Symbol, num: 3, numFreeSpins: 3);
        _file = config._tuningConfig?.File ?? "";
        bool isRead = ParseNewTuningConfig(
            config._tuningConfig?.Text, config._use1024Paylines, config._reelConfigId);
        if (!isRead)
            Logger.LogError("Failed to parse NEW tuning config file.");
        ShiftWeights(_reelsOrderWeights);
        ShiftWeights(_reelsOrderFreeSpinsWeights);
        foreach (var reels in _namedReels)
            ShiftWeights(reels._reelsWeights);
        _numPaylinesInt = config._use1024Paylines || config._useIslandPays
            ? _slotMachineModel._reelsConfig?._WaysToPayLineCount ?? 0
            : _payLines.Count;
        _numPayLines = _numPaylinesInt;
        SetupForProcessSpinResult();
    }

    /// <summary>Reads every part of a theme text; false when it is empty.</summary>
    public bool ParseNewTuningConfig(
        string? input, bool use1024Paylines, ReelsConfig.ReelsConfiguration config)
    {
        _payLines = [];
        _payoutTable = new();
        _namedReels = [];
        _reelsOrder = [];
        _reelsOrderWeights = [];
        _reelsOrderFreeSpins = [];
        _reelsOrderFreeSpinsWeights = [];
        _shiftWeights = 0;
        if (string.IsNullOrEmpty(input))
            return false;

        _reading = new(input, _file);
        ParseShiftWeights(input);
        var groups = new List<SymbolsGroup>();
        ParseGroups(input, groups);
        ParsePaylines(input, use1024Paylines, config);
        ParsePayouts(input, groups);
        ParseScatterMatchSymbols(input);
        ParseSubstitutions(input);
        ParseReels("reel", input, _reelsOrder, _reelsOrderWeights, reelCount: 0);
        ParseReels("free_reel", input, _reelsOrderFreeSpins, _reelsOrderFreeSpinsWeights, _reelsOrder.Count);
        foreach (var name in ParseNamedReelsList(input))
        {
            var reels = new NamedReels(name);
            var result = ParseReels(name, input, reels._reelsOrder, reels._reelsWeights, _reelsOrder.Count);
            if (result._success)
            {
                _namedReels.Add(reels);
                continue;
            }
            var list = NamesPattern.Matches(input).First(names => names.Value.Contains(name));
            _reading.Complain(list.Index, "Failed to parsed named reels: " + name);
        }
        _reading.ComplainOfTheRest();
        return true;
    }

    /// <summary>Reads how far the weights are turned; the first digit that isn't 0 counts.</summary>
    public void ParseShiftWeights(string input)
    {
        _shiftWeights = 0;
        foreach (var match in Find(ShiftPattern, input))
            if (_shiftWeights == 0)
                _shiftWeights = match.Groups["shift"].Value[0] - '0';
    }

    /// <summary>
    /// Turns each strip's weights, so that the weight written beside a symbol
    /// belongs to the stop that shows it in the middle.
    /// </summary>
    public void ShiftWeights(List<List<int>> weights)
    {
        var layout = _slotMachineModel._reelsConfig;
        for (int i = 0; i < weights.Count; i++)
        {
            // the first strip without weights ends the turning for all that follow
            if (weights[i].Count == 0 || weights[i].TrueForAll(weight => weight == 1))
                return;
            int shift = _shiftWeights;
            if (shift == 0 && layout?._NumReels > 0)
            {
                var reel = layout._reels[i % layout._NumReels];
                shift = reel._extraSymbolsBot + reel._numSymbolsVisible / 2;
            }
            shift %= weights[i].Count;
            weights[i] = [.. weights[i][shift..], .. weights[i][..shift]];
        }
    }

    // how many cells win, outside and during free spins
    private void AddScatterRule(SymbolValue symbol, int num, int numFreeSpins) =>
        _scatterMatchData.Add(new() { _symbol = symbol, _numRequired = num, _numRequiredFS = numFreeSpins });

    private DataText ReadingOf(string input) => ReferenceEquals(_reading.Text, input) ? _reading : new(input);

    // Notes each match as understood, so that only the rest of the text is complained of.
    private IEnumerable<Match> Find(Regex pattern, string input)
    {
        var reading = ReadingOf(input);
        foreach (Match match in pattern.Matches(input))
        {
            reading.Understood(match);
            yield return match;
        }
    }

    [GeneratedRegex(@"shiftweights\s+(?<shift>[0-9])")]
    private static partial Regex ShiftPattern { get; }
}
