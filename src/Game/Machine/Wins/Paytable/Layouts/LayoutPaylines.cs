/*
 * Spreads paylines over the root in centred rows. SetData tries each possible number of columns,
 * keeps the one that allows the largest scale, and spawns a cell per line for PaytablePayline to
 * draw.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Paylines on small boards, as large as their number allows.</summary>
public sealed class LayoutPaylines : BaseLayout
{
    // The colours come round again after so many lines; where _colors has fewer, its first fills the gap.
    private const int COLORS = 6;
    private const float GREATEST_SCALE = 1.6f;

    public Color[] _colors = [Color.White];
    public Vector2 _pitch = new(212, 112);

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [List<int[]> lines, int first, ReelsConfig reels, Template cell])
        {
            Refuse(data, 4);
            return;
        }
        int RowsOf(int columns) => (lines.Count + columns - 1) / columns;
        float ScaleOf(int columns)
        {
            var fitsAcross = _root.Box!.Width / (columns * _pitch.X);
            var fitsDown = _root.Box.Height / (RowsOf(columns) * _pitch.Y);
            return Math.Min(GREATEST_SCALE, Math.Min(fitsAcross, fitsDown));
        }

        // Ten lines in a root of 1000 x 500 at the default pitch reach 1.12 with three columns,
        // 1.18 with four and 0.94 with five, so four win. The list must not be empty, since MaxBy
        // throws on an empty range of numbers.
        var perRow = Enumerable.Range(1, lines.Count).MaxBy(ScaleOf);
        var scale = ScaleOf(perRow);
        for (var i = 0; i < lines.Count; i++)
        {
            var (row, column) = Math.DivRem(i, perRow);
            // A short last row is centred by its own count.
            var inRow = Math.Min(perRow, lines.Count - row * perRow);
            var fromMiddle = new Vector2(column - (inRow - 1) / 2f, (RowsOf(perRow) - 1) / 2f - row);
            var node = cell.Spawn(_root);
            node.LocalScale = new Vector3(scale);
            node.LocalPosition = new Vector3(fromMiddle * _pitch * scale, 0);
            // first shifts colour and number alike: at first = 7 the first line has colour 1 and
            // number 8.
            var color = (first + i) % COLORS;
            if (color >= _colors.Length)
                color = 0;
            node.Get<PaytablePayline>()!.Set(first + i + 1, reels, lines[i], _colors[color]);
        }
    }
}
