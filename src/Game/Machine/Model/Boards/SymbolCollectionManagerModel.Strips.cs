namespace Quillmarsh.Game;

public sealed partial class SymbolCollectionManagerModel
{
    /// <summary>Drops what the last theme left, so that nothing of it reaches the next.</summary>
    public void ResetForTheme()
    {
        _ordered = null;
        _orderedFreeSpins = null;
        _namedReels.Clear();
        _useSpecialReels = false;
        _replayTrigger = false;
        _forcedWin = false;
        _forcedResult = null;
        _forcedFactor = 1;
        Array.Clear(_lockedReels);
        _boardIndexesSimCache.Clear();
        PrepareBoards();
    }

    /// <summary>Loads one reel's strips of every set from the theme's text.</summary>
    public void LoadSymbolCollectionFromSlotDesignerReelData(MersenneTwister? rand,
        SlotMachineSpinResolverModel? resolver, int reelId, int tallSymbolHeight, SymbolValue symbolOnStart,
        int symbolOnStartPosition, List<SymbolValue> ignoredTallSymbols)
    {
        if (resolver == null)
        {
            Logger.LogError("Bad data input.");
            return;
        }
        if (rand == null)
        {
            Logger.LogError("Random not initialized.");
            return;
        }
        // a reel whose line could not be read plays with the last strip that could
        int strip = Math.Min(reelId, resolver._reelsOrder.Count - 1);
        if (strip != reelId)
            Logger.LogError($"The theme has no strip for reel {reelId + 1}.");
        if (strip < 0)
            return;

        _ordered ??= new OrderedReels(_slotMachineModel, "normal");
        _ordered.SetSymbols(reelId, resolver._reelsOrder[strip], tallSymbolHeight,
            resolver._reelsOrderWeights[strip], ignoredTallSymbols);
        _ordered.SetPosition(reelId, GetStartReelPosition(rand, reelId, symbolOnStart, symbolOnStartPosition));

        _orderedFreeSpins = LoadFurther(_orderedFreeSpins, "free", resolver._reelsOrderFreeSpins,
            resolver._reelsOrderFreeSpinsWeights);
        foreach (var named in resolver._namedReels)
        {
            var known = FindNamed(named._name);
            var loaded = LoadFurther(known, named._name, named._reelsOrder, named._reelsWeights);
            if (known != null)
                continue;
            if (loaded != null)
                _namedReels.Add(loaded);
            else
                Logger.Log("** not adding " + named._name);
        }

        OrderedReels? LoadFurther(OrderedReels? reels, string name,
            List<List<SymbolValue>> strips, List<List<int>> weights)
        {
            if (reelId >= strips.Count || strips[reelId].Count == 0)
                return null;
            reels ??= new OrderedReels(_slotMachineModel, name);
            reels.SetSymbols(reelId, strips[reelId], tallSymbolHeight, weights[reelId], ignoredTallSymbols);
            reels.SetPosition(reelId, rand.Range(0, strips[reelId].Count - 1));
            return reels;
        }
    }

    /// <summary>
    /// Where a reel begins to fill its cells, from the lowest up, to have the start symbol in the wanted row; -1 draws
    /// a row, but never the lowest.
    /// </summary>
    public int GetStartReelPosition(MersenneTwister rand, int reelId, SymbolValue symbolOnStart,
        int symbolOnStartPosition)
    {
        if (symbolOnStart == SymbolValue.None)
            return 0;
        var reel = Layout._reels[reelId];
        int length = _ordered!.SymbolsCount(reelId);
        int tallHeight = _slotMachineModel._themeConfig!._tallSymbolHeight;
        for (int i = 0; i < length; i++)
        {
            // a reel that starts at i fills its cells from the bottom, and has this one at the window's top
            int position = OrderedReels.Wrap(i - reel._numSymbolsVisible - reel._extraSymbolsBot, length);
            var data = _ordered.DataAt(reelId, position);
            if (data._value != symbolOnStart)
                continue;
            // A tall symbol begins in the top row, with its highest cell; -1 is a symbol of one cell.
            if (data._tallPosition == tallHeight - 1)
                return i;
            if (data._tallPosition != -1)
                continue;
            int row = symbolOnStartPosition == -1 ? rand.Range(0, reel._numSymbolsVisible - 1) : symbolOnStartPosition;
            return OrderedReels.Wrap(i - row, length);
        }
        Logger.LogError($"GetStartReelPosition: can't find symbol {symbolOnStart} in reel id {reelId}");
        return 0;
    }
}
