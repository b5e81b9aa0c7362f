/*
 * Starting a routine runs its first stretch at once; if it goes on after that, it joins one shared
 * list that Run and RunEndOfFrame walk. Stopping only marks a routine done and takes it off its
 * owner's list. Done ones leave the shared list after a walk, never during it.
 */
using System.Collections;

namespace Quillmarsh.Engine;

/// <summary>Moves all routines on, once a frame, in the order in which they were started.</summary>
internal static class RoutineRunner
{
    private static List<Routine> _running = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Exists() || !owner.Node.ActiveInTree)
        {
            Log.Error($"routine {routine.Method} cannot start on {owner}, which is not active");
            routine.Stop();
            return routine;
        }
        owner.Routines ??= [];
        owner.Routines.Add(routine);
        // The owner lists the routine by now, so a stop from inside this first stretch finds it.
        routine.Step();
        if (!routine.IsDone)
            _running.Add(routine);
        return routine;
    }

    public static void Stop(Component owner, string method)
    {
        if (owner.Routines is { } routines)
            for (var i = routines.Count - 1; i >= 0; i--)
                if (routines[i].Method == method)
                    routines[i].Stop();
    }

    public static void StopAll(Component owner)
    {
        while (owner.Routines?.Count > 0)
            owner.Routines[^1].Stop();
    }

    public static void Run() => Run(endOfFrame: false);

    public static void RunEndOfFrame() => Run(endOfFrame: true);

    private static void Run(bool endOfFrame)
    {
        // What starts during the walk has had its first step and lands beyond count.
        var count = _running.Count;
        var ended = false;
        for (var i = 0; i < count; i++)
        {
            var routine = _running[i];
            // One step a frame, but what waits for the frame's end goes on even if it has just begun to.
            var mayStepAgain = endOfFrame || routine.LastStepWasInEarlierFrame;
            // A routine that yields EndOfFrame during Run in frame 10 resumes in that frame's
            // RunEndOfFrame; a null yielded there is stamped 10, so it waits for Run in frame 11.
            var isItsTurn = routine.WaitsForEndOfFrame == endOfFrame && mayStepAgain;
            if (!routine.IsDone && isItsTurn)
                routine.Step();
            ended |= routine.IsDone;
        }
        if (ended)
            _running.RemoveAll(static r => r.IsDone);
    }
}
