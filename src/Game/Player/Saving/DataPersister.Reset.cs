namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    /// <summary>Begins as a new player does, and tells everybody.</summary>
    public void StartAnew()
    {
        SetupNewData();
        OnDataLoaded();
    }
}
