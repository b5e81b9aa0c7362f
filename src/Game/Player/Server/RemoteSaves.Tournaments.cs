/*
 * Fetches tournaments, their payouts and their ranks, each in a routine that asks again after a
 * failure. GetTournaments posts a form, lets one fetch run at a time and passes on just the
 * entries that KeepValid accepts. The payouts and ranks share GetList, which has no such guard, so
 * several of them can run side by side. In each routine the read step returns null for a good
 * answer and otherwise the reason for the next try.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    /// <summary>
    /// Stays set through the pauses between tries; a call made meanwhile returns without raising
    /// its callback. ResetData clears it too.
    /// </summary>
    public bool _fetchingTournaments;

    /// <summary>Fetches the running tournaments, or only those that the player takes part in.</summary>
    public void GetTournaments(Action<Tournament[]>? cb, bool findMyTournaments)
    {
        if (!GameSettings.instance._hasTournaments || _fetchingTournaments)
            return;
        _fetchingTournaments = true;
        // Kept outside the steps because read must check the reply against the rid and guid of the
        // form that the latest ask made.
        PostData? question = null;
        StartRoutine(AskUntilAnswered(
            isReady: () => IsReady && !_apiLocked && TuningDataManager.HasTuning,
            ask: output =>
            {
                // The snType field carries the player's level here, not a social network.
                question = new PostData(generateRandomId: true) { snType = DataPersister.instance._data!.xpLevel };
                // in this field the server takes 1 for "only the player's own"
                if (findMyTournaments)
                    question.giftGuid = "1";
                else if (TournamentDataManager.instance.OrNull()?.GetRunningKeys() is { Length: > 0 } joined)
                    question.json = Json.Write(joined);
                // If nothing moves, further copies of the same form start after about 10, 20, 30
                // and 40 seconds, and the try ends after about 60.
                return new WebPost().Post(output, TOURNAMENTS_URL + "/List",
                    question.HashMessageAndGetForm(), bytes: null, timeout: 10, emergencyTimeout: 60);
            },
            read: text =>
            {
                if (ReadJson(text, out Tournament[]? tournaments) is { } failure)
                    return failure;
                // Cleared before the callback, so that the callback itself can start another
                // fetch.
                _fetchingTournaments = false;
                cb.Raise(KeepValid(tournaments!, question!));
                TournamentDataManager._dataLoaded = true;
                return null;
            },
            failed: (failure, _) =>
            {
                // Set after a failure as well, so it tells that a try has ended, not that a list
                // has come.
                TournamentDataManager._dataLoaded = true;
                Logger.LogError($"GetTournaments: failed: error({failure})");
                Logger.Log(TOURNAMENTS_URL + "/List");
                // in a machine the next regular fetch is soon enough
                _fetchingTournaments = UiManager.instance.OrNull()?.GetCurrentGameState() != GameState.SlotMachine;
                // The flag is also the decision: true keeps other calls out during the pause,
                // false frees them and ends this routine.
                return _fetchingTournaments ? Pause(2, 5) : null;
            }));
    }

    /// <summary>Fetches what each range of ranks wins.</summary>
    public void GetPayoutWithKeyForTournament(Action<TournamentPayoutLevel[]>? cb, string key) =>
        GetList("GetPayoutWithKey", cb,
            () => $"{TOURNAMENTS_URL}/PayoutWithKey?key={Uri.EscapeDataString(key)}&gameId={GameConsts.GAME_ID}");

    /// <summary>Fetches the ranks around the player.</summary>
    public void GetResultsForTournament(
        Action<LeaderboardRank[]>? cb, string tournamentKey, int ranksAbove, int ranksBelow) =>
        GetList("GetScores", cb, () => $"{TOURNAMENTS_URL}/Results?tournamentKey={Uri.EscapeDataString(tournamentKey)}"
            + $"&playerGuid={Uri.EscapeDataString(DataPersister.instance._data!.guid!)}"
            + $"&ranksAbove={ranksAbove}&ranksBelow={ranksBelow}&gameId={GameConsts.GAME_ID}");

    /// <summary>
    /// Refused entries are logged and dropped without a new request: of three entries with one
    /// foreign guid, two reach the callback, and if all are refused it gets an empty array.
    /// </summary>
    private static Tournament[] KeepValid(Tournament[] tournaments, PostData data)
    {
        var valid = Array.FindAll(tournaments, t => t.ValidateMessage(data.rid) && t.guid == data.guid);
        foreach (var refused in tournaments.Except(valid))
            Logger.Log("GetTournaments: failed checksum: " + refused);
        if (valid.Length < tournaments.Length)
            Logger.Log("GetTournaments: making new array of tournaments: "
                + $"{valid.Length} good vs {tournaments.Length} total");
        return valid;
    }

    /// <summary>
    /// The address is a function because it may hold the guid, which can be read only once isReady
    /// has seen one. With neither form nor bytes, WebPost sends a GET.
    /// </summary>
    private void GetList<T>(string request, Action<T[]>? cb, Func<string> url) => StartRoutine(AskUntilAnswered(
        isReady: () => DataPersister.HasGuid,
        ask: output => new WebPost().Post(output, url(), form: null, bytes: null, timeout: 15, emergencyTimeout: 60),
        read: text =>
        {
            var failure = ReadJson(text, out T[]? list);
            if (failure == null)
                cb.Raise(list!);
            return failure;
        },
        failed: (failure, triesBefore) =>
        {
            Logger.Log($"{request}: failed: error({failure}) retries({triesBefore}) {WebPost.WithoutQuery(url())}");
            // The pause grows with each failure and has no upper limit: 2 to 5 seconds after the
            // first, 8 to 20 after the fourth.
            return Pause(2 * (triesBefore + 1), 5 * (triesBefore + 1));
        }));

    // Tells what went wrong, or nothing.
    private static string? ReadJson<T>(string text, out T? answer) where T : class
    {
        answer = null;
        if (text.Length == 0)
            return "empty result";
        // A parse that yields null counts as a failure too, so callers may use the answer
        // unchecked once this returns null.
        return Json.TryRead(text, out answer) && answer != null ? null : "could not parse json: " + Unread(text);
    }
}
