/*
 * Keeps the lobby's tournament nodes in step with the newest list. Lists arrive through the
 * TournamentsUpdated event, and Show fetches the current one itself through GetUpdate before it
 * picks a look. Both ways end in UpdateTournaments, which filters the list, destroys nodes that
 * have dropped out, creates missing ones and gives each its data. Nodes are matched by tournament
 * key, so those that stay are reused, not rebuilt.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// The running tournaments at the lobby's side: a narrow strip that opens into a list.
/// An edition may show them on the machines' cards instead.
/// </summary>
public partial class TournamentLobbySideBar : Component
{
    private const int NUM_TOURNAMENT_SLOTS = 4;

    public static TournamentLobbySideBar? instance;

    public Look _collapsed = null!;
    public Look _expanded = null!;
    public float _heightWithoutNodes;
    public float _heightOfANode;
    public bool _showTournamentsOnCards;
    public Template? _lobbyCardPrefab;

    /// <summary>
    /// True once a list has been applied, even one that left no nodes; Clear resets it.
    /// </summary>
    private bool _isPopulated;

    /// <summary>The strip or the list.</summary>
    public class Look
    {
        public Group _group = null!;
        public Node _title = null!;
        public Node _contentPanel = null!;
        public Template _prefab = null!;

        /// <summary>Where the panel stands while it shows.</summary>
        public float _xShown;

        /// <summary>Heard when this look takes the other's place.</summary>
        public SoundClip? _sound;

        /// <summary>A node for each tournament, the oldest first.</summary>
        public List<TournamentSideBarNode> Nodes { get; } = [];
    }

    private static bool IsInLobby => UiManager.instance.OrNull()?.GetCurrentGameState() == GameState.Lobby;

    /// <summary>Forgets all tournaments.</summary>
    public void Clear()
    {
        DestroyNodes(_ => true);
        _isPopulated = false;
    }

    protected override void OnCreated()
    {
        instance = this;
        TournamentDataManager.TournamentsUpdated += TournamentsUpdated;
        Reset();
    }

    protected override void OnDestroyed() => TournamentDataManager.TournamentsUpdated -= TournamentsUpdated;

    private void TournamentsUpdated(Tournament[] tournaments)
    {
        // Away from the lobby only the first list builds nodes; later ones can be passed over
        // because Show fetches the current list.
        if (!_isPopulated || IsInLobby)
            UpdateTournaments(tournaments);
        // A hidden bar tries to come in with each list, and Show declines when there is nothing to
        // show. A shown one leaves once its strip is empty.
        if (IsInLobby && !_isShown)
            ShowCollapsed(force: false);
        else if (IsInLobby && _collapsed.Nodes.Count == 0)
            Hide(force: false, onComplete: null);
    }

    private void GetUpdate() => UpdateTournaments(TournamentDataManager.instance?._tournaments ?? []);

    private void UpdateTournaments(Tournament[] tournaments)
    {
        // Brisbow shows them on the machines' cards, which have room for all.
        var places = GameSettings.instance._isBrisbow ? int.MaxValue : NUM_TOURNAMENT_SLOTS;
        // Filtering comes before counting, so an ended tournament takes no slot: of six with one
        // ended, the first four of the other five stay.
        var shown = tournaments.Where(IsListed).Take(places).ToList();
        // Nodes already destroyed must go too, or Find below would return a dead one for its key
        // and no new one would be made.
        DestroyNodes(node => !node.Exists() || !shown.Exists(tournament => tournament.key == node._data?.key));
        // On cards one node per tournament is enough, and the strip's list holds it; a second look
        // would spawn a second card on the same tile.
        Look[] looks = _showTournamentsOnCards ? [_collapsed] : [_collapsed, _expanded];
        foreach (var tournament in shown)
            foreach (var look in looks)
            {
                var node = look.Nodes.Find(old => old._data?.key == tournament.key) ?? CreateNode(look, tournament);
                node?.SetData(tournament);
            }
        _panel.Box!.Size = _panel.Box.Size with { Y = _heightWithoutNodes + _heightOfANode * shown.Count };
        _isPopulated = true;
    }

    private static bool IsListed(Tournament tournament)
    {
        if (tournament.IsProgressiveTournament() || tournament.endTime <= WallClock.UtcNow)
            return false;
        var machine = UiManager.GetThemeLobbyConfig(tournament.theme ?? "");
        // A theme without a lobby config passes, since null differs from ComingSoon.
        return machine?._TagType != ThemeSelectorTags.TagType.ComingSoon;
    }

    private TournamentSideBarNode? CreateNode(Look look, Tournament tournament)
    {
        var root = _showTournamentsOnCards ? CreateCardNode(tournament) : look._prefab.Spawn(look._contentPanel);
        if (root?.Get<TournamentSideBarNode>() is not { } node)
            return null;
        look.Nodes.Add(node);
        return node;
    }

    // Without a tile there is no node, and the next list tries again.
    private Node? CreateCardNode(Tournament tournament)
    {
        var tiles = UILobby.instance.OrNull()?._tiles;
        if (tiles?.FirstOrDefault(tile => tile.ThemeId == tournament.theme) is not { } tile)
        {
            Logger.Log("No tile for theme " + tournament.theme);
            return null;
        }
        var card = _lobbyCardPrefab!.Spawn(tile._animationRoot);
        // ShowCondition finds the tile, and so its hint, by this link.
        tile._tournamentNode = card;
        card.Active = !tile.IsCleared;
        return card;
    }

    private void DestroyNodes(Predicate<TournamentSideBarNode> isOld)
    {
        // FindAll returns a new list, so nodes can be removed from the look while the loop runs.
        foreach (var look in (Look[])[_collapsed, _expanded])
            foreach (var node in look.Nodes.FindAll(isOld))
            {
                look.Nodes.Remove(node);
                node.OrNull()?.Node.DestroyNow();
            }
    }
}
