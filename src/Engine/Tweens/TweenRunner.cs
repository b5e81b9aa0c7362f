/*
 * Holds the tweens that are still to be moved and advances them on each Run. The tween's
 * constructor and Restart add to the list, and only Run takes out what has ended, so that indexes
 * hold while callbacks add or kill. A tween that begins calls Replace, which makes others under
 * way on its target give way.
 */
namespace Quillmarsh.Engine;

/// <summary>Moves all tweens on, once a frame, in the order in which they were made.</summary>
internal static class TweenRunner
{
    private static List<Tween> _tweens = [];

    public static void Add(Tween tween)
    {
        // Also renewed for one already listed, so that a restarted tween waits for the next frame
        // too.
        tween.MadeIn = Time.Frame;
        if (tween.IsListed)
            return;
        tween.IsListed = true;
        _tweens.Add(tween);
    }

    public static void Run()
    {
        // Counted beforehand, as callbacks may add tweens during the loop.
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            if (tween.IsDone || tween.Inside != null || tween.MadeIn == Time.Frame)
                continue;
            try
            {
                tween.Advance();
            }
            catch (Exception e)
            {
                Log.Exception(e, $"tween on {tween.Target}");
                // One that throws is ended, so that it neither stops the others nor throws again
                // next frame.
                tween.Kill();
            }
        }

        var kept = 0;
        for (var i = 0; i < _tweens.Count; i++)
        {
            var tween = _tweens[i];
            // An inner tween stays until its outermost sequence is done, since a further pass or a
            // run backwards may need it again.
            if (Outermost(tween).IsDone)
                tween.IsListed = false;
            else
                _tweens[kept++] = tween;
        }
        _tweens.RemoveRange(kept, _tweens.Count - kept);
    }

    /// <summary>Takes the value that a tween is about to change from the older ones that still change it.</summary>
    public static void Replace(Tween newer)
    {
        if (newer.Target == null)
            return;
        // Those still in their delay are left out; they call Replace themselves when they begin.
        foreach (var older in _tweens)
            if (older != newer && older.Target == newer.Target && older.IsUnderWay)
                older.GiveWayTo(newer);
    }

    public static void Kill(object id, bool complete)
    {
        // Those that a callback starts meanwhile are not meant.
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            if (tween.IsDone || !tween.Answers(id))
                continue;
            if (complete)
                tween.Complete();
            else
                tween.Kill();
        }
    }

    public static bool IsRunning(object id)
    {
        foreach (var tween in _tweens)
            if (!tween.IsDone && tween.Answers(id))
                return true;
        return false;
    }

    private static Tween Outermost(Tween tween)
    {
        while (tween.Inside is { } outer)
            tween = outer;
        return tween;
    }
}
