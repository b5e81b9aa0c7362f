using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    /// <summary>Keys of the tournaments whose final score is on its way.</summary>
    public HashSet<string> _PostTournamentScoreFinal = [];

    /// <summary>Posts the score that a tournament ends with, unless one is on its way already.</summary>
    public void PostTournamentScoreFinal(
        Action<TournamentUserScore>? cb, string tournamentKey, double score, double totalBetAmount)
    {
        var final = new LeaderboardScore { k = tournamentKey, s = score, b = totalBetAmount };
        if (!_PostTournamentScoreFinal.Add(tournamentKey))
        {
            Logger.Log("PostTournamentScoreFinal: already in progress. " + final);
            return;
        }
        StartRoutine(AskUntilAnswered(
            // until the server has what a guest brings along, it would tell and pay how his account has ended
            isReady: () => !_apiLocked && DataPersister.HasGuid && DataPersister.instance._data!.formerGuid.IsEmpty(),
            ask: output =>
            {
                Fill(final);
                final.rid = Random.Shared.Next(int.MinValue, int.MaxValue);
                return new WebPost().Post(output, TOURNAMENTS_URL + "/PostScoreFinal",
                    final.HashMessageAndGetForm(), bytes: null, timeout: 10, emergencyTimeout: 60);
            },
            read: text =>
            {
                if (ReadFinalScore(text, final.rid, out var result) is { } failure)
                    return failure;
                Logger.Log("PostTournamentScoreFinalCor: got response! " + result);
                _PostTournamentScoreFinal.Remove(tournamentKey);
                cb.Raise(result!);
                return null;
            },
            failed: (failure, _) =>
            {
                Logger.Log($"PostTournamentScoreFinal: failed: error({failure})");
                Logger.Log(TOURNAMENTS_URL + "/PostScoreFinal");
                return Pause(least: 1, most: 3);
            }));
    }

    private string? ReadFinalScore(string text, int rid, out TournamentUserScore? result)
    {
        if (ReadJson(text, out result) is { } failure)
            return failure;
        // The server tells this error in the score's place.
        if ((int)result!.score == DEVICEID_GUID_MISMATCH_ERROR_INT)
            return RefuseDevice();
        return result.ValidateMessage(rid) ? null : "could not validate message: " + Unread(text);
    }
}
