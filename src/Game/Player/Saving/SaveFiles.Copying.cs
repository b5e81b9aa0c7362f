namespace Quillmarsh.Game;

public sealed partial class SaveFiles
{
    /// <summary>Takes another folder's saves over; false when its log or its last reply is missing.</summary>
    public bool CopyFrom(SaveFiles source)
    {
        if (!File.Exists(source.GetLogFilename()) || !File.Exists(source.GetLastSaveResponseFilename()))
            return false;
        Directory.CreateDirectory(folder);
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
