namespace Quillmarsh.Engine;

/// <summary>A renderer's place from back to front: sheet, order, depth (far first), then the tree's order.</summary>
internal readonly record struct SortKey(ulong Main, int Place) : IComparable<SortKey>
{
    private const int MiddleOrder = 1 << 23;

    public static SortKey Of(int sheet, int order, int place) =>
        new((ulong)sheet << 56 | (ulong)Math.Clamp(order + MiddleOrder, 0, (1 << 24) - 1) << 32, place);

    /// <summary>The same at another depth. Steps below a hundredth of a unit are the noise of turned and scaled parents.</summary>
    public SortKey AtDepth(float z) =>
        new(Main & 0xFFFF_FFFF_0000_0000 | (uint)(int.MaxValue - (int)MathF.Round(Math.Clamp(z, -1e6f, 1e6f) * 128)), Place);

    public int CompareTo(SortKey other) =>
        Main != other.Main ? Main.CompareTo(other.Main) : Place.CompareTo(other.Place);
}
