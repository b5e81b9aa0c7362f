namespace Quillmarsh.Game;

/// <summary>One win of a spin: what matched, where, and what it pays as a multiple of the total bet.</summary>
public sealed partial class PaylineResult
{
    // The total bet in the unit of the paytable's values. WTP means ways to pay; 3 and 4 are rows, 5 the reels.
    public const int WTP_MULTIPLIER_243 = 30;
    public const int WTP_MULTIPLIER_1024 = 40;
    public const int ISLAND_PAYS_MULTIPLIER_3x5 = 30;
    public const int ISLAND_PAYS_MULTIPLIER_4x5 = 40;

    public PaylineResultMatchType _match;

    /// <summary>Paid as a symbol group; the symbol is then the group's first.</summary>
    public bool _isGroupMatch;

    public SymbolValue _symbol;
    public string _groupName = "";
    public int _count;

    /// <summary>Where on the line the match begins: 0 for every win.</summary>
    public int _matchPositionStart;

    /// <summary>A scatter win that gives coins but none of its features.</summary>
    public bool _awardPayoutOnly;

    /// <summary>The payline; for ways and islands, the number of the search that found the win.</summary>
    public int _paylineId;

    public bool _showPayline;

    /// <summary>How many ways the win runs.</summary>
    public int _accumulate = 1;

    /// <summary>Row and reel of each position, side by side.</summary>
    public int[] _symbolPositions = [];
    public int[] _reelPositions = [];

    /// <summary>The cells of a ways win, reel by reel.</summary>
    public List<List<SymbolPosition>> _positionsByReel = [];

    /// <summary>The matched cells of a win that counts anywhere on its line.</summary>
    public List<SymbolPosition> _realSymbolPositions = [];

    public ProcessPaylineData? _processPaylineData;

    /// <summary>What a mechanic multiplied the win by; the payout already includes it.</summary>
    public int _multiplier = 1;

    /// <summary>The win of a combination that a theme prefers to the wins that its line had before.</summary>
    public bool _isSpecialCombination;
    public SlotMachineModel _slotMachineModel;

    private double _storedPayOut;

    public PaylineResult(SlotMachineModel model) => _slotMachineModel = model;

    public PaylineResult(SlotMachineModel model, PaylineResultMatchType matchType, SymbolValue symbol, int count,
        bool isGroupMatch, string groupName, int matchPositionStart, int numWays)
        : this(model) => Init(model, matchType, symbol, count, isGroupMatch, groupName, matchPositionStart, numWays);

    /// <summary>Who made the win.</summary>
    public string _tag { get; set; } = "";

    /// <summary>The win as a multiple of the total bet; changes belong inside the resolution of a board.</summary>
    public double _payOut
    {
        get => _storedPayOut;
        set
        {
            if (!_slotMachineModel._spinResolver._isProcessingResults)
                Logger.LogError("Payout is modified outside of processing result method.");
            _storedPayOut = value;
        }
    }

    /// <summary>The payout, for rules that have to change it after the resolution of a board.</summary>
    public double _payOutUnsafe
    {
        get => _storedPayOut;
        set => _storedPayOut = value;
    }

    /// <summary>The win counts anywhere on its line, not only from the left.</summary>
    public bool _isScatterOnPayline => _realSymbolPositions.Count > 0;

    /// <summary>Stores what matched and, for a win in a row, looks up what it pays.</summary>
    public void Init(SlotMachineModel model, PaylineResultMatchType matchType, SymbolValue symbol, int count,
        bool isGroupMatch, string groupName, int matchPositionStart, int numWays)
    {
        _slotMachineModel = model;
        _match = matchType;
        _symbol = symbol;
        _count = count;
        _isGroupMatch = isGroupMatch;
        _groupName = groupName;
        _matchPositionStart = matchPositionStart;
        _accumulate = numWays;
        _showPayline = false;
        if (matchType != PaylineResultMatchType.InARow)
            return;
        _storedPayOut = LookUpPayout();
        _showPayline = _storedPayOut > 0;
        if (!_showPayline)
            _match = PaylineResultMatchType.None;
        SpanReels(model._reelsConfig?._NumReels ?? 0);
    }

