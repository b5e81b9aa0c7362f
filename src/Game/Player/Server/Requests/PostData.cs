using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// A request form that already says who asks. Its fields are few, so requests also use them for other values than their
/// names say.
/// </summary>
public class PostData : PostForm
{
    public PostData(bool generateRandomId = false)
    {
        deviceId = HelperMethods.DeviceId;
        if (DataPersister.HasGuid)
            guid = DataPersister.instance._data!.guid;
        registerDevice = Time.Now < RemoteSaves.DEVICEID_GUID_REGISTER_GAME_START_TIME ? 1 : 0;
        if (generateRandomId)
            GenerateRandomId();
    }
}
