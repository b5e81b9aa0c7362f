namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    /// <summary>Copies the saves to a folder or, when loading, back from it; false if there is no whole game.</summary>
    public bool CopySaves(string folder, bool load) =>
        load ? _files.CopyFrom(new SaveFiles(folder)) : new SaveFiles(folder).CopyFrom(_files);

    /// <summary>Makes the next start a new player's.</summary>
    public void DeleteSaveFiles() => _files.Delete();
}
