namespace Quillmarsh.Game;

/// <summary>The player's saved record; every field travels to the slots and to the server under its own name.</summary>
public partial class PersistedData : PersistedDataSaveFile
{
    public string? guid;

    /// <summary>The record's guid before a login, until the server has moved what waits under it.</summary>
    public string? formerGuid;

    /// <summary>The server's number of the last save; each upload that fails adds one.</summary>
    public int versionNumber = -1;
    public DateTime updateDate;
    public int platform;
    public string? fbUserId;
    public DateTime startedDate;

    /// <summary>Stands in for a missing <see cref="startedDate"/>; the game never sets it.</summary>
    public DateTime createdDate;

    /// <summary>The sessions that began after the player's first spin; a new player has none.</summary>
    public int numSessions;

    /// <summary>How often the record has been saved; of the slots, the one with the most is the newest.</summary>
    public int numActions;
    public int numSpins;

    /// <summary>1 in a new record; the game never counts it up.</summary>
    public ulong numChanges;

    /// <summary>The version of the data; that of the game is <see cref="gameVersion"/>.</summary>
    public int clientGameVersion;
    public string? gameVersion;
    public string? lastGameVersion;
    public string? deviceId;
    public string? gameId;
    public int utcTimeOffset;

    /// <summary>The record is suspicious: a receipt came twice, or the server did not confirm one.</summary>
    public bool shady;

    public bool music;
    public bool sounds;

    /// <summary>The milestones that analytics has been told of, each once.</summary>
    public HashSet<int> completedObjectives = [];

    public override string? GetGuid() => guid;

    public override string GetSaveInfo() =>
        $"level({xpLevel}) xp({xpAmount}) numActions({numActions}) numChanges({numChanges})";
}
