namespace Quillmarsh.Game;

/// <summary>The rows of the ranking window.</summary>
public class RankingList : ScrollableAreaWithPool<TournamentRankSlot, RankingEntry>;
