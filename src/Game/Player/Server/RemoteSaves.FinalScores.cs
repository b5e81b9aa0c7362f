using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    /// <summary>Keys of the tournaments whose final score is on its way.</summary>
    public HashSet<string> _PostTournamentScoreFinal = [];

    /// <summary>Posts the score that a tournament ends with, once for each tournament.</summary>
    public void PostTournamentScoreFinal(Action<TournamentUserScore>? cb, string tournamentKey, double score, double totalBetAmount)
    {
        Join(tournamentKey);
        var final = new LeaderboardScore { k = tournamentKey, s = score, b = totalBetAmount };
        if (_PostTournamentScoreFinal.Add(tournamentKey))
            StartRoutine(PostTournamentScoreFinalCor(cb, final));
        else
            Logger.Log("PostTournamentScoreFinal: already in progress. " + final);
    }

    private IEnumerator PostTournamentScoreFinalCor(Action<TournamentUserScore>? cb, LeaderboardScore score)
    {
        TournamentUserScore? result;
        while (true)
        {
            while (_apiLocked || !DataPersister.HasGuid)
                yield return Wait.Seconds(1);
            Fill(score);
            score.rid = Random.Shared.Next(int.MinValue, int.MaxValue);
            var output = new WebPostResult();
            yield return new WebPost().Post(output, TOURNAMENTS_URL + "/PostScoreFinal", score.HashMessageAndGetForm(), null, 10, 60);
            var failure = ReadFinalScore(output, score.rid, out result);
            if (failure == null)
                break;
            if (_apiLocked)
                continue;
            Logger.Log($"PostTournamentScoreFinal: failed: error({failure})");
            Logger.Log(TOURNAMENTS_URL + "/PostScoreFinal");
            yield return Pause(1, 3);
        }
        Logger.Log("PostTournamentScoreFinalCor: got response! " + result);
        _PostTournamentScoreFinal.Remove(score.k!);
        cb?.Invoke(result!);
    }

    private string? ReadFinalScore(WebPostResult output, int rid, out TournamentUserScore? result)
    {
        if (ReadJson(output, out result) is { } failure)
            return failure;
        if ((int)result!.score == DEVICEID_GUID_MISMATCH_ERROR_INT)
        {
            ShowDeviceGuidConflictScreen();
            return DEVICEID_GUID_MISMATCH_ERROR;
        }
        return result.ValidateMessage(rid) ? null : "could not validate message: " + Unread(output.www!.Text);
    }
}
