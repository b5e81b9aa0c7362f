using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    private const double SECONDS_BETWEEN_UNLOADS = 3;

    private double _nextUnload;

    /// <summary>Frees what nothing uses any more, unless that happened a moment ago; answers the routine to wait for.</summary>
    public Routine? UnloadAssets(float delay, bool ignoreTimer)
    {
        if (!ignoreTimer && Time.Now < _nextUnload) return null;
        _nextUnload = Time.Now + SECONDS_BETWEEN_UNLOADS;
        return StartRoutine(Unload(delay));
    }

    private static IEnumerator Unload(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        yield return Assets.ReleaseUnused();
        yield return null;
        // in the background, so that no frame waits for it
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }
}
