using System.Numerics;

namespace Quillmarsh.Game;

/// <summary>Where a win lies on the screen.</summary>
public partial class PaylineSymbolPositions
{
    /// <summary>None when it was built from rows alone.</summary>
    public PaylineResult? _paylineResult;

    /// <summary>The row of each position.</summary>
    public int[] _symbols = [];

    /// <summary>The reel of each position; without it position i lies on reel i.</summary>
    public int[]? _reelPositions;

    /// <summary>The points that a line runs through.</summary>
    public Vector3[] _positions = [];

    /// <summary>Equal for equal shapes.</summary>
    public string _string = "";

    /// <summary>The cell of a position.</summary>
    public ReelSymbol? GetSymbolForIdx(int idx) => null;
}
