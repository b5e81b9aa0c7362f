using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>What a save slot may hold: a hashed record that knows whose it is.</summary>
public abstract class PersistedDataSaveFile : ValidatingMessage
{
    /// <summary>The player's server id.</summary>
    public abstract string? GetGuid();

    /// <summary>One line about the record for the load logs.</summary>
    public abstract string GetSaveInfo();
}
