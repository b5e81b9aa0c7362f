using System.Diagnostics;
using System.Text;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// No frame follows the end of a run, so its last upload cannot be a routine.
public partial class RemoteSaves
{
    private const double SECONDS_THE_END_MAY_WAIT = 3;

    private WebRequest? _lastUpload;

    private void SaveForTheLastTime(string json, string checkSum)
    {
        var waited = Stopwatch.StartNew();
        // both carry the same version, so the server would keep whichever comes later
        WaitForUpload();
        _lastUpload = WebRequest.Post(SAVE_PUT_URL, new SaveUpload { record = Encoding.UTF8.GetBytes(json), checksum = checkSum }.ToBytes());
        WaitForUpload();
        Logger.Log("RemoteSaves: last upload: " + (_lastUpload.IsDone ? _lastUpload.Error ?? "answered" : "no answer in time"));

        void WaitForUpload()
        {
            while (_lastUpload is { IsDone: false } && waited.Elapsed.TotalSeconds < SECONDS_THE_END_MAY_WAIT)
                Thread.Sleep(2);
        }
    }
}
