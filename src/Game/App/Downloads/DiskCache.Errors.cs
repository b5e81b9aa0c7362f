namespace Quillmarsh.Game;

public partial class DiskCache
{
    private const int REPORT_LENGTH = 200;

    /// <summary>Tells the player and the server that the disk did not take a file.</summary>
    public static void HandleDiskFullException(Exception exception, string? extraInfo)
    {
        if (IsDiskFull(exception))
        {
            Brain.instance.ShowGenericErrorMessage(
                "Error: Your device is out of storage space. "
                    + "Free up space on your device to enable Quillmarsh to load faster.", cb: null, "OK");
            RemoteSaves.instance?.UploadUserError("download_error",
                "device out of storage space", alsoSendLogDump: false);
            return;
        }
        Brain.instance.ShowGenericErrorMessage("Error: " + exception.Message, cb: null, "Retry");
        if (extraInfo != null) Logger.Log("ExtraInfo: " + extraInfo);
        RemoteSaves.instance?.UploadUserError("disk_error",
            HelperMethods.MaxLength(exception.ToString(), REPORT_LENGTH), alsoSendLogDump: false);
    }

    // the system's numbers for "no space left" and "disk full"; their texts differ by language
    internal static bool IsDiskFull(Exception exception) =>
        exception is IOException && (exception.HResult & 0xFFFF) is 28 or 39 or 112;
}
