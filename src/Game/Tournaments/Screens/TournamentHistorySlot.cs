/*
 * Fills one row of the history from a single result, which its screen hands over right after
 * spawning it.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>One past result.</summary>
public class TournamentHistorySlot : Component
{
    public Label _rankText = null!;
    public Label _pointsText = null!;
    public Label _coinText = null!;
    public Label _xpText = null!;
    public ThemeIcon _themeIcon = null!;

    public void SetData(TournamentUserScore result)
    {
        // Ranks count from 0, so a stored 4 is shown as the fifth.
        _rankText.Text = HelperMethods.GetEndedRank(result.rank + 1, addEndingEvenForHugeRanks: true);
        _pointsText.SetNumber(result.score);
        _coinText.SetNumber(result.coinPrize);
        _xpText.SetNumber(result.xpPrize);
        // The theme is worked out from the tournament's key, not from result.machine.
        _themeIcon.Show(Tournament.GetThemeFromKey(result.key ?? ""));
    }
}
