using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public sealed partial class SaveFiles
{
    /// <summary>Finds the newest whole record; none for a new player. The log survives a spoiled slot.</summary>
    public PersistedData? Load(out PersistedDataLog log, out string? slotError)
    {
        slotError = null;
        if (LoadFromFile<PersistedDataLog>(GetLogFilename(), out _) is { } found)
        {
            log = found;
            log.FillGaps();
            // a log counts one less than the slot it names; it has no checksum, and a changed digit would name another
            var named = TryLoadingDataFile(log.fileId, log.version, out slotError);
            if (named?.numActions == log.numActions + 1)
                return named;
        }
        else
            log = new PersistedDataLog();
        Logger.LogDetail("loading all possible data files to check for best one.");
        return FindBest(log);
    }

    /// <summary>Reads a JSON file, deciphering it when asked to; null with the reason when that fails.</summary>
    public static T? LoadFromFile<T>(string path, out string? error, bool enciphered = false) where T : class
    {
        error = null;
        var text = ReadText(path);
        T? value = null;
        if (text == null)
            error = "no saved input file data: " + path;
        else if (text.Length == 0)
            error = "read data from input file but it was empty: " + path;
        else
        {
            if (enciphered)
                value = EncryptedMessage.DecryptMessageV2<T>(text);
            else
                Json.TryRead(text, out value);
            if (value == null)
                error = $"failed parsing input file json: input is null: {path}, {text.Length} letters";
        }
        // a new player has no files
        if (error != null && text != null)
            Logger.LogWarning(error);
        return value;
    }

    private PersistedData? FindBest(PersistedDataLog log)
    {
        PersistedData? best = null;
        for (var slot = 0; slot < SLOTS; slot++)
        {
            // the log may be lost or wrong, so each file has to say itself how it is written
            var data = TryLoadingDataFile(slot, version: 0, out _);
            if (data == null || data.numActions <= (best?.numActions ?? -1))
                continue;
            best = data;
            log.fileId = slot;
        }
        if (best != null)
            Logger.Log("found a working data file: "
                + $"level({best.xpLevel}) xp({best.xpAmount}) numActions({best.numActions})");
        return best;
    }

    private PersistedData? TryLoadingDataFile(int slot, int version, out string? error)
    {
        var text = ReadText(GetFilename(slot));
        if (text == null)
            Logger.LogDetail("no saved data.");
        if (string.IsNullOrEmpty(text))
        {
            error = "read data from data file but it was empty";
            return null;
        }
        return StoredRecord.FromSlot(text, version, out error)?.Read(expectedRandomId: 0, out error);
    }

    private static string? ReadText(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogException(e);
            return null;
        }
    }
}