    /// <summary>
    /// Turns a value of the paytable into a multiple of the total bet;
    /// 0 when the theme gives nothing to divide by.
    /// </summary>
    public double NormalizePayout(double payoutValue)
    {
        var theme = _slotMachineModel._themeConfig;
        double lines = _slotMachineModel._spinResolver._numPayLines;
        double payout;
        if (theme?._use1024Paylines == true)
            payout = payoutValue * _accumulate / (lines == 1024 ? WTP_MULTIPLIER_1024 : WTP_MULTIPLIER_243);
        else if (theme?._useIslandPays == true)
            payout = payoutValue / (lines == 1024 ? ISLAND_PAYS_MULTIPLIER_4x5 : ISLAND_PAYS_MULTIPLIER_3x5);
        else
            payout = payoutValue / (theme?._useMinBet == true ? theme._minBet : lines);
        if (double.IsFinite(payout))
            return payout;
        Logger.LogError("A payout has nothing to be divided by: the theme has neither paylines nor a minimum bet.");
        return 0;
    }

    /// <summary>Lays the win along a payline: one row on each reel.</summary>
    public void SetPositionsFromLine(int[] rows)
    {
        SpanReels(rows.Length);
        _symbolPositions = _rowShelf?.Take(rows.Length) ?? new int[rows.Length];
        rows.CopyTo(_symbolPositions, 0);
    }

    public void SetPositionsFromList(List<SymbolPosition> list)
    {
        ResizePositions(list.Count);
        int at = 0;
        Append(list, ref at);
    }

    public void SetPositionsFromList(List<List<SymbolPosition>> lists)
    {
        int count = 0;
        foreach (var list in lists)
            count += list.Count;
        ResizePositions(count);
        int at = 0;
        foreach (var list in lists)
            Append(list, ref at);
    }

    /// <summary>In how many of the win's places that symbol stood in for the paid one.</summary>
    public int NumActiveSubstitutions(SymbolValue symbol) =>
        _processPaylineData?.NumActiveSubstitutions(this, symbol) ?? 0;

    public bool ContainsSymbol(SymbolPosition position)
    {
        for (int i = 0; i < _symbolPositions.Length && i < _reelPositions.Length; i++)
            if (_symbolPositions[i] == position._position && _reelPositions[i] == position._reel)
                return true;
        return false;
    }

    private double LookUpPayout()
    {
        var table = _slotMachineModel._spinResolver._payoutTable;
        var row = _isGroupMatch ? table.GetPayoutForGroup(_groupName) : table.GetPayout(_symbol);
        if (row == null)
        {
            Logger.LogWarning($"PayoutTable entry is missing: {(_isGroupMatch ? _groupName : _symbol.ToString())}");
            return 0;
        }
        if (_count >= 1 && _count <= row._payouts.Length)
            return NormalizePayout(row._payouts[_count - 1]);
        Logger.LogError($"No entry in payout table for number of symbols: {_symbol} :{_count}");
        return 0;
    }

    private void SpanReels(int reels)
    {
        _reelPositions = _reelShelf?.Take(reels) ?? new int[reels];
        for (int i = 0; i < reels; i++)
            _reelPositions[i] = i;
    }

    private void ResizePositions(int count)
    {
        _reelPositions = _reelShelf?.Take(count) ?? new int[count];
        _symbolPositions = _rowShelf?.Take(count) ?? new int[count];
    }

    private void Append(List<SymbolPosition> list, ref int at)
    {
        foreach (var position in list)
        {
            _reelPositions[at] = position._reel;
            _symbolPositions[at] = position._position;
            at++;
        }
    }
}
