using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Paylines on small boards, as large as their number allows.</summary>
public sealed class LayoutPaylines : BaseLayout
{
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
        float ScaleOf(int columns) => Math.Min(GREATEST_SCALE,
            Math.Min(_root.Box!.Width / (columns * _pitch.X), _root.Box.Height / (RowsOf(columns) * _pitch.Y)));

        var perRow = Enumerable.Range(1, lines.Count).MaxBy(ScaleOf);
        var scale = ScaleOf(perRow);
        for (var i = 0; i < lines.Count; i++)
        {
            var (row, column) = Math.DivRem(i, perRow);
            var inRow = Math.Min(perRow, lines.Count - row * perRow);
            var node = cell.Spawn(_root);
            node.LocalScale = new Vector3(scale);
            node.LocalPosition = new Vector3(new Vector2(column - (inRow - 1) / 2f, (RowsOf(perRow) - 1) / 2f - row) * _pitch * scale, 0);
            node.Get<PaytablePayline>()!.Set(first + i + 1, reels, lines[i],
                _colors[(first + i) % COLORS is var at && at < _colors.Length ? at : 0]);
        }
    }
}
