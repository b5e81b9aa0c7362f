using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>Who plays on what, for log dumps.</summary>
    public static string GetClientDebugInfo()
    {
        var record = DataPersister.Existing?._data;
        var guid = record == null ? "" : (record.guid ?? "null");
        // "device" is the kind of machine, and the only one there is.
        return $"""
            GameId: {GameConsts.GAME_ID}
            Version: {AppVersion.fullVersion}
            Device: device, {DeviceModel}
            OS: {Device.Current.System}
            fbId: {record?.fbUserId}
            guid: {guid}
            deviceId: {DeviceId}
            bankBalance: {record?.numCoins ?? 0:F0}
            level,xp: {record?.xpLevel ?? 0},{record?.xpAmount ?? 0:F0}
            themesUnlocked: {record?.unlockedMachines?.Count ?? 0}
            keys: {record?.keyCount ?? 0:0}
            """;
    }
}
