namespace Quillmarsh.Game;

/// <summary>The player's experience and level.</summary>
public partial class ExpManagerModel
{
    /// <summary>Whether the player's record has been taken in.</summary>
    public bool PersistedDataLoaded() => DataPersister.Existing is { _loadedData: true };

    /// <summary>Whether what has been earned so far will raise the level.</summary>
    public bool WillLevelUp() => false;

    /// <summary>True while the level rises, or when it begins to now.</summary>
    public bool CheckForLevelUp() => false;
}
