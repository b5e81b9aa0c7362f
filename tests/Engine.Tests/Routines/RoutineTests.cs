using System.Collections;

namespace Quillmarsh.Engine.Tests;

public sealed class RoutineTests : EngineTest
{
    private readonly Owner _owner = new Node().Add<Owner>();
    private readonly List<string> _steps = [];

    [Fact]
    public void The_first_stretch_runs_inside_the_start_call()
    {
        _owner.StartRoutine(Walk(null));
        Assert.Equal(["begin"], _steps);
        Step();
        Assert.Equal(["begin", "end"], _steps);
    }

    public static TheoryData<string, int> Waits => new()
    {
        { "frame", 1 }, { "zero seconds", 1 }, { "quarter second", 3 }, { "3 frames", 3 }, { "end of frame", 1 }, { "inner", 2 }, { "routine", 3 },
    };

    [Theory]
    [MemberData(nameof(Waits))]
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
            _ => null,
        }));
        var needed = 0;
        while (_steps.Count < 2 && needed < 10)
        {
            Step();
            needed++;
        }
        Assert.InRange(needed, frames - 1, frames);
        Assert.True(needed > 0);
    }

    [Fact]
    public void Deactivating_ends_a_routine_and_disabling_does_not()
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
        _owner.StartRoutine(Walk(null));
        Step();
        Assert.True(faulty.IsDone);
        Assert.Equal(["begin", "end"], _steps);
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
        _owner.StopAllRoutines();
        _steps.Add("stopped");
        _steps.Add("still here");
        yield return null;
        _steps.Add("never");
    }

    private sealed class Owner : Component;
}
