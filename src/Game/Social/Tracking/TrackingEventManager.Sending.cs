/*
 * Moves queued events to the game server in batches, each kept by its own Upload routine until the
 * server accepts it. Send sets _isSending and Upload clears it on success, which keeps SendLoop
 * from starting another batch meanwhile.
 */
using System.Collections;
using System.Text;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public static partial class TrackingEventManager
{
    private static void Send()
    {
        _isSending = true;
        var batch = new TrackingEvent[Math.Min(_queue.Count, MAX_EVENTS_TO_GROUP)];
        Logger.LogDetail("uEvent batch uploading events: " + batch.Length);
        for (var i = 0; i < batch.Length; i++)
            batch[i] = _queue.Dequeue()!;
        var json = Json.Write(batch);
        // The order is fixed: a version byte, an admin byte, then the checksum directly followed
        // by the JSON it covers.
        byte[] body =
        [
            DataVersion.CURRENT,
            (byte)(DataPersister.IsAdmin ? 1 : 0),
            .. Encoding.UTF8.GetBytes(SimpleHash.Checksum(json) + json),
        ];
        Brain.instance.StartRoutine(Upload(body));
    }

    private static IEnumerator Upload(byte[] bytes)
    {
        // Retries without limit, 30 to 60 seconds apart, as these events have already left the
        // queue.
        while (true)
        {
            using var post = WebRequest.Post(RemoteSaves.USER_TRACKING_DATA_URL + "/event3", bytes);
            yield return post;
            var isTaken = post.Error == null && post.Text == "0";
            if (isTaken)
                break;
            Logger.Log("uEvent batch upload failed. retrying soon. response = " + (post.Error ?? post.Text));
            yield return Wait.Seconds(30 + 30 * Dice.Shared.NextDouble());
        }
        Logger.LogDetail("uEvent batch uploaded successfully");
        _isSending = false;
        _nextSendTime = Time.Now + DELAY_BEFORE_SENDING_EVENT;
    }
}
