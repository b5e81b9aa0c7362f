namespace Quillmarsh.Game;

public sealed partial class SaveFiles
{
    /// <summary>Takes another folder's saves in place of its own; false when that lacks its log, its last reply or the slot that the log names.</summary>
    public bool CopyFrom(SaveFiles source)
    {
        if (LoadFromFile<PersistedDataLog>(source.GetLogFilename(), out _) is not { } log
            || !File.Exists(source.GetFilename(log.fileId)) || !File.Exists(source.GetLastSaveResponseFilename()))
            return false;
        Directory.CreateDirectory(folder);
        // a slot of the former player that stayed could win the next load
        Delete();
        foreach (var (from, to) in source.All().Zip(All()))
            if (File.Exists(from))
                File.Copy(from, to, overwrite: true);
        return true;
    }

    public void Delete()
    {
        foreach (var path in All())
            File.Delete(path);
    }

    private IEnumerable<string> All() =>
        Enumerable.Range(0, SLOTS).Select(GetFilename).Prepend(GetLastSaveResponseFilename()).Prepend(GetLogFilename());
}
