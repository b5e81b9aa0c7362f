using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const double SECONDS_BETWEEN_SCORES = 5;

    public bool _postingScore;
    public double _nextPostingScoreTime;

    // The newest of each tournament, until the server has answered it.
    private readonly Dictionary<string, ScorePost> _unansweredScores = [];

    /// <summary>A score with those who wait for its answer; a progressive tournament answers in its own way.</summary>
    private sealed record ScorePost(LeaderboardScore Score, Action<LeaderboardResponse>? Callback,
        Action<ProgressiveTournamentResponse>? ProgressiveCallback);

    /// <summary>
    /// Posts a running score. At most one is on its way; behind it waits only the newest of each tournament.
    /// </summary>
    public void PostTournamentScore(
        Action<LeaderboardResponse>? cb, string tournamentKey, double score, double totalBetAmount,
        Action<ProgressiveTournamentResponse>? progressiveCb)
    {
        var running = new LeaderboardScore { k = tournamentKey, s = score, b = totalBetAmount };
        Post(new ScorePost(running, cb, progressiveCb));
    }

    /// <summary>A player's score as the server wants it, only not sealed yet.</summary>
    internal static LeaderboardScore NewScore(string tournamentKey, double score, double totalBetAmount)
    {
        var post = new LeaderboardScore { k = tournamentKey, s = score, b = totalBetAmount };
        Fill(post);
        return post;
    }

    /// <summary>Where a running score goes.</summary>
    internal static string ScoreUrl(LeaderboardScore score)
    {
        var isProgressive = TournamentDataManager.GetTournamentTypeForKey(score.k) == "progressive";
        return TOURNAMENTS_URL + (isProgressive ? "/PostProgressiveScore" : "/PostScore");
    }

    private void Post(ScorePost post)
    {
        var key = post.Score.k!;
        var isAsking = _unansweredScores.ContainsKey(key);
        _unansweredScores[key] = post;
        if (isAsking)
            return;
        StartRoutine(AskUntilAnswered(
            () => !_apiLocked && !_postingScore && Time.Now >= _nextPostingScoreTime && DataPersister.HasGuid,
            output =>
            {
                post = _unansweredScores.GetValueOrDefault(key) ?? post;
                return Send(output, post);
            },
            text =>
            {
                var failure = ReadScoreReply(text, post);
                if (failure == null && _unansweredScores.Remove(key, out var newest) && newest != post)
                    Post(newest);
                return failure;
            },
            (failure, _) =>
            {
                Logger.Log($"PostTournamentScore: failed: error({failure})");
                Logger.Log(TOURNAMENTS_URL + "/PostScore");
                return failure == "emergencyTimeout" ? Pause(1, 3) : Pause(10, 20);
            }));
    }

    private IEnumerator Send(WebPostResult output, ScorePost post)
    {
        _postingScore = true;
        Fill(post.Score);
        Logger.LogWarning($"PostScoreAPI: Post tournament score leaderboard score: {post.Score} "
            + $"Progressive? {post.ProgressiveCallback != null}");
        var url = post.ProgressiveCallback == null ? TOURNAMENTS_URL + "/PostScore" : ScoreUrl(post.Score);
        yield return new WebPost().Post(output, url, post.Score.HashMessageAndGetForm(), null, 10, 60);
        _postingScore = false;
        _nextPostingScoreTime = Time.Now + SECONDS_BETWEEN_SCORES;
        Logger.LogWarning("PostScoreAPI returned! ");
    }

    /// <summary>Hands the answer on; says why when there is none, so that the score goes out again.</summary>
    private string? ReadScoreReply(string text, ScorePost post)
    {
        if (post.ProgressiveCallback == null)
        {
            if (ReadJson(text, out LeaderboardResponse? board) is { } failure)
                return failure;
            if ((int)board!.e == DEVICEID_GUID_MISMATCH_ERROR_INT)
                return RefuseDevice();
            post.Callback.Raise(board);
            return null;
        }
        if (ReadJson(text, out ProgressiveTournamentResponse? jackpot) is { } fault)
            return fault;
        if (jackpot!.n == DEVICEID_GUID_MISMATCH_ERROR)
            return RefuseDevice();
        if (!jackpot.ValidateMessage(0) || jackpot.g is { } gift && gift.guid != post.Score.g)
            return "could not validate the jackpot's answer";
        post.ProgressiveCallback.Raise(jackpot);
        return null;
    }

    private string RefuseDevice()
    {
        ShowDeviceGuidConflictScreen();
        return DEVICEID_GUID_MISMATCH_ERROR;
    }

    private static void Fill(LeaderboardScore score)
    {
        score.g = DataPersister.instance._data!.guid;
        score.d = HelperMethods.DeviceId;
        score.v = DataVersion.CURRENT;
        score.m = GameConsts.GAME_ID;
    }
}
