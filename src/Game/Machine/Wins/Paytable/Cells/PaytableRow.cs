using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A count at the left and what it wins at the right.</summary>
public sealed class PaytableRow : Component
{
    private const float GAP = 8;

    public Label _count = null!;
    public Label _amount = null!;

    /// <summary>The colour of the greatest amount.</summary>
    public Color _bestColor = Color.White;

    /// <summary>The win that is shown.</summary>
    public PaytablePay Pay { get; private set; } = null!;

    /// <summary>
    /// Lists wins, given the best first, in the middle of a panel, all in the greatest size that fits the longest.
    /// </summary>
    public static void List(Template template, Node panel, List<PaytablePay> pays, float greatestPitch)
    {
        var room = panel.Box!.Size;
        var pitch = Math.Min(greatestPitch, room.Y / pays.Count);
        var top = (room.Y - pays.Count * pitch) / 2;
        var rows = new List<PaytableRow>();
        var size = pitch * 0.87f;
        foreach (var pay in pays)
        {
            var row = template.Spawn(panel).Get<PaytableRow>()!;
            row.Node.Put(0, top + rows.Count * pitch, room.X, pitch);
            row.Pay = pay;
            row._count.Text = pay.CountText;
            row._amount.Text = PaytableWords.Amount(pay.Coins);
            var widthAtSize1 = row._count.TextSize.X / row._count.Size + row._amount.TextSize.X / row._amount.Size;
            size = Math.Min(size, (room.X - GAP) / widthAtSize1);
            rows.Add(row);
        }
        foreach (var row in rows)
        {
            row._count.Size = size * 0.88f;
            row._amount.Size = size;
        }
        rows[0]._amount.Color = rows[0]._bestColor;
    }
}
