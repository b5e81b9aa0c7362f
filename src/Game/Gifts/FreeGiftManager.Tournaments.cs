using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// Prizes of tournaments stay out of the inbox: they are given together with the result that won them.
public partial class FreeGiftManager
{
    private readonly Dictionary<string, FreeGifts> _tourneyGifts = [];
    private Dictionary<string, TournamentUserScore> _keyToTournamentUserScore = [];
    private Action<Dictionary<string, TournamentUserScore>>? _gotTournamentGiftsCallback;

    /// <summary>Names the one receiver of results that have prizes; it hears at once of those that are known.</summary>
    public void AddGotTournamentGiftsCallback(Action<Dictionary<string, TournamentUserScore>> callback)
    {
        _gotTournamentGiftsCallback = callback;
        CheckForTournamentGifts();
    }

    private void TakeTournamentResults(string? json)
    {
        if (json != null)
        {
            Json.TryRead<Dictionary<string, TournamentUserScore>>(json, out var results);
            _keyToTournamentUserScore = results ?? [];
        }
        foreach (var result in _keyToTournamentUserScore.Values)
        {
            result.giftList ??= [];
            foreach (var (id, gift) in _tourneyGifts)
                if (TournamentKey(id) == result.key && !result.giftList.Exists(listed => listed.giftGuid == id))
                    result.giftList.Add(gift);
        }
        CheckForTournamentGifts();
    }

    private void CheckForTournamentGifts()
    {
        var keys = _tourneyGifts.Keys.Select(TournamentKey).ToHashSet();
        var results = _keyToTournamentUserScore.Where(result => keys.Contains(result.Key)).ToDictionary();
        if (results.Count > 0)
            _gotTournamentGiftsCallback.Raise(results);
    }

    private static string TournamentKey(string giftGuid) => giftGuid.Replace("-coin", "").Replace("-xp", "");
}
