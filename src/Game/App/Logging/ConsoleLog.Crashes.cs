using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class ConsoleLog
{
    private string _crashFile = Path.Combine(Device.Current.DataFolder, "crash.log");

    /// <summary>Called first when nothing has handled an exception.</summary>
    public static event Action<object, UnhandledExceptionEventArgs>? _onUnhandledException;

    // The process ends right after this, so the dump waits on the disk for the next start.
    internal void OnUnresolvedException(object sender, UnhandledExceptionEventArgs details)
    {
        _onUnhandledException.Raise(sender, details);
        if (details.ExceptionObject is Exception e) Logger.LogException(e);
        else Logger.LogError("OnUnresolvedException: Unknown Exception Type: "
            + (details.ExceptionObject ?? "unknown"));
        try
        {
            SaveFiles.WriteToDisk(_crashFile, MakeDump(), checksum: null);
        }
        catch (IOException failure)
        {
            Logger.LogError("could not keep the crash's log: " + failure.Message);
        }
    }

    private void SendLastCrash()
    {
        if (!File.Exists(_crashFile)) return;
        var dump = File.ReadAllText(_crashFile);
        File.Delete(_crashFile);
        RemoteSaves.instance?.UploadLogDump(dump, RemoteSaves.LogDumpType.GenericError);
    }
}
