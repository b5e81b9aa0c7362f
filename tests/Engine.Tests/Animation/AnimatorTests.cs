/*
 * Plays two small clips on a node called arm and checks its position, angle and colour after a
 * counted number of steps. xUnit builds a new instance for each test, so the constructor spawns a
 * fresh tree whose animator has just begun the looping idle clip. The expected numbers follow from
 * the curves in the template, with a step counting as 0.1 seconds.
 */
using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class AnimatorTests : EngineTest
{
    private readonly Animator _animator;
    private readonly Node _arm;

    public AnimatorTests()
    {
        // The transitions show three conditions: a trigger, the end of a clip when nothing else is
        // named, and a number above a limit. The last has no From and is used here to leave idle.
        // The moments of wave stand out of time order on purpose of the test below, which hears
        // "start" before "splash".
        var root = Parse("""
            {
              "Recorder": {},
              "Animator": { "Set": {
                "Default": "idle",
                "Clips": {
                  "idle": {
                    "Length": 1,
                    "Loop": true,
                    "Tracks": [{ "Node": "arm", "Value": "y", "Curve": [[0, 0], [0.5, 10], [1, 0]] }]
                  },
                  "wave": {
                    "Length": 0.5,
                    "Tracks": [
                      { "Node": "arm", "Value": "angle", "Curve": [[0, 0], [0.5, 90]] },
                      {
                        "Node": "arm",
                        "Value": "color",
                        "Steps": [{ "Time": 0, "Value": "#000000" }, { "Time": 0.5, "Value": "#FFFFFF" }]
                      }
                    ],
                    "Moments": [
                      { "Time": 0.3, "Call": "Hear", "Text": "splash" },
                      { "Time": 0, "Call": "Hear", "Text": "start" }
                    ]
                  }
                },
                "Transitions": [
                  { "From": "idle", "To": "wave", "Trigger": "greet" },
                  { "From": "wave", "To": "idle", "Blend": 0.2 },
                  { "To": "wave", "Number": "speed", "Above": 5 }
                ]
              } },
              "children": [{ "name": "arm", "position": [100, 50, 0], "Picture": {} }]
            }
            """).Spawn();
        Assert.Empty(Assets.Errors);
        _animator = root.Get<Animator>()!;
        _arm = root.Find("arm")!;
        Step();
        // Throws away what was recorded during the setup, so that a test hears only its own calls.
        Recorder.Take();
    }

    [Fact]
    public void The_default_clip_moves_nodes_from_where_the_template_has_them()
    {
        Assert.Equal(new Vector3(100, 50, 0), _arm.LocalPosition);
        // Five steps reach 0.5 seconds, the top of the curve: 10 on top of the template's 50 makes
        // 60. Ten more are one whole loop and lead back to the same height.
        Step(5);
        Assert.Equal(new Vector3(100, 60, 0), _arm.LocalPosition);
        Step(10);
        Assert.Equal(60, _arm.LocalPosition.Y, 0.01f);
        _animator.Stop();
        Assert.Equal(new Vector3(100, 50, 0), _arm.LocalPosition);
    }

    [Fact]
    public void Triggers_numbers_and_ends_lead_from_clip_to_clip()
    {
        _animator.SetTrigger("greet");
        Step();
        Assert.Equal("wave", _animator.Current);
        // The step that took the trigger shows wave at time 0, so four more reach 0.4 seconds,
        // where a straight line from 0 to 90 gives 72. The moment at 0.3 has passed by then.
        Step(4);
        Assert.InRange(_arm.LocalAngle, 70, 89);
        var heard = Recorder.Take().Split(", ").Where(call => call.StartsWith("heard"));
        Assert.Equal("heard start, heard splash", string.Join(", ", heard));
        Step();
        Assert.Equal("idle", _animator.Current);
        // Blending back takes 0.2 seconds: the angle is still 90 when idle takes over, 45 after
        // one step, and 0 once the blend is done.
        Assert.Equal(90, _arm.LocalAngle, 0.1f);
        Step();
        Assert.Equal(45, _arm.LocalAngle, 0.1f);
        Step(2);
        Assert.Equal(0, _arm.LocalAngle);
        _animator.SetNumber("speed", 6);
        Step();
        Assert.Equal("wave", _animator.Current);
    }

    [Fact]
    public void A_clip_that_ends_says_so_once_and_holds_its_last_picture()
    {
        // Without this, the end of wave would lead back to idle and its last picture would not
        // stay.
        _animator.Set!.Transitions.Clear();
        var ends = 0;
        _animator.Ended += _ => ends++;
        _animator.Play("wave");
        Step(20);
        Assert.Equal((1, 90f, Color.White), (ends, MathF.Round(_arm.LocalAngle), _arm.Get<Picture>()!.Color));
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        _animator.Node.Get<Recorder>()!.Enabled = false;
        // A first run gets allocations that happen only once out of the way before counting. The
        // 50 steps that follow cover five loops of idle, so the jump back to the start is measured
        // too.
        Step(20);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(50);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
