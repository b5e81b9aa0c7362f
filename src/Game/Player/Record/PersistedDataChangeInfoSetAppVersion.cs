using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Stamps the running game and device into a record; counts the session if the player has ever spun.</summary>
public static class PersistedDataChangeInfoSetAppVersion
{
    public static void Commit(PersistedData record)
    {
        var version = AppVersion.appStoreVersion;
        if (!string.IsNullOrEmpty(record.gameVersion) && record.gameVersion != version)
            record.lastGameVersion = record.gameVersion;
        record.gameVersion = version;
        record.clientGameVersion = DataVersion.CURRENT;
        record.deviceId = HelperMethods.DeviceId;
        record.platform = DataPersister.GetPlatform();
        record.gameId = GameConsts.GAME_ID;
        record.utcTimeOffset = HoursFromUtc(TimeZoneInfo.Local.GetUtcOffset(WallClock.UtcNow));
        if (record.numSpins > 0)
            record.numSessions++;
    }

    /// <summary>Half an hour more and truncated: the server's reports have always counted so.</summary>
    private static int HoursFromUtc(TimeSpan offset) => (int)(offset.TotalHours + 0.5);
}
