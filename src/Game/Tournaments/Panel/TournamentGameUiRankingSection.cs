using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// The panel's rows. With each leaderboard they glide to their new places; those who leave or come pass by the ends.
/// </summary>
public class TournamentGameUiRankingSection : Component
{
    private const float MOVE_TIME = 0.4f;
    private const float LEAVE_BELOW = 400, LEAVE_ABOVE = 200;

    // Places in the list, counted beyond its ends.
    private const int ENTER_ABOVE = -2, ENTER_BELOW = 10;

    public int NUM_SLOTS = 5;
    public Template _slotPrefab = null!;

    /// <summary>Stands in the first place until there is a leaderboard.</summary>
    public TournamentSlotUi _loadingSlot = null!;

    /// <summary>Where points land when the player has no row.</summary>
    public Node? _pointsHitTransform;
    public float _distanceBetweenSlots;

    /// <summary>The rows run from right to left.</summary>
    public bool _horizontal;
    public SoundClip? _climbSound;

    private List<TournamentSlotUi> _slots = [];
    private TournamentSlotUi? _currentPlayerSlot;

    /// <summary>The section shows a leaderboard.</summary>
    public bool HasRows => _slots.Count > 0;

    /// <summary>The player's row, or the one that stands in for it.</summary>
    public TournamentSlotUi? PlayerRow => _loadingSlot.Node.Active ? _loadingSlot : _currentPlayerSlot;

    private Vector3 Onwards => _horizontal ? -Vector3.UnitX : -Vector3.UnitY;

    /// <summary>Shows a leaderboard; the player's row keeps the points that have landed on it.</summary>
    public void UpdateUi(List<LeaderboardRank> ranks, double playerScore)
    {
        if (ranks.Count == 0)
            return;
        ShowLoading(false);
        var isFirst = _slots.Count == 0;
        var climbs = ranks.Find(rank => rank.IsCurrentPlayer())?.r < _currentPlayerSlot?._data?.r;
        var entrance = climbs ? ENTER_ABOVE : ENTER_BELOW;
        List<TournamentSlotUi> next = [];
        foreach (var rank in ranks.Take(NUM_SLOTS))
        {
            var slot = _slots.Find(old => old._data?.g == rank.g)
                ?? CreateSlot(isFirst ? next.Count : entrance);
            _slots.Remove(slot);
            slot.SetData(rank);
            slot.GlideTo(GetSlotPosition(next.Count), MOVE_TIME);
            next.Add(slot);
        }
        var exit = climbs
            ? GetSlotPosition(NUM_SLOTS - 1) + LEAVE_BELOW * Onwards
            : GetSlotPosition(0) - LEAVE_ABOVE * Onwards;
        foreach (var gone in _slots)
            gone.GlideTo(exit, MOVE_TIME).OnDone(() => gone.Node.Destroy());
        _slots = next;
        _currentPlayerSlot = next.Find(slot => slot._data!.IsCurrentPlayer());
        _currentPlayerSlot?.SetScore(playerScore, bounce: false);
        if (climbs)
            _climbSound.Play();
    }

    /// <summary>Shows or hides the row that stands in for the leaderboard; never beside one.</summary>
    public void ShowLoading(bool shown) => _loadingSlot.Node.Active = shown && _slots.Count == 0;

    /// <summary>Points have landed.</summary>
    public void UpdatePlayerScore(double score) => PlayerRow?.SetScore(score, bounce: true);

    /// <summary>Where points fly to.</summary>
    public Node? GetPointsHitTransform() => PlayerRow?._avatar.Node ?? _pointsHitTransform;

    /// <summary>Takes all rows away.</summary>
    public void ResetUi()
    {
        _slots.ForEach(slot => slot.Node.Destroy());
        _slots = [];
        _currentPlayerSlot = null;
        _loadingSlot.SetScore(score: 0, bounce: false);
        ShowLoading(false);
    }

    private Vector3 GetSlotPosition(int index)
    {
        var size = _loadingSlot.Node.Box!.Size;
        var length = _horizontal ? size.X : size.Y;
        return _loadingSlot.Node.LocalPosition + Onwards * index * (length + _distanceBetweenSlots);
    }

    private TournamentSlotUi CreateSlot(int index)
    {
        var row = _slotPrefab.Spawn(Node);
        row.LocalPosition = GetSlotPosition(index);
        return row.Get<TournamentSlotUi>()!;
    }
}
