/*
 * Checks when routines run, wait, stop and end, by the marks that they leave in _steps. Walk is
 * the usual probe: it adds "begin", waits for what it was given and adds "end". Routines belong to
 * an Owner component on a node; after their first stretch they move on when a test calls Step, at
 * 0.1 seconds a frame.
 */
using System.Collections;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Engine.Tests;

public sealed class RoutineTests : EngineTest
{
    private readonly Owner _owner;
    private readonly List<string> _steps = [];

    public RoutineTests() => _owner = new Node().Add<Owner>();

    [Fact]
    public void The_first_stretch_runs_inside_the_start_call()
    {
        _owner.StartRoutine(Walk(null));
        Assert.Equal(["begin"], _steps);
        Step();
        Assert.Equal(["begin", "end"], _steps);
    }

    /// <summary>
    /// A quarter second takes three frames of 0.1, as 0.2 is still short of 0.25. The inner and the
    /// started routine take two frames, with none added for the return to Walk.
    /// </summary>
    [Theory]
    [InlineData("frame", 1)]
    [InlineData("zero seconds", 1)]
    [InlineData("quarter second", 3)]
    [InlineData("3 frames", 3)]
    [InlineData("end of frame", 1)]
    [InlineData("inner", 2)]
    [InlineData("routine", 2)]
    [InlineData("condition", 4)]
    [InlineData("load", 1)]
    public void Waits_end_in_their_frame(string kind, int frames)
    {
        _owner.StartRoutine(Walk(kind switch
        {
            "zero seconds" => Wait.Seconds(0),
            "quarter second" => Wait.Seconds(0.25),
            "3 frames" => Wait.Frames(3),
            "end of frame" => Wait.EndOfFrame,
            "inner" => TwoFrames(),
            "routine" => _owner.StartRoutine(TwoFrames()),
            "condition" => Wait.Until(() => Time.Frame == 4),
            "load" => Assets.LoadAsync<TextAsset>("none"),
            _ => null,
        }));
        var needed = 0;
        // The "begin" is there already, so the loop waits for "end"; the limit of ten makes a wait
        // that never ends fail instead of hang.
        while (_steps.Count < 2 && needed < 10)
        {
            Step();
            needed++;
        }
        Assert.Equal(frames, needed);
    }

    [Fact]
    public void A_delay_of_nothing_that_begins_in_a_frame_ends_in_the_next()
    {
        // Starts the routine from within OnUpdate, in the middle of a frame, where a wait of zero
        // seconds must not end at once.
        _owner.NextUpdate = () => _owner.StartRoutine(Walk(Wait.Seconds(0)));
        Step();
        Assert.Equal(["begin"], _steps);
        Step();
        Assert.Equal(["begin", "end"], _steps);
    }

    /// <summary>
    /// A finished Walk adds two marks, one that was ended just its "begin", so the counts go 2, 3,
    /// 4. Activating the node again does not revive the routine.
    /// </summary>
    [Fact]
    public void Deactivating_or_destroying_ends_a_routine_and_disabling_does_not()
    {
        _owner.StartRoutine(Walk(null));
        _owner.Enabled = false;
        Step();
        Assert.Equal(2, _steps.Count);

        _owner.StartRoutine(Walk(null));
        _owner.Node.Active = false;
        _owner.Node.Active = true;
        Step(3);
        Assert.Equal(3, _steps.Count);

        _owner.StartRoutine(Walk(null));
        _owner.DestroyNow();
        Step(3);
        Assert.Equal(4, _steps.Count);
    }

    [Fact]
    public void Stopping_from_inside_lets_the_step_finish()
    {
        _owner.StartRoutine(StopsItself());
        Step(3);
        Assert.Equal(["stopped", "still here"], _steps);
    }

    [Fact]
    public void Routines_stop_by_the_name_of_their_method()
    {
        _owner.StartRoutine(Walk(null));
        var other = _owner.StartRoutine(TwoFrames());
        _owner.StopRoutine(nameof(Walk));
        Step(3);
        Assert.Equal(["begin"], _steps);
        Assert.True(other.IsDone);
    }

    [Fact]
    public void An_exception_ends_only_its_own_routine()
    {
        var faulty = _owner.StartRoutine(Throws());
        var condition = Wait.Until(() => throw new InvalidOperationException("faulty"));
        // The fault comes when the condition is asked, not in Walk itself, which therefore leaves
        // its "begin" and no "end".
        var faultyCondition = _owner.StartRoutine(Walk(condition));
        _owner.StartRoutine(Walk(null));
        var logged = 0;
        Log.Written += (level, _) =>
        {
            if (level == LogLevel.Exception)
                logged++;
        };
        Step(2);
        Assert.True(faulty.IsDone && faultyCondition.IsDone);
        Assert.Equal(["begin", "begin", "end"], _steps);
        Assert.Equal(2, logged);
    }

    [Fact]
    public void An_owner_lets_go_of_routines_that_have_ended()
    {
        var routine = StartAndForget();
        Step(3);
        GC.Collect();
        Assert.False(routine.IsAlive);

        // Kept out of line so that no reference to the routine lingers in the test's own frame,
        // which could keep it alive through the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference StartAndForget() => new(_owner.StartRoutine(TwoFrames()));
    }

    private IEnumerator Walk(object? wait)
    {
        _steps.Add("begin");
        yield return wait;
        _steps.Add("end");
    }

    private static IEnumerator TwoFrames()
    {
        yield return null;
        yield return null;
    }

    private static IEnumerator Throws()
    {
        yield return null;
        throw new InvalidOperationException("faulty");
    }

    private IEnumerator StopsItself()
    {
        yield return null;
        // Stopping takes effect at the next yield, so the two marks below are still added and
        // "never" is not.
        _owner.StopAllRoutines();
        _steps.Add("stopped");
        _steps.Add("still here");
        yield return null;
        _steps.Add("never");
    }

    private sealed class Owner : Component
    {
        public Action? NextUpdate;

        protected internal override void OnUpdate()
        {
            // Runs the action once; clearing it keeps later frames from starting it again.
            NextUpdate?.Invoke();
            NextUpdate = null;
        }
    }
}
