namespace Quillmarsh.Game;

/// <summary>What the turning reels ask about their strips.</summary>
public sealed partial class SymbolCollectionManagerModel
{
    /// <summary>
    /// Moves a reel one step and gives the symbol that comes into sight: the one shared record of that
    /// symbol, which the next call may change.
    /// </summary>
    public SymbolSpriteData? GetNextSymbolSpriteIdSlotDesigner(int reelId, bool backwards)
    {
        if (GetReelsConfig() is not { } config)
            return null;
        var step = config.Advance(reelId, _slotMachineModel, backwards);
        var value = CheckForSpecialSymbol(step._value);
        if (_spriteIds[(int)value] is not { } template)
        {
            Logger.LogError("Something bad for " + value);
            return null;
        }
        template._tallSymbolPosition = step._tallPosition;
        template._reelStripPosition = step._reelStripPosition;
        // Only the lowest piece knows the height, and other reels use the same record in between.
        var lowest = step._tallPosition > 0
            ? config.DataAt(reelId, step._reelStripPosition + step._tallPosition)
            : step;
        if (lowest._tallHeight > 0)
            template._tallSymbolHeight = lowest._tallHeight;
        return template;
    }

    /// <summary>Any of the theme's low symbols; none when it has none.</summary>
    public SymbolSpriteData? GetRandomSubstituteSprite() =>
        _subSprites.Count == 0 ? null : _subSprites[_slotMachineModel.GeneralRnd.Range(0, _subSprites.Count)];

    public int GetCurrentReelIndex(int reelId) => GetReelsConfig()?._spinningPositions[reelId] ?? 0;

    public int GetReelPosition(int reelid) => GetCurrentReelIndex(reelid);

    public int GetReelLength(int reelId) => GetReelsConfig()?.SymbolsCount(reelId) ?? 0;

    /// <summary>Puts a turning reel at a position of its strip.</summary>
    public void SetReelPos(int reelId, int pos, bool checkBlank)
    {
        if (GetReelsConfig() is not { } config)
            return;
        if (checkBlank && config.WouldPutBlankSymbolsTogether(reelId, pos))
            Logger.LogWarning("BIG PROBLEM WITH CUTTING! BLANK SYMBOLS ARE TOGETHER ON REEL ID: " + reelId);
        config.SetPosition(reelId, pos);
    }

    /// <summary>
    /// Puts a turning reel <paramref name="spinTime"/> steps before its stop, or before the given position
    /// unless that is -1. The answer is always false.
    /// </summary>
    public bool SetOrderedReelPos(int reelId, int spinTime, bool blankSymbols, int overridePos)
    {
        int length = GetReelLength(reelId);
        if (length <= 0)
        {
            Logger.LogError("Not setting ordered reel pos because symbols count is messed up! "
                + $"reelid: {reelId} count: {length}");
            return false;
        }
        int stop = overridePos >= 0 ? overridePos : _lastFinalBoardPositions[reelId];
        int position = OrderedReels.Wrap(stop + spinTime, length);
        var config = GetReelsConfig()!;
        if (blankSymbols && config.WouldPutBlankSymbolsTogether(reelId, position))
            Logger.LogError("BIG PROBLEM WITH CUTTING! BLANK SYMBOLS ARE TOGETHER!");
        config.SetPosition(reelId, position);
        return false;
    }

    /// <summary>Makes the positions that the reels show the last final ones.</summary>
    public void SaveReelPositions()
    {
        if (GetReelsConfig() is not { } config)
            return;
        for (int reel = 0; reel < _lastFinalBoardPositions.Count && reel < config._spinningPositions.Count; reel++)
            _lastFinalBoardPositions[reel] = config._spinningPositions[reel];
    }

    /// <summary>Moves a turning reel by so many positions of its strip, negative ones back.</summary>
    public void AdvanceConfigSymbolDifference(int reelId, int diff) => GetReelsConfig()?.AdvanceNumeric(reelId, diff);

    public OrderedReels? GetConfig(string reelType) =>
        reelType == "free" ? _orderedFreeSpins : FindNamed(reelType) ?? _ordered;

    /// <summary>How many tickets a reel's stops have in their weighted draw; 0 when all are alike.</summary>
    public int GetNumWeightings(int reelId, string reelType) =>
        GetConfig(reelType)?._weightsShuffleBags[reelId]?.Count ?? 0;

    public SymbolValue GetSymbolAt(int reelId, int pos, string reelType) =>
        GetConfig(reelType)?._symbols[reelId][pos] ?? SymbolValue.None;

    /// <summary>Reports a reel that stopped elsewhere than its board says.</summary>
    public void OnSlotMachineReelStop(int reelId, string? spinName)
    {
        if (_slotMachineModel._currentSpinResultSummary?._orderedReels is not { } reels)
            return;
        int final = _lastFinalBoardPositions[reelId], current = reels._spinningPositions[reelId];
        if (final != current)
            Logger.LogError($"FinalBoard({final}) and Current Reel({current}) positions DO NOT match on reel {reelId}. "
                + $"Spin name: {spinName} note: this is a big deal! ");
    }
}
