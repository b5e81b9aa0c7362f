namespace Quillmarsh.Game;

/// <summary>The ids that tell a cell's mask from its neighbours': single bits, four for even reels and four for odd ones.</summary>
public static class SymbolMask
{
    private static int[] _lastMaskIdPerReel = new int[SlotMachineModel.MAX_REELS];

    /// <summary>The id for the next symbol that enters a reel.</summary>
    public static int GetMaskIdForReel(int reelId) => GetMaskIdForCell(reelId, _lastMaskIdPerReel[reelId % _lastMaskIdPerReel.Length]++);

    /// <summary>The id of a cell at rest.</summary>
    public static int GetMaskIdForCell(int reelId, int row) => 1 << (reelId % 2 * 4 + (row & 3));
}
