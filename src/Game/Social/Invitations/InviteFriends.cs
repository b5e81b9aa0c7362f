/*
 * Runs an invitation as a coroutine on Brain, because the player's guid and a short link may both
 * take time to arrive. The two buttons share Invite, which waits for the guid, gets the link,
 * tries to shorten it and only then calls SendEmail or SendText. These put the link into their
 * text. A text message, and a letter for which no mail program opens, end in Copy, which uses the
 * clipboard. Each way out reports one event, as "send" or "copy".
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Invites a friend with a link to the server's page: by e-mail, or by a text to paste into any messenger.
/// </summary>
public static class InviteFriends
{
    private const string _emailSubject = "Try this fun slots game!";
    private const string _emailText = "I just played Quillmarsh and it was fantastic.\nGet it now, it's FREE!\n%URL%";
    private const string _smsText = "Check out this fun slots game! %URL%";
    private const float SHORTENER_TIMEOUT = 5;

    /// <summary>
    /// The number itself goes into the link, 3 for a text message for example, so these values must
    /// stay as they are.
    /// </summary>
    public enum FriendRequestType
    {
        None = 0,
        Facebook = 1,
        Email = 2,
        TextMessage = 3,
    }

    public static void EmailFriendButtonPressed() =>
        Brain.instance.StartRoutine(Invite(FriendRequestType.Email, SendEmail));

    public static void TextFriendButtonPressed() =>
        Brain.instance.StartRoutine(Invite(FriendRequestType.TextMessage, SendText));

    private static IEnumerator Invite(FriendRequestType type, Action<string> send)
    {
        yield return WaitForGuid();
        var link = RemoteSaves.GetFriendInviteUrl((int)type);
        // The callback replaces the link only on success; with no shortener, or after a failed
        // request, the long one is sent.
        yield return ShortenUrl(link, shorter => link = shorter);
        // The invitation goes on in another program, which may stand upright.
        SocialNetworkFacebook.SetPortraitEnabled();
        send(link);
    }

    private static IEnumerator WaitForGuid()
    {
        if (DataPersister.HasGuid)
            yield break;
        var waiting = DownloadingAndErrorDialog.DialogState.DownloadingTuningData;
        Brain.instance.ShowDownloadingAndErrorDialog(waiting, "inviting friends but no guid yet",
            onOneButtonCb: null, oneButtonText: null, genericError: null, customTitle: null,
            stillShowTopBar: false, closeFromBlack: false);
        // Looks again once a frame and ends only when the guid is there; then the dialog is found
        // by the same state that opened it.
        while (!DataPersister.HasGuid)
            yield return null;
        DownloadingAndErrorDialog.GetInstance(waiting)?.HideImmediately();
    }

    private static IEnumerator ShortenUrl(string url, Action<string> successCb)
    {
        if (GameConsts.SHORTENER.IsEmpty())
            yield break;
        var token = Uri.EscapeDataString(GameConsts.SHORTENER_TOKEN);
        // Escaped, because a bare "&" in the link would end the longUrl parameter early; as "%26"
        // it stays part of it.
        var longUrl = Uri.EscapeDataString(url);
        using var request = WebRequest.Get(
            $"{GameConsts.SHORTENER}/v3/shorten?access_token={token}&format=txt&longUrl={longUrl}", SHORTENER_TIMEOUT);
        yield return request;
        // The error's own words may hold the address, and with it the token.
        if (request.Error == null && Uri.TryCreate(request.Text.Trim(), UriKind.Absolute, out var link)
            && link.Scheme is "http" or "https")
            successCb(link.AbsoluteUri);
        else
            Logger.Log($"InviteFriends: no short link (status {request.Status})");
    }

    /// <summary>
    /// The result of OptionsScreen.SendEmail decides: true reports "send", false leaves the same
    /// body on the clipboard, with the link already in it.
    /// </summary>
    private static void SendEmail(string url)
    {
        var body = _emailText.Replace("%URL%", url);
        if (OptionsScreen.SendEmail(to: "", _emailSubject, body))
            Report(TrackingEventSub1.email, "send");
        else
            Copy(body, TrackingEventSub1.email,
                "No mail program was found, so the invitation was copied. Paste it into a letter.");
    }

    private static void SendText(string url) => Copy(_smsText.Replace("%URL%", url), TrackingEventSub1.sms,
        "The invitation was copied. Paste it into a message to your friend.");

    private static void Copy(string text, TrackingEventSub1 channel, string notice)
    {
        Report(channel, "copy");
        Handover.Copy(text, "Invite a friend", notice);
    }

    private static void Report(TrackingEventSub1 channel, string how) =>
        TrackingEngine.UploadEvent(new(TrackingEventCategory.channel)
        {
            sub1 = channel,
            sub2 = TrackingEventSub2.invite,
            sub6 = how,
            cnt = 1,
            mmpName = "invite_sent",
        }, sendToOurTrackingSystem: true);
}
