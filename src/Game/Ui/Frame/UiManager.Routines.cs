using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Small flows that outlive whoever asks for them: a prize is often still on its way when its window has gone.
public partial class UiManager
{
    /// <summary>How far a prize has come on its way, from 0 to 1.</summary>
    public Curve _prizeMoveCurve = Curve.EaseInOut();

    /// <summary>How far aside a prize swings on its way, from 0 to 1.</summary>
    public Curve _prizeMoveCurveUp = new() { Keys = [new(0, 0, 4, 4), new(0.5f, 1, 0, 0), new(1, 0, -4, -4)] };

    private const double SECONDS_BETWEEN_UNLOADS = 3;

    private double _nextUnload;

    /// <summary>Flies a prize to a place in a bow, in front of everything between.</summary>
    public void GenericMoveTransformInArc(Node prize, Vector3 endPos, float totalTime,
        float arcAmount, Action? onDoneCb) =>
        StartRoutine(GenericMoveTransformInArcCor(prize, endPos, totalTime, arcAmount, onDoneCb));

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
        TournamentDataManager.instance.OrNull()?.LoadTournaments(resetFirstLoad: false);
    }

    /// <summary>Frees what nothing uses, unless that happened a moment ago; answers the routine to wait for.</summary>
    public Routine? UnloadAssets(float delay, bool ignoreTimer)
    {
        if (!ignoreTimer && Time.Now < _nextUnload)
            return null;
        _nextUnload = Time.Now + SECONDS_BETWEEN_UNLOADS;
        return StartRoutine(Unload(delay));
    }

    private IEnumerator GenericMoveTransformInArcCor(Node prize, Vector3 end, float totalTime,
        float arcAmount, Action? onDoneCb)
    {
        var start = prize.Position;
        var depth = Math.Min(start.Z, end.Z) - 100;
        start.Z = depth;
        end.Z = depth;
        prize.Position = start;
        var way = end - start;
        var aside = way == Vector3.Zero
            ? Vector3.Zero
            : Vector3.Cross(Vector3.Normalize(way), Vector3.UnitZ) * arcAmount;
        aside.Z = 0;
        var elapsed = 0f;
        do
        {
            yield return null;
            if (!prize.Exists())
                yield break;
            elapsed += Time.Delta;
            var t = elapsed / totalTime;
            prize.Position = Vector3.Lerp(start, end, Math.Clamp(_prizeMoveCurve.At(t), 0, 1))
                + aside * Math.Clamp(_prizeMoveCurveUp.At(t), 0, 1);
        }
        while (elapsed < totalTime);
        onDoneCb?.Invoke();
    }

    private IEnumerator EnterThemeDelayedCor(UITileNew tile)
    {
        while (_currentFullScreenWindow != null)
            yield return null;
        if (tile.Exists())
            tile.OnPointerClick();
    }

    private static IEnumerator Unload(float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        yield return Assets.ReleaseUnused();
        yield return null;
        // in the background, so that no frame waits for it
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }
}
