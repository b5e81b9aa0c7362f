using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Fetches an earlier installation's saves into a data folder without any; it overwrites nothing.</summary>
public static class AndroidSaveLocationFix
{
    private const string NAME = nameof(AndroidSaveLocationFix);

    public static string GetInternalPath() => Device.Current.EarlierDataFolder;

    public static string GetLogFilename(string folder) => new SaveFiles(folder).GetLogFilename();

    public static string GetSaveFilename(string folder, int slot) => new SaveFiles(folder).GetFilename(slot);

    /// <summary>Copies the log and the slots; true when all of them are copied.</summary>
    public static bool Fix()
    {
        var here = Device.Current.DataFolder;
        var earlier = GetInternalPath();
        Logger.LogDetail($"{NAME}: {here} vs {earlier}");
        if (here == earlier || !File.Exists(GetLogFilename(earlier)) || File.Exists(GetLogFilename(here)))
            return false;
        var failure = Copy(GetLogFilename(earlier), GetLogFilename(here), "DataLog error");
        // Each slot that arrives may hold the newest record, whatever became of the others.
        for (var slot = 0; slot < SaveFiles.SLOTS; slot++)
            failure = Copy(GetSaveFilename(earlier, slot), GetSaveFilename(here, slot), "SaveLog error, i=" + slot)
                ?? failure;
        if (failure == null)
        {
            Logger.Log(NAME + ": success!");
            return true;
        }
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug, TrackingEventType.error)
        {
            sub3 = NAME,
            sub6 = $"{here} vs {earlier}",
            txt_val = failure,
        }, sendToOurTrackingSystem: true);
        return false;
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
