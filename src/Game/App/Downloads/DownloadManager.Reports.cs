/*
 * Uploads host, file name and duration for a random sample of transfers; DownloadFileCor calls it
 * once the bytes have passed their check.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadManager
{
    private const double REPORTED_SHARE = 0.02;

    // A few transfers are enough to know how fast players' lines are.
    internal static void ReportTime(DownloadRequest request, string host, double seconds)
    {
        // A draw above 0.02 ends here, so about one transfer in fifty is reported.
        if (Dice.Shared.NextDouble() > REPORTED_SHARE) return;
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.download_time,
            sub4 = host,
            sub5 = Device.Current.IsOnline ? "online" : "offline",
            sub6 = request._filename,
            cnt = 1,
            val = seconds,
        }, sendToOurTrackingSystem: true);
    }
}
