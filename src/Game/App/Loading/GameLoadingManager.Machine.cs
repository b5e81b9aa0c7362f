/*
 * Runs the second half of start-up: the machine first, then what can wait for it.
 * LoadSlotMachineAssets picks a machine by aspect ratio, and its load callback starts
 * LoadNonEssentialAssets. That one sets _loaded, starts the music, waits for Brain's check and
 * only then ends the loading screen.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class GameLoadingManager
{
    private IEnumerator LoadSlotMachineAssets()
    {
        _spewManager?.Spawn();
        _bigWinText?.Spawn();
        yield return null;

        var widescreenFrom = _gameSettings._isBrisbow
            ? Brain.ASPECT_RATIO_FOR_WIDESCREEN_SLOTMACHINE_BRISBOW
            : Brain.ASPECT_RATIO_FOR_WIDESCREEN_SLOTMACHINE;
        _tabletSlotMachine = Brain._aspectRatio < widescreenFrom;
        var machine = _tabletSlotMachine && _footprint.tablet.IsNotEmpty() ? _footprint.tablet : _footprint.phone;
        // The callback runs once the template has arrived, so the brain knows its machine before
        // LoadNonEssentialAssets begins.
        yield return Load(machine, made =>
        {
            Brain.instance._slotMachine = made?.Get<SlotMachine>();
            StartRoutine(LoadNonEssentialAssets());
        });
        // Nothing waits for this load; it takes its turn in the loader while start-up goes on.
        if (_footprint.reelsConfigData.IsNotEmpty())
            AsynchronousLoadingManager.RequestGameObjectLoad(_footprint.reelsConfigData);
    }

    private IEnumerator LoadNonEssentialAssets()
    {
        // makes itself the shared instance
        _ = new Tracking(Brain.instance);
        // Must be set before the wait on CheckFullyLoaded below, since the loader's part counts
        // towards being fully loaded.
        _loaded = true;
        if (_gameSettings.GetGlobalAudio() is { } sounds)
        {
            AudioPlayer.instance?.SetGlobalAudio(sounds);
            UiManager.instance?.PlayFirstMusic();
        }
        UILobby.instance?._extraTimeToLoadTilesStart = (float)Time.Now;
        yield return Brain.instance.StartRoutine(Brain.instance.CheckFullyLoaded());

        if (LoadingBackgroundController._instance is not { } loadingScreen) yield break;
        UiManager.instance?._enteringLobbyAnimationsPlaying = true;
        // the next start's loading bar moves by how long this one took
        DataPersister.instance._log?.llt = (float)Time.Now;
        loadingScreen.LoadingComplete();
        // puts the tiles in view aside, from where they slide in
        if (!_gameSettings._useInfiniteLobby) UILobby.instance?.GetVisibleTilesForSlideIn();
        LobbyTopBar.instance?.Hide(immediately: true);
    }
}
