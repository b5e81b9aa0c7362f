/*
 * Fills one pooled row of the ranking window from its entry, either as a section's title or as a
 * player with rank, points and winnings.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A row of the ranking window.</summary>
public class TournamentRankSlot : ScrollableAreaPoolItem<RankingEntry>
{
    /// <summary>A section's title, which is shown in the place of all the rest.</summary>
    public Label _title = null!;
    public Picture _bgImage = null!;
    public Sprite? _normalBg;
    public Sprite? _highlightedBg;
    public RankBadge _rank = null!;
    public Label _name = null!;
    public Label _points = null!;
    public Label _winnings = null!;
    public Label? _xp;
    public bool _shortenNumbers;

    protected override void OnItemSet(RankingEntry item)
    {
        _title.Node.Active = item.Rank == null;
        _bgImage.Node.Active = item.Rank != null;
        _title.Text = item.GetName();
        _name.Text = _title.Text;
        // A title has no rank to read, so the labels below keep their former contents.
        if (item.Rank is not { } rank)
            return;
        // The entry's rank starts at 0 but the badge's at 1: 0 becomes 1 and gets the first medal,
        // whereas a bare 0 would show nothing.
        _rank.Show(rank.r + 1);
        _points.Text = Amount(rank.s);
        _winnings.Text = Amount(rank.p);
        _xp?.SetNumber(Brain.instance._xp!.Gained(rank.x));
        // Set both ways, because a reused row may still carry the other background.
        _bgImage.Sprite = rank.IsCurrentPlayer() ? _highlightedBg : _normalBg;
    }

    private string Amount(double amount) =>
        _shortenNumbers ? HelperMethods.ConvertToShortNumberNotation3(amount) : $"{amount:N0}";
}
