/*
 * Ties a social-network account to the player through one exchange that is repeated while it
 * fails. Each reply goes through ReadGuidOfAccount, which gives a failure text or null; after
 * null, TakeGuidOfAccount compares the account's guid with the current record and picks the
 * outcome for the callback. A callback can therefore hear Error several times before
 * RegisteredGuid or FoundExistingGuid.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    /// <summary>
    /// Ties a social-network account to the player; the server may know it with another save. Each failed try is told,
    /// and then the outcome.
    /// </summary>
    public void RegisterSocialNetworkId(
        string snId, SocialNetworkType snType, Action<RegisterSocialNetworkResponse>? cb)
    {
        // This only logs: the request is kept, and isReady below holds it back until the brain and
        // the guid are there.
        if (!IsReady)
            Logger.Log($"RemoteSaves: tried to register social network id ({snId}), "
                + "but looks like brain is not fully loaded, so delaying");
        // Shared by the steps below and set anew by each ask, so the reported seconds cover the
        // latest try without the waits before it.
        var start = 0.0;
        StartRoutine(AskUntilAnswered(
            isReady: () => IsReady,
            ask: output =>
            {
                Logger.Log("RemoteSaves: registering social network id: " + snId);
                start = Time.Now;
                // Built anew for each try, because PostData looks at the clock: a try at 20
                // seconds sends registerDevice 1, a repeat at 40 sends 0. The access token is also
                // read afresh.
                var data = new PostData { snId = snId, snType = (int)snType };
                return PostOnce(output, REGISTER_SN_URL,
                    [.. data.HashMessageAndGetForm(), new("access_token", SocialNetworkFacebook.AccessToken ?? "")]);
            },
            read: text =>
            {
                // Reported before the reply is checked, so a reply that is then refused leaves a
                // timing event as well as an error event.
                var timing = Timing("Register-Social-Network", Time.Now - start);
                timing.sub4 = "appServer";
                timing.sub5 = Reachability;
                TrackingEngine.UploadEvent(timing, sendToOurTrackingSystem: true);
                var failure = ReadGuidOfAccount(text, out var response);
                if (failure == null)
                    cb.Raise(TakeGuidOfAccount(response!));
                return failure;
            },
            failed: (failure, _) =>
            {
                Logger.Log($"RegisterSocialNetworkIdCor {REGISTER_SN_URL} : {failure}");
                TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
                {
                    sub1 = TrackingEventSub1.error,
                    sub6 = "Register-Social-Network",
                    val = Time.Now - start,
                    txt_val = failure,
                }, sendToOurTrackingSystem: true);
                CheckConnection();
                cb.Raise(RegisterSocialNetworkResponse.Error);
                // who has logged out waits for no answer, and a save that belongs to another account stays there
                return SocialNetworkFacebook.AccessToken == null || failure.StartsWith("403", StringComparison.Ordinal)
                    ? null
                    : Pause(3, 6);
            }));
    }

    private static string? ReadGuidOfAccount(string text, out GuidResponse? response)
    {
        response = null;
        if (text.Length == 0)
            return "RegisterSocialNetworkIdCor null post text";
        if (!Json.TryRead(text, out response) || response == null)
            return "RegisterSocialNetworkIdCor could not parse guid response json";
        // The failure text is both logged and uploaded, so it carries the length of the reply and
        // not its content.
        if (!response.ValidateMessage(expectedRandomId: 0))
            return "RegisterSocialNetworkIdCor guid response failed hash check. " + Unread(text);
        return string.IsNullOrEmpty(response.deviceId) ? "RegisterSocialNetworkIdCor error response" : null;
    }

    /// <summary>
    /// With record guid "A", a reply with hasData and guid "B" opens the dialog; one with guid "A",
    /// or without hasData, uploads the save and counts as registered. Expects a reply that
    /// ReadGuidOfAccount has passed.
    /// </summary>
    private static RegisterSocialNetworkResponse TakeGuidOfAccount(GuidResponse response)
    {
        var record = DataPersister.instance._data!;
        // The server may have laid out the gift for connecting, and others wait for the account.
        instance!._nextGiftCheckTime = 0;
        if (!response.hasData || response.guid == record.guid)
        {
            Logger.Log(response.hasData
                ? "RegisterSocialNetworkIdCor guid was the same."
                : "RegisterSocialNetworkIdCor new social network registered for this guid");
            DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: false);
            return RegisterSocialNetworkResponse.RegisteredGuid;
        }
        Logger.Log("RegisterSocialNetworkIdCor changed the guid");
        // Reports the guid played until now; the record itself is not changed in this method.
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.changed_guid,
            sub6 = "Register-Social-Network",
            txt_val = record.guid,
        }, sendToOurTrackingSystem: true);
        // 2 lets the player choose between the two saves, also when the login was kept from an earlier run.
        UiManager._facebookConnectedCloudSync = 2;
        UiManager.instance.OrNull()?.GotExistingGuidSoShowDialogAndLoadExistingSave(response.guid!, autoLoadSave: false,
            response.pdJson ?? "", expectedRandomId: 0);
        return RegisterSocialNetworkResponse.FoundExistingGuid;
    }
}
