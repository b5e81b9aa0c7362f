/*
 * Fills a first-time player's record with the starting coins, keys and machines from GameSettings
 * and GameConsts, and reports those coins and keys as a game_start event. It saves nothing itself;
 * the caller gets the record.
 */
namespace Quillmarsh.Game;

public partial class PersistedData
{
    /// <summary>The record of someone who plays for the first time; the server gives it a guid.</summary>
    public static PersistedData SetupNewData()
    {
        // With no GameConsts instance, a fresh one supplies its built-in defaults, so the keys and
        // first machines below still have a source.
        var consts = GameConsts.instance ?? new GameConsts();
        var data = new PersistedData
        {
            guid = "",
            deviceId = HelperMethods.DeviceId,
            platform = DataPersister.GetPlatform(),
            gameId = GameConsts.GAME_ID,
            startedDate = ServerTimeManager.GetServerTimeUtcNow(safe: true),
            numChanges = 1,
            numCoins = GameSettings.instance.startCoins,
            numCoinsEver = GameSettings.instance.startCoins,
            keyCount = consts.START_KEYS,
            xpLevel = 1,
            sounds = true,
            music = true,
            unlockedMachines = [.. consts.INITIAL_THEMES],
        };
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.collect, TrackingEventType.game_start)
        {
            coin_source = (ulong)data.numCoins,
            key_source = (ulong)consts.START_KEYS,
        }, sendToOurTrackingSystem: true);
        return data;
    }
}
