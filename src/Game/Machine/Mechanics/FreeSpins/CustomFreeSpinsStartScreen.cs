/*
 * Runs as a blocking step at the start of free spins: it plays the entrance music, animates the
 * scatters that won, waits a second, then spawns the theme's screen. The step ends only once that
 * screen no longer exists, so the screen itself decides how long the machine waits.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Holds the machine behind the theme's start screen when free spins are won.</summary>
public sealed class CustomFreeSpinsStartScreen : Component
{
    public Template? _staticScreenPrefab;

    private SlotMachine? _slotMachine;
    private StaticFreeSpinStartScreen? _screen;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnStartFreeSpinsBlocking += ShowScreen;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpinsBlocking -= ShowScreen;
        _screen.OrNull()?.HideImmediately();
    }

    private IEnumerator ShowScreen(int freeSpins)
    {
        // Without a prefab the step ends at once, and free spins start with no music or pause from
        // here.
        if (_staticScreenPrefab == null)
        {
            Logger.LogError("StaticFreeSpinStartScreen not set.");
            yield break;
        }
        AudioPlayer.instance.OrNull()?._globalAudio?._bonusEntranceBgm.Play();
        CheerScatters();
        yield return Wait.Seconds(1);
        _screen = _staticScreenPrefab.Spawn().Get<StaticFreeSpinStartScreen>()!;
        _screen.Show(true);
        // Checked once a frame; a screen that is merely hidden but not destroyed would keep the
        // machine waiting.
        while (_screen.Exists())
            yield return null;
    }

    // Wins are shown only behind the screen, and the player should see first what has opened it.
    private void CheerScatters()
    {
        foreach (var win in _slotMachine!._lastSpinResultSummary?._freeSpinsPaylines ?? [])
        {
            var cells = new PaylineSymbolPositions(win);
            for (var i = 0; i < cells._symbols.Length; i++)
                cells.GetSymbolForIdx(i)?.PlaySymbolAnim(null, null);
        }
    }
}
