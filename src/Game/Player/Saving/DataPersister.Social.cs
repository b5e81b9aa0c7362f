/*
 * Links the record with a social account and with the server's id for the player. Both changes are
 * made in memory and reach the disk with a later save.
 */
namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    /// <summary>The player's id on the social network; setting one also tells the game server.</summary>
    public string? _FacebookUserId
    {
        get => _data?.fbUserId;
        // An empty value only clears the id; any other is reported and registered on each
        // assignment, even if it is the same as before.
        set
        {
            Logger.Log("Facebook: setting fb user id to " + value);
            var connected = !string.IsNullOrEmpty(value);
            if (connected && _log != null)
                _log.fbConxNextTime = default;
            _data?.fbUserId = value;
            if (!connected)
                return;
            TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.channel)
            {
                sub1 = TrackingEventSub1.fb_connect,
                cnt = 1,
            }, sendToOurTrackingSystem: true);
            RemoteSaves.instance?.RegisterSocialNetworkId(value!, SocialNetworkType.Facebook, OnFbConnected);
        }
    }

    /// <summary>Keeps the present record under an account's id; the server moves the guest's gifts to it.</summary>
    public void GoOnAs(string? guid)
    {
        if (guid.IsEmpty() || guid == _data!.guid)
            return;
        // Has to be kept before guid is overwritten: going from a to b leaves a here. The check
        // above stops a repeated b from taking its place.
        _data.formerGuid = _data.guid;
        _data.guid = guid;
        RemoteSaves.instance?.ResetData();
    }

    private static void OnFbConnected(RemoteSaves.RegisterSocialNetworkResponse response)
    {
        if (response == RemoteSaves.RegisterSocialNetworkResponse.Error)
            Logger.LogWarning("OnFbConnected: error");
        else
            Logger.Log(response == RemoteSaves.RegisterSocialNetworkResponse.RegisteredGuid
                ? "OnFbConnected: registered our current guid"
                : "OnFbConnected: found existing guid");
    }
}
