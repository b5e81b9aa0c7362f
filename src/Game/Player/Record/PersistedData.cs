namespace Quillmarsh.Game;

/// <summary>The player's saved record; every field travels to the slots and to the server under its own name.</summary>
public partial class PersistedData : PersistedDataSaveFile
{
    public string? guid;

    /// <summary>The record's guid before a login, until the server has moved what waits under it.</summary>
    public string? formerGuid;
    public int versionNumber = -1;
    public DateTime updateDate;
    public int platform;
    public string? fbUserId;
    public DateTime startedDate;
    public DateTime createdDate;
    public int numSessions;
    public int numActions;
    public int numSpins;
    public ulong numChanges;
    public int clientGameVersion;
    public string? gameVersion;
    public string? lastGameVersion;
    public string? deviceId;
    public string? gameId;
    public int utcTimeOffset;
    public bool shady;

    public bool music;
    public bool sounds;
    public HashSet<int> completedObjectives = [];

    public override string? GetGuid() => guid;

    public override string GetSaveInfo() =>
        $"level({xpLevel}) xp({xpAmount}) numActions({numActions}) numChanges({numChanges})";
}
