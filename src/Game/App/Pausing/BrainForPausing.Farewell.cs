using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class BrainForPausing
{
    private const double SECONDS_FOR_ANSWERS = 2;

    /// <summary>
    /// Sends what the server has still to hear: no later frame may do it. The points come first, since their tournament
    /// may end meanwhile.
    /// </summary>
    private static void SayFarewell()
    {
        List<WebRequest> sent = [];
        WebRequest.Began += sent.Add;
        foreach (var score in TournamentDataManager.instance.OrNull()?.TakeUnsentScores() ?? [])
            WebRequest.PostForm(RemoteSaves.ScoreUrl(score), score.HashMessageAndGetForm());
        RemoteSaves.instance?.OvertakeSave();
        DataPersister.instance.SaveData(forceUploadSave: true);
        TrackingEventManager.SendNow();
        WebRequest.Began -= sent.Add;
        // the end of the scene cancels whatever is still on its way
        SpinWait.SpinUntil(() => sent.TrueForAll(request => request.IsDone), TimeSpan.FromSeconds(SECONDS_FOR_ANSWERS));
    }
}
