using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    /// <summary>Keys of the tournaments that the player posted scores to.</summary>
    public List<string> _tournamentsJoined = [];
    public Dictionary<string, DateTime> _tournamentKeyToEndDate = [];
    public bool _fetchingTournaments;

    /// <summary>Fetches the running tournaments, or only those that the player takes part in.</summary>
    public void GetTournaments(Action<Tournament[]>? cb, bool findMyTournaments)
    {
        if (GameSettings.instance._hasTournaments && !_fetchingTournaments)
            StartRoutine(GetTournamentsCor(cb, findMyTournaments));
    }

    /// <summary>Fetches what each range of ranks wins.</summary>
    public void GetPayoutWithKeyForTournament(Action<TournamentPayoutLevel[]>? cb, string key) =>
        StartRoutine(GetListCor("GetPayoutWithKey", cb,
            () => $"{TOURNAMENTS_URL}/PayoutWithKey?key={Uri.EscapeDataString(key)}&gameId={GameConsts.GAME_ID}"));

    /// <summary>Fetches the ranks around the player.</summary>
    public void GetResultsForTournament(Action<LeaderboardRank[]>? cb, string tournamentKey, int ranksAbove, int ranksBelow) =>
        StartRoutine(GetListCor("GetScores", cb,
            () => $"{TOURNAMENTS_URL}/Results?tournamentKey={Uri.EscapeDataString(tournamentKey)}"
                + $"&playerGuid={Uri.EscapeDataString(DataPersister.instance._data!.guid!)}"
                + $"&ranksAbove={ranksAbove}&ranksBelow={ranksBelow}&gameId={GameConsts.GAME_ID}"));

    private IEnumerator GetTournamentsCor(Action<Tournament[]>? cb, bool findMyTournaments)
    {
        _fetchingTournaments = true;
        while (true)
        {
            while (!IsReady || _apiLocked || TuningDataManager.instance?._tuningDataDownloaded != true)
                yield return Wait.Seconds(1);
            var data = new PostData(true) { snType = DataPersister.instance._data!.xpLevel };
            if (findMyTournaments)
                data.giftGuid = "1";
            else if (PruneJoinedTournaments() is { Count: > 0 } joined)
                data.json = Json.Write(joined);
            var output = new WebPostResult();
            yield return new WebPost().Post(output, TOURNAMENTS_URL + "/List", data.HashMessageAndGetForm(), null, 10, 60);
            var failure = ReadJson(output, out Tournament[]? tournaments);
            if (failure == null)
                cb?.Invoke(KeepValid(tournaments!, data));
            TournamentDataManager._dataLoaded = true;
            if (failure == null)
                break;
            Logger.LogError($"GetTournaments: failed: error({failure})");
            Logger.Log(TOURNAMENTS_URL + "/List");
            yield return Pause(2, 5);
            if (UiManager.instance.OrNull()?.GetCurrentGameState() == GameState.SlotMachine)
                break;
        }
        _fetchingTournaments = false;
    }

    private List<string> PruneJoinedTournaments()
    {
        _tournamentsJoined.RemoveAll(key =>
        {
            if (_tournamentKeyToEndDate.TryGetValue(key, out var end))
                return end <= WallClock.UtcNow;
            Logger.LogWarning($"GetTournaments: removed joined tournament from request because _tournamentKeyToEndDate is missing. key={key}");
            return true;
        });
        return _tournamentsJoined;
    }

    private Tournament[] KeepValid(Tournament[] tournaments, PostData data)
    {
        var valid = Array.FindAll(tournaments, t => t.ValidateMessage(data.rid) && t.guid == data.guid);
        foreach (var refused in tournaments.Except(valid))
            Logger.Log("GetTournaments: failed checksum: " + refused);
        if (valid.Length < tournaments.Length)
            Logger.Log($"GetTournaments: making new array of tournaments: {valid.Length} good vs {tournaments.Length} total");
        RememberEnds(valid);
        return valid;
    }

    private void RememberEnds(Tournament[] tournaments)
    {
        _tournamentKeyToEndDate.Clear();
        foreach (var tournament in tournaments)
        {
            tournament.SetupData(WallClock.UtcNow, id => Array.Exists(GameSettings.instance._themes, theme => Themes.Same(theme._id, id)));
            _tournamentKeyToEndDate[tournament.key ?? ""] = tournament.endTime;
        }
    }

    private static IEnumerator GetListCor<T>(string request, Action<T[]>? cb, Func<string> url)
    {
        for (var tries = 0; ; tries++)
        {
            while (!DataPersister.HasGuid)
                yield return Wait.Seconds(1);
            var output = new WebPostResult();
            yield return new WebPost().Post(output, url(), null, null, 15, 60);
            var failure = ReadJson(output, out T[]? list);
            if (failure == null)
            {
                cb?.Invoke(list!);
                yield break;
            }
            Logger.Log($"{request}: failed: error({failure}) retries({tries}) {WebPost.WithoutQuery(url())}");
            yield return Pause(2 * (tries + 1), 5 * (tries + 1));
        }
    }

    // Tells what went wrong, or nothing.
    private static string? ReadJson<T>(WebPostResult output, out T? answer) where T : class
    {
        answer = null;
        if (output.error != null)
            return output.error;
        var text = output.www?.Text;
        if (string.IsNullOrEmpty(text))
            return "empty result";
        return Json.TryRead(text, out answer) && answer != null ? null : "could not parse json: " + Unread(text);
    }
}
