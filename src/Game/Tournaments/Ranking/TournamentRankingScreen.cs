/*
 * Shows a tournament's ranks once the shared TournamentDataManager holds them. Opening the window
 * starts a ServerWait routine on _leaderboardRanks; when they are there, Initialize fills the
 * list, scrolls it and sets the podium. ShowAll lifts the row limit and goes through the same wait
 * again, so Initialize has to empty the list before it fills it.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A tournament's podium and the ranks around the player, or on request all of them.</summary>
public class TournamentRankingScreen : FullScreenWindow
{
    public static TournamentRankingScreen? instance;

    public Node _loadingSection = null!;
    public Node _loadedSection = null!;
    public Label _loadingText = null!;
    public RankingList _contentPanel = null!;
    public int _numTopSlots = 3;
    public int _numAllSlots = 7;
    public Node _allButton = null!;
    public Label _prizePool = null!;

    /// <summary>The faces on the podium, the winner's first.</summary>
    public PlayerPortrait[] _winners = [];
    public Label[] _winnerNames = [];

    /// <summary>Puts the long ranking in the place of the short one.</summary>
    [Bindable]
    public void ShowAll()
    {
        _allButton.Active = false;
        // Initialize reads this as its Take limit, so every rank after the top ones then gets a
        // row.
        _numAllSlots = int.MaxValue;
        TournamentDataManager.instance!.LoadLongRanking();
        WaitForRanks();
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnUpdate()
    {
        if (TournamentDataManager.instance?.RankingPrizePool is { } pool)
            _prizePool.SetNumber(pool, Label.Icon + " ");
    }

    protected override void BeforeShow() => WaitForRanks();

    /// <summary>
    /// Empties the shared state, so that the next opening waits for new ranks instead of finding
    /// these at its first look.
    /// </summary>
    protected override void BeforeClose() => TournamentDataManager.instance?._leaderboardRanks = null;

    private void WaitForRanks() => StartRoutine(ServerWait.For(state => state._leaderboardRanks, Initialize,
        () => _loadingText.Text = ServerWait.REQUEST_TIMEOUT_TEXT));

    private void Initialize(LeaderboardRank[] ranks)
    {
        _loadingSection.Active = false;
        _loadedSection.Active = true;
        if (ranks.Length == 0)
            Logger.LogError("NO LEADERBOARD RANKING DATA IN TOURNAMENT RANKING SCREEN!");
        _contentPanel.Clear();
        AddSection("TOP PRIZES", ranks.Take(_numTopSlots));
        // With 3 and 7 slots, twelve ranks give three rows above and seven here; the last two are
        // left out.
        AddSection("ALL PRIZES", ranks.Skip(_numTopSlots).Take(_numAllSlots));
        // The player's row comes to the middle.
        var own = _contentPanel.GetItems().FindIndex(entry => entry.Rank?.IsCurrentPlayer() == true);
        // The index counts the headings too, as they are entries of the same list. With rows 100
        // apart, a height of 600 and the player at index 4, this is -100 * 4.5 - 300 = -750.
        _contentPanel.ScrollTo(-_contentPanel._deltaBetweenItems * (own + 0.5f) - _contentPanel.Node.Box!.Height / 2);
        ShowPodium(ranks);
    }

    private void AddSection(string title, IEnumerable<LeaderboardRank> ranks)
    {
        _contentPanel.AddItem(new RankingEntry(title));
        foreach (var rank in ranks)
            _contentPanel.AddItem(new RankingEntry(rank));
    }

    private void ShowPodium(LeaderboardRank[] ranks)
    {
        for (var i = 0; i < _winners.Length; i++)
        {
            // Matches the rank, counted from 0, and not the place in the array, so a missing rank
            // only empties its own place.
            var winner = Array.Find(ranks, rank => rank.r == i);
            _winners[i].Node.Active = winner != null;
            _winnerNames[i].Text = winner?.ShownName() ?? "";
            if (winner != null)
                _winners[i].Show(winner);
        }
    }
}
