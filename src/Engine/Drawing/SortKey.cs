namespace Quillmarsh.Engine;

/// <summary>A renderer's place from back to front: sheet, order, depth (far first), then the tree's order.</summary>
/// <param name="Main">Eight bits of sheet, 24 of order and 32 of depth.</param>
/// <param name="Place">The place in the tree's order.</param>
internal readonly record struct SortKey(ulong Main, int Place) : IComparable<SortKey>
{
    private const int MiddleOrder = 1 << 23;

    public static SortKey Of(int sheet, int order, int place) =>
        new((ulong)sheet << 56 | (ulong)Math.Clamp(order + MiddleOrder, 0, (1 << 24) - 1) << 32, place);

    /// <summary>The key of the same renderer at another depth.</summary>
    public SortKey AtDepth(float z)
    {
        // Steps below a hundredth of a unit are the noise of turned and scaled parents.
        var steps = (int)MathF.Round(Math.Clamp(z, -1e6f, 1e6f) * 128);
        var depth = (uint)(int.MaxValue - steps);
        return new SortKey(Main & 0xFFFF_FFFF_0000_0000 | depth, Place);
    }

    public int CompareTo(SortKey other) =>
        Main != other.Main ? Main.CompareTo(other.Main) : Place.CompareTo(other.Place);
}
