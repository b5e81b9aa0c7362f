using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lines of mixed symbols that pay, each with its name and an example; more than three stand in two columns.</summary>
public sealed class LayoutCombinations : BaseLayout
{
    public const int PER_PAGE = 6;
    private const float GAP = 12, GREATEST_HEIGHT = 168, WIDEST = 720;

    public Template _tile = null!;

    /// <summary>Fills the page for a combination that has it to itself and brings its own examples.</summary>
    public Template _wholePage = null!;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [PaytablePay[] pays])
        {
            Refuse(data, 1);
            return;
        }
        if (pays is [{ Combination._examples.Length: > 0 } only])
        {
            _wholePage.Spawn(_root).Get<PaytableCombination>()!.Explain(only, only.Combination);
            return;
        }
        var columns = pays.Length > 3 ? 2 : 1;
        var rows = (pays.Length + columns - 1) / columns;
        var pitch = Math.Min(GREATEST_HEIGHT + GAP, (_root.Box!.Height + GAP) / rows);
        foreach (var (row, pair) in pays.Chunk(columns).Index())
        {
            var y = (_root.Box.Height + GAP - rows * pitch) / 2 + row * pitch;
            foreach (var (tile, pay) in _root.Shelve<PaytableCombination>(_tile, pair.Length, y, pitch - GAP, columns == 1 ? WIDEST : (_root.Box.Width - GAP) / 2).Zip(pair))
                tile.Show(pay);
        }
    }
}
