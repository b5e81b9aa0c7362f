using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A line of the ranking: a player, whose rank is counted from 0, or a section's title.</summary>
public class RankingEntry : ScrollableAreaItem
{
    private readonly string _name;

    public RankingEntry(string title) => _name = title;

    public RankingEntry(LeaderboardRank rank)
    {
        Rank = rank;
        _name = rank.ShownName();
        _snId = rank.f;
        _placeholder = TournamentDataManager.GetGuestSprite(rank);
        _avatarUrl = rank.f.IsEmpty() ? null : TournamentGameUiPanel.GetFacebookPicFilename(rank.f, large: false);
    }

    public LeaderboardRank? Rank { get; }

    public override string GetName() => _name;
}
