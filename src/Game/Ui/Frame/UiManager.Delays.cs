using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Small flows that outlive whoever asks for them.
public partial class UiManager
{
    /// <summary>Enters a machine from its tile as soon as all windows are closed.</summary>
    public void EnterThemeDelayed(UITileNew tile) => StartRoutine(EnterThemeDelayedCor(tile));

    /// <summary>A routine that calls after some seconds.</summary>
    public IEnumerator RunAfterDelay(Action? cb, float secondsDelay)
    {
        yield return Wait.Seconds(secondsDelay);
        if (cb != null)
            cb();
        else
            Logger.LogError("UiManager.RunAfterDelay: you are trying to run null action");
    }

    /// <summary>A routine that asks for the tournaments after some seconds.</summary>
    public IEnumerator LoadTournamentsAfterDelay(float delay)
    {
        yield return Wait.Seconds(delay);
        TournamentDataManager.instance.OrNull()?.LoadTournaments(false);
    }

    private IEnumerator EnterThemeDelayedCor(UITileNew tile)
    {
        while (_currentFullScreenWindow != null)
            yield return null;
        if (tile.Exists())
            tile.OnPointerClick();
    }
}
