/*
 * Answers null as the place points fly to, so callers must cope with having none.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class TournamentGameUiPanel
{
    /// <summary>Where points fly to.</summary>
    public Node? GetPointsHitTransform() => null;

    public void UpdateUi(bool immediately)
    {
    }
}
