/*
 * Groups equal neighbours on a reel strip into tall symbols, writing places and heights into lists
 * parallel to the strip, which itself stays unchanged. SetupInitialTallPositions sizes those lists
 * when a strip is loaded, so it must run before any update. Later updates cut the runs again to
 * fit a given window. Both work from the highest index down, since that is the lowest cell on
 * screen.
 */
namespace Quillmarsh.Game;

public sealed partial class OrderedReels
{
    /// <summary>
    /// Cuts runs of equal symbols anew, so that no tall symbol crosses an edge of the window,
    /// whose top cell is <paramref name="finalIndex"/>.
    /// </summary>
    public void UpdateTallPositions(int reelId, int maxHeight, int finalIndex, int numVisibleSymbols,
        List<SymbolValue> ignoredSymbols) =>
        UpdateTallPositionsNear(reelId, maxHeight, finalIndex, numVisibleSymbols, ignoredSymbols, SymbolsCount(reelId));

    /// <summary>Cuts only those runs of equal symbols anew that come within so many cells of the window.</summary>
    internal void UpdateTallPositionsNear(int reelId, int maxHeight, int finalIndex, int numVisibleSymbols,
        List<SymbolValue> ignoredSymbols, int reach)
    {
        if (_slotMachine._themeConfig?._useTallSymbols != true)
            return;
        var strip = _symbols[reelId];
        int belowWindow = Wrap(finalIndex + numVisibleSymbols, strip.Count);
        int from = finalIndex - reach, to = finalIndex + numVisibleSymbols - 1 + reach;
        // A stretch that passes an end of the strip is cut in two parts: with 20 cells, top 18, 3
        // visible and a reach of 2, it covers 16 to 19 and 0 to 2.
        if (to - from + 1 >= strip.Count)
            Cut(0, strip.Count - 1);
        else if (from >= 0 && to < strip.Count)
            Cut(from, to);
        else
        {
            Cut(Wrap(from, strip.Count), strip.Count - 1);
            Cut(0, Wrap(to, strip.Count));
        }

        void Cut(int first, int blockEnd)
        {
            // Widening to whole runs keeps a block from being half recut, but a run is never
            // joined across the strip's ends.
            while (first > 0 && strip[first - 1] == strip[first])
                first--;
            while (blockEnd < strip.Count - 1 && strip[blockEnd + 1] == strip[blockEnd])
                blockEnd++;
            for (int i = blockEnd; i >= first; i--)
            {
                // With equal symbols at 4 to 8, a maxHeight of 3 and the window's top at 7, the
                // blocks are 7 to 8 and 4 to 6. An ignored symbol makes a block of each cell.
                bool blockBeginsHere = i == first || strip[i - 1] != strip[i] || ignoredSymbols.Contains(strip[i])
                    || blockEnd - i + 1 == maxHeight || i == finalIndex || i == belowWindow;
                if (!blockBeginsHere)
                    continue;
                MarkBlock(reelId, i, blockEnd);
                int height = blockEnd - i + 1;
                _tallHeights[reelId][blockEnd] = height > 1 ? height : -1;
                // Clears heights that an earlier cut may have left on cells that are no longer the
                // lowest.
                for (int k = i; k < blockEnd; k++)
                    _tallHeights[reelId][k] = -1;
                blockEnd = i - 1;
            }
        }
    }

    private void SetupInitialTallPositions(int reelId, int tallSymbolHeight, List<SymbolValue> ignoredSymbols)
    {
        var strip = _symbols[reelId];
        _tallPositions[reelId] = [.. Enumerable.Repeat(-1, strip.Count)];
        _tallHeights[reelId] = [.. Enumerable.Repeat(0, strip.Count)];
        if (_slotMachine._themeConfig?._useTallSymbols != true || tallSymbolHeight < 1)
            return;
        int runEnd = strip.Count - 1;
        for (int i = strip.Count - 1; i >= 0; i--)
        {
            if (i > 0 && strip[i - 1] == strip[i])
                continue;
            // Only full blocks count here: a run of 5 at height 2 gives two blocks from its lowest
            // cell up, and the topmost cell stays single.
            if (!ignoredSymbols.Contains(strip[i]))
                for (int end = runEnd; end - tallSymbolHeight + 1 >= i; end -= tallSymbolHeight)
                    MarkBlock(reelId, end - tallSymbolHeight + 1, end);
            runEnd = i - 1;
        }
    }

    // the lowest cell on screen is place 0 of a tall symbol
    private void MarkBlock(int reelId, int first, int last)
    {
        for (int i = first; i <= last; i++)
            _tallPositions[reelId][i] = first == last ? -1 : last - i;
    }
}
