using System.Numerics;
using System.Text;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Where a win lies on the screen.</summary>
public class PaylineSymbolPositions
{
    /// <summary>The win; none when the place was built from rows alone.</summary>
    public PaylineResult? _paylineResult;

    /// <summary>The row of each position.</summary>
    public int[] _symbols = [];

    /// <summary>The reel of each position; when null, position i lies on reel i.</summary>
    public int[]? _reelPositions;

    /// <summary>The points that a line runs through.</summary>
    public Vector3[] _positions = [];

    /// <summary>A key that is equal for equal shapes.</summary>
    public string _string = "";

    public PaylineSymbolPositions(PaylineResult result)
    {
        _paylineResult = result;
        Setup(result._symbolPositions, result._reelPositions);
    }

    public PaylineSymbolPositions(int[] rows) => Setup(rows, reels: null);

    /// <summary>The cell of a position; none while no reels are there.</summary>
    public ReelSymbol? GetSymbolForIdx(int idx) => CellAt(ReelOf(idx), _symbols[idx]);

    /// <summary>
    /// Whether the position is one of those that pay: those that the win names, else the first ones, or every one.
    /// </summary>
    public bool IsWinning(int idx, bool everyPosition)
    {
        if (_paylineResult is not { } win)
            return false;
        if (win._realSymbolPositions.Count == 0)
            return everyPosition || idx < win._count;
        return win._realSymbolPositions.Exists(place => place._reel == ReelOf(idx) && place._position == _symbols[idx]);
    }

    private void Setup(int[] rows, int[]? reels)
    {
        _symbols = rows;
        _reelPositions = reels;
        if (rows.Length == 0)
            return;
        if (_paylineResult == null || _paylineResult._match == PaylineResultMatchType.InARow)
            SetupLine(rows);
        else
            SetupScatter(rows);
    }

    private void SetupScatter(int[] rows)
    {
        var key = new StringBuilder("s");
        _positions = new Vector3[rows.Length];
        for (var i = 0; i < rows.Length; i++)
        {
            var reel = ReelOf(i);
            var places = ReelManagerView.instance.OrNull()?.GetSymbolPositions(reel, includeExtra: false);
            if (rows[i] < places?.Length)
                _positions[i] = places[rows[i]] with { Z = 0 };
            key.Append('_').Append(reel).Append(',').Append(rows[i]);
        }
        _string = key.ToString();
    }

    // From the left edge of the reels through the middle of each cell to their right edge.
    private void SetupLine(int[] rows)
    {
        var halfWidth = new Vector3((SlotMachine.instance.OrNull()?._themeConfig?._SymbolSize.X ?? 0) / 2, 0, 0);
        _positions = new Vector3[rows.Length + 2];
        for (var i = 0; i < rows.Length; i++)
            _positions[i + 1] = GetSymbolPosition(ReelOf(i), rows[i]);
        _positions[0] = GetSymbolPosition(0, rows[0]) - halfWidth;
        _positions[^1] = _positions[^2] + halfWidth;
        _string = "r" + string.Concat(rows);
    }

    private int ReelOf(int idx) => _reelPositions?[idx] ?? idx;

    private static Vector3 GetSymbolPosition(int reel, int row)
    {
        var place = CellAt(reel, row)?.GetPosition(includeOffset: true) ?? Vector3.Zero;
        return place with { Z = 0 };
    }

    private static ReelSymbol? CellAt(int reel, int row)
    {
        var cells = ReelManagerView.instance.OrNull()?.GetSymbols(reel, includeExtra: false);
        return cells != null && row >= 0 && row < cells.Length ? cells[row].OrNull() : null;
    }
}
