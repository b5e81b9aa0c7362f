using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Fetches an earlier installation's saves into a data folder without any; it overwrites nothing.</summary>
public static class AndroidSaveLocationFix
{
    private const string NAME = nameof(AndroidSaveLocationFix);

    public static string GetInternalPath() => Device.Current.EarlierDataFolder;

    public static string GetLogFilename(string folder) => new SaveFiles(folder).GetLogFilename();

    public static string GetSaveFilename(string folder, int slot) => new SaveFiles(folder).GetFilename(slot);

    /// <summary>Copies the log and the slots; true when the log is copied, even if a slot then failed.</summary>
    public static bool Fix()
    {
        var here = Device.Current.DataFolder;
        var earlier = GetInternalPath();
        Logger.LogDetail($"{NAME}: {here} vs {earlier}");
        if (here == earlier || !File.Exists(GetLogFilename(earlier)) || File.Exists(GetLogFilename(here)))
            return false;
        var failure = Copy(GetLogFilename(earlier), GetLogFilename(here), "DataLog error");
        var isLogCopied = failure == null;
        for (var slot = 0; slot < SaveFiles.SLOTS && failure == null; slot++)
            failure = Copy(GetSaveFilename(earlier, slot), GetSaveFilename(here, slot), "SaveLog error, i=" + slot);
        if (isLogCopied)
            Logger.Log(NAME + ": success!");
        if (failure == null)
            return true;
        var type = isLogCopied ? TrackingEventType.info : TrackingEventType.error;
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug, type)
        {
            sub3 = NAME,
            sub6 = $"{here} vs {earlier}",
            success = isLogCopied,
            txt_val = isLogCopied ? null : failure,
        }, sendToOurTrackingSystem: true);
        return isLogCopied;
    }

    private static string? Copy(string from, string to, string what)
    {
        try
        {
            if (File.Exists(from) && !File.Exists(to))
                File.Copy(from, to);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return $"{NAME}: {what}. {e}";
        }
    }
}
