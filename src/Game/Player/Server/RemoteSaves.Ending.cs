using System.Text;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// The last save of a run must go out even while another is on its way, and no frame follows that could read a reply.
public partial class RemoteSaves
{
    private const double SECONDS_FOR_THE_SAVE_BEFORE = 1;

    private void SaveAtTheEnd(string json, string checkSum)
    {
        // both carry the same version, so the server keeps whichever comes later
        SpinWait.SpinUntil(() => _lastUpload is not { IsDone: false }, TimeSpan.FromSeconds(SECONDS_FOR_THE_SAVE_BEFORE));
        _lastUpload = WebRequest.Post(SAVE_PUT_URL, new SaveUpload { record = Encoding.UTF8.GetBytes(json), checksum = checkSum }.ToBytes());
    }
}
