using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const double SECONDS_BETWEEN_SCORES = 5;

    public bool _postingScore;
    public bool _postingScoreWaiting;
    public double _nextPostingScoreTime;
    private ScorePost? _queuedScore;

    /// <summary>A score with those who wait for its answer; a progressive tournament answers in its own way.</summary>
    private sealed record ScorePost(LeaderboardScore Score, Action<LeaderboardResponse>? Callback, Action<ProgressiveTournamentResponse>? ProgressiveCallback);

    /// <summary>Posts a running score. At most one is on its way; of those behind it only the newest goes out.</summary>
    public void PostTournamentScore(Action<LeaderboardResponse>? cb, string tournamentKey, double score, double totalBetAmount,
        Action<ProgressiveTournamentResponse>? progressiveCb)
    {
        if (_apiLocked)
            return;
        Join(tournamentKey);
        var post = new ScorePost(new LeaderboardScore { k = tournamentKey, s = score, b = totalBetAmount }, cb, progressiveCb);
        if (_postingScore)
            _queuedScore = post;
        else if (Time.Now < _nextPostingScoreTime)
        {
            _queuedScore = post;
            if (!_postingScoreWaiting)
                StartRoutine(WaitToPostScore(post));
        }
        else
            StartRoutine(PostScore(post));
    }

    /// <summary>A player's score as the server wants it, only not sealed yet.</summary>
    internal static LeaderboardScore NewScore(string tournamentKey, double score, double totalBetAmount)
    {
        var post = new LeaderboardScore { k = tournamentKey, s = score, b = totalBetAmount };
        Fill(post);
        return post;
    }

    /// <summary>Where a running score goes.</summary>
    internal static string ScoreUrl(LeaderboardScore score) =>
        TOURNAMENTS_URL + (TournamentDataManager.GetTournamentTypeForKey(score.k) == "progressive" ? "/PostProgressiveScore" : "/PostScore");

    private void Join(string tournamentKey)
    {
        if (!_tournamentsJoined.Contains(tournamentKey))
            _tournamentsJoined.Add(tournamentKey);
    }

    private IEnumerator WaitToPostScore(ScorePost post)
    {
        if (Time.Now < _nextPostingScoreTime)
        {
            _postingScoreWaiting = true;
            yield return Wait.Seconds(_nextPostingScoreTime - Time.Now);
        }
        _postingScoreWaiting = false;
        if (_postingScore)
            _queuedScore ??= post;
        else
            yield return PostScore(_queuedScore ?? post);
    }

    private IEnumerator PostScore(ScorePost post)
    {
        _postingScore = true;
        _queuedScore = null;
        while (!DataPersister.HasGuid)
            yield return Wait.Seconds(1);
        var isProgressive = post.ProgressiveCallback != null;
        Fill(post.Score);
        Logger.LogWarning($"PostScoreAPI: Post tournament score leaderboard score: {post.Score} Progressive? {isProgressive}");
        var output = new WebPostResult();
        var url = TOURNAMENTS_URL + (isProgressive ? "/PostProgressiveScore" : "/PostScore");
        yield return new WebPost().Post(output, url, post.Score.HashMessageAndGetForm(), null, 10, 60);
        _nextPostingScoreTime = Time.Now + SECONDS_BETWEEN_SCORES;
        Logger.LogWarning("PostScoreAPI returned! ");

        var next = (ScorePost?)null;
        if (ReadScoreReply(output, post) is { } failure)
        {
            Logger.Log($"PostTournamentScore: failed: error({failure})");
            Logger.Log(TOURNAMENTS_URL + "/PostScore");
            var gaveUp = failure.Contains("emergencyTimeout", StringComparison.Ordinal);
            yield return gaveUp ? Pause(1, 3) : Pause(10, 20);
            next = gaveUp ? null : post;
        }
        next = _queuedScore ?? next;
        _queuedScore = null;
        _postingScore = false;
        if (next != null && !_apiLocked)
            StartRoutine(WaitToPostScore(next));
    }

    /// <summary>Hands the answer on; says why when there is none, so that the score goes out again.</summary>
    private string? ReadScoreReply(WebPostResult output, ScorePost post)
    {
        if (output.error != null)
            return output.error;
        var text = output.www?.Text;
        if (string.IsNullOrEmpty(text))
            return "empty result";
        if (post.ProgressiveCallback != null)
        {
            if (!Json.TryRead<ProgressiveTournamentResponse>(text, out var jackpot) || jackpot == null)
                return "could not parse json: " + Unread(text);
            if (jackpot.n == DEVICEID_GUID_MISMATCH_ERROR)
                StopPostingScores();
            else if (!jackpot.ValidateMessage(0) || jackpot.g is { } gift && gift.guid != post.Score.g)
                return "could not validate the jackpot's answer";
            else
                post.ProgressiveCallback.Raise(jackpot);
            return null;
        }
        if (!Json.TryRead<LeaderboardResponse>(text, out var board) || board == null)
            return "could not parse json: " + Unread(text);
        if ((int)board.e == DEVICEID_GUID_MISMATCH_ERROR_INT)
            StopPostingScores();
        else
            post.Callback.Raise(board);
        return null;
    }

    private void StopPostingScores()
    {
        ShowDeviceGuidConflictScreen();
        _queuedScore = null;
        _nextPostingScoreTime = Time.Now;
    }

    private static void Fill(LeaderboardScore score)
    {
        score.g = DataPersister.instance._data!.guid;
        score.d = HelperMethods.DeviceId;
        score.v = DataVersion.CURRENT;
        score.m = GameConsts.GAME_ID;
    }
}
