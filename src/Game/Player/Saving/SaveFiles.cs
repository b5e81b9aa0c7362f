using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A player's files in one folder: five rotating slots, a log that names the newest, the last reply.</summary>
public sealed partial class SaveFiles(string folder)
{
    public const int SLOTS = 5;

    private static readonly UTF8Encoding Utf8 = new(false);

    public string Folder => folder;

    // Not programs, whatever the ending says: players' folders hold their saves under these names.
    public string GetFilename(int id) => $"{folder}/Save_{id}.exe";

    public string GetLogFilename() => $"{folder}/Save_Log.exe";

    public string GetLastSaveResponseFilename() => $"{folder}/Cache.exe";

    /// <summary>The last record of the server that could not be read.</summary>
    public string GetSpoiledFilename() => $"{folder}/Save_Spoiled.exe";

    /// <summary>The record as it is stored and uploaded, under a fresh request id.</summary>
    public static string Serialize(PersistedData data)
    {
        data.rid = Random.Shared.Next(int.MinValue, int.MaxValue);
        data.hash = null;
        return Json.Write(data);
    }

    /// <summary>Writes the next slot, then the log that names it: a crash in between costs one save at most.</summary>
    public void Write(PersistedData data, string json, string checksum, PersistedDataLog log)
    {
        var actionsBefore = data.numActions - 1;
        var slot = actionsBefore % SLOTS;
        WriteToDisk(GetFilename(slot), json, checksum);
        log.fileId = slot;
        // Loading expects one less here than in the slot, else the log is an older one.
        log.numActions = actionsBefore;
        WriteLog(log);
    }

    public void WriteLog(PersistedDataLog log) => WriteToDisk(GetLogFilename(), Json.Write(log), checksum: null);

    /// <summary>Puts a whole text into place at once: readers find the old file or the new one, never a part.</summary>
    public static void WriteToDisk(string path, string contents, string? checksum)
    {
        var fresh = path + ".new";
        using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            OwnerOnly.CloseToOthers(fresh);
            file.Write(Utf8.GetBytes(checksum + contents));
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }
}
