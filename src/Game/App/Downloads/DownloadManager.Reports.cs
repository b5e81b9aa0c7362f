using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadManager
{
    private const double REPORTED_SHARE = 0.02;

    // A few transfers are enough to know how fast players' lines are.
    private static void ReportTime(DownloadRequest request, double seconds)
    {
        if (Random.Shared.NextDouble() > REPORTED_SHARE) return;
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.download_time,
            sub4 = RemoteSaves._s3Server.ToString(),
            sub5 = Device.Current.IsOnline ? "online" : "offline",
            sub6 = request._filename,
            cnt = 1,
            val = seconds,
        }, true);
    }
}
