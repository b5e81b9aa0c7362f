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
        // What went out last; a newer score takes its place at the next try.
        var sent = post;
        StartRoutine(AskUntilAnswered(
            isReady: () => !_apiLocked && !_postingScore && Time.Now >= _nextPostingScoreTime && DataPersister.HasGuid,
            ask: output =>
            {
                sent = _unansweredScores.GetValueOrDefault(key) ?? sent;
                return Send(output, sent);
            },
            read: text =>
            {
                var failure = ReadScoreReply(text, sent);
                if (failure != null)
                    return failure;
                _unansweredScores.Remove(key, out var newest);
                if (newest != null && newest != sent)
                    Post(newest);
                return null;
            },
            failed: (failure, _) =>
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
        // The first post to a jackpot has no progressive callback: it only tells that the player has come.
        var url = post.ProgressiveCallback == null ? TOURNAMENTS_URL + "/PostScore" : ScoreUrl(post.Score);
        yield return new WebPost().Post(output, url, post.Score.HashMessageAndGetForm(),
            bytes: null, timeout: 10, emergencyTimeout: 60);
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
            // the refusal comes in place of the seconds that are left
            if ((int)board!.e == DEVICEID_GUID_MISMATCH_ERROR_INT)
                return RefuseDevice();
            post.Callback.Raise(board);
            return null;
        }
        if (ReadJson(text, out ProgressiveTournamentResponse? jackpot) is { } fault)
            return fault;
        // the refusal comes in place of the last winner's name
        if (jackpot!.n == DEVICEID_GUID_MISMATCH_ERROR)
            return RefuseDevice();
        var gift = jackpot.g;
        var isAnothersGift = gift != null && gift.guid != post.Score.g;
        if (!jackpot.ValidateMessage(expectedRandomId: 0) || isAnothersGift)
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
