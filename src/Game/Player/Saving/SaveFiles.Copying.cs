namespace Quillmarsh.Game;

public sealed partial class SaveFiles
{
    /// <summary>
    /// Takes another folder's saves in place of its own; false, with nothing changed, when that lacks its log, its last
    /// reply or the slot that the log names, or when the disk refuses the copies.
    /// </summary>
    public bool CopyFrom(SaveFiles source)
    {
        var log = LoadFromFile<PersistedDataLog>(source.GetLogFilename(), out _);
        if (log == null || !File.Exists(source.GetFilename(log.fileId))
            || !File.Exists(source.GetLastSaveResponseFilename()))
            return false;
        var files = source.All().Zip(All(), (from, to) => (From: from, To: to, Fresh: to + ".new")).ToArray();
        try
        {
            // The former files stay until all the new ones lie beside them.
            Directory.CreateDirectory(folder);
            foreach (var file in files)
                if (File.Exists(file.From))
                    File.Copy(file.From, file.Fresh, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning("the save files could not be copied: " + e.Message);
            return false;
        }
        foreach (var file in files)
            if (File.Exists(file.From))
                File.Move(file.Fresh, file.To, overwrite: true);
            else
                // a slot of the former player that stayed could win the next load
                File.Delete(file.To);
        return true;
    }

    public void Delete()
    {
        foreach (var path in All())
            File.Delete(path);
    }

    private IEnumerable<string> All() =>
        [GetLogFilename(), GetLastSaveResponseFilename(), .. Enumerable.Range(0, SLOTS).Select(GetFilename)];
}
