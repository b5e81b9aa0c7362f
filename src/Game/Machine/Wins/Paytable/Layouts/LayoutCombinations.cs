using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Lines of mixed symbols that pay, each with name and example; more than three stand in two columns.
/// </summary>
public sealed class LayoutCombinations : BaseLayout
{
    public const int PER_PAGE = 6;
    private const float GAP = 12;
    private const float GREATEST_HEIGHT = 168;
    private const float WIDEST = 720;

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
        var rule = pays.Length == 1 ? pays[0].Combination : null;
        if (rule?._examples.Length > 0)
        {
            _wholePage.Spawn(_root).Get<PaytableCombination>()!.Explain(pays[0], rule);
            return;
        }
        var columns = pays.Length > 3 ? 2 : 1;
        var rows = (pays.Length + columns - 1) / columns;
        var pitch = Math.Min(GREATEST_HEIGHT + GAP, (_root.Box!.Height + GAP) / rows);
        var top = (_root.Box.Height + GAP - rows * pitch) / 2;
        var widest = columns == 1 ? WIDEST : (_root.Box.Width - GAP) / 2;
        foreach (var (row, pair) in pays.Chunk(columns).Index())
        {
            var tiles = _root.Shelve<PaytableCombination>(_tile, pair.Length, top + row * pitch, pitch - GAP, widest);
            foreach (var (tile, pay) in tiles.Zip(pair))
                tile.Show(pay);
        }
    }
}
