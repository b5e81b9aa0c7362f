using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class TweenTests : EngineTest
{
    private static readonly Vector3 Right = new(100, 0, 0);
    private readonly Node _node;

    public TweenTests() => _node = new Node();

    private float X => MathF.Round(_node.LocalPosition.X, 2);

    [Fact]
    public void It_first_advances_in_the_frame_after_it_was_made()
    {
        var maker = new Node().Add<Maker>();
        maker.Make = () => _node.MoveTo(Right, 1).Ease(Ease.Linear);
        Step();
        Assert.Equal(0, X);
        Step();
        Assert.Equal(10, X);
        Step(9);
        Assert.Equal(100, X);
    }

    [Fact]
    public void A_newer_one_replaces_an_older_one_when_it_starts_not_when_it_is_made()
    {
        var ended = 0;
        var first = _node.MoveTo(Right, 1).Ease(Ease.Linear).OnDone(() => ended++);
        _node.MoveLocalTo(Vector3.Zero, 0.5f).Ease(Ease.Linear).Delay(0.5f);
        _node.ScaleTo(2, 1);
        Step(4);
        Assert.Equal(40, X);
        Assert.False(first.IsDone);
        Step(2);
        Assert.True(first.IsDone);
        Step(10);
        Assert.Equal((0, 0, 2), (X, ended, _node.LocalScale.X));
    }

    [Fact]
    public void A_fade_takes_only_the_alpha_from_a_running_change_of_colour()
    {
        var picture = _node.Add<Picture>();
        picture.ColorTo(new Color(0, 0, 0), 1);
        picture.FadeTo(0, 0.5f).Delay(0.2f);
        Step(10);
        Assert.Equal(new Color(0, 0, 0, 0), picture.Color);
    }

    [Fact]
    public void A_destroyed_target_ends_it_silently_and_lets_waiting_routines_go_on()
    {
        var calls = 0;
        var tween = _node.MoveTo(Right, 1).OnDone(() => calls++);
        var number = Tweens.Number(_node, 0f, 1f, 1, _ => calls++);
        var sequence = new Sequence().Then(_node.ScaleTo(2, 0.5f)).Call(() => calls++);
        _node.DestroyNow();
        Step(20);
        Assert.Equal(0, calls);
        Assert.True(tween.IsDone && number.IsDone && sequence.IsDone);
    }

    [Theory]
    [InlineData(3, false, 1.5f, 50)]
    [InlineData(3, false, 3, 100)]
    [InlineData(2, true, 1.25f, 75)]
    [InlineData(2, true, 2, 0)]
    [InlineData(-1, true, 7, 100)]
    public void Loops_run_from_the_start_or_back_and_forth(int count, bool backAndForth, float after, float expected)
    {
        _node.MoveTo(Right, 1).Ease(Ease.Linear).Loops(count, backAndForth);
        Step((int)MathF.Round(after / 0.05f), 0.05f);
        Assert.Equal(expected, X, 0.1f);
    }

    [Fact]
    public void From_jumps_there_at_once_and_glides_back_and_relative_adds()
    {
        _node.LocalPosition = new Vector3(50, 0, 0);
        _node.MoveLocalTo(Right, 1).From();
        Assert.Equal(100, X);
        Step(10);
        Assert.Equal(50, X);
        _node.MoveLocalTo(Right, 1).Relative();
        Step(10);
        Assert.Equal(150, X);
    }

    [Fact]
    public void It_can_be_paused_completed_killed_restarted_and_found_by_its_id()
    {
        var done = 0;
        var tween = _node.MoveTo(Right, 1).Ease(Ease.Linear).Id("slide").OnDone(() => done++);
        Step(3);
        tween.Pause();
        Step(3);
        Assert.Equal(30, X);
        Assert.True(Tween.IsRunning("slide") && Tween.IsRunning(_node));
        Tween.Kill("slide");
        Step(3);
        Assert.Equal((30, 0, false), (X, done, Tween.IsRunning(_node)));
        tween.Restart();
        Assert.Equal(0, X);
        tween.Speed = 2;
        Step(2);
        Assert.Equal(40, X);
        Tween.Kill(_node, complete: true);
        Assert.Equal((100, 1), (X, done));
    }

    [Fact]
    public void An_endless_one_completes_at_the_end_of_its_present_run_and_is_endless_again_after_a_restart()
    {
        var tween = _node.MoveTo(Right, 1).Ease(Ease.Linear).Loops(-1, backAndForth: true);
        Step(13);
        tween.Complete();
        Assert.Equal((0, true), (X, tween.IsDone));
        tween.Restart();
        Step(25);
        Assert.Equal((50, false), (X, tween.IsDone));
    }

    [Fact]
    public void Shakes_and_punches_leave_nothing_behind_even_when_they_meet()
    {
        _node.LocalPosition = Right;
        _node.Shake(20, 0.5f);
        _node.PunchScale(Vector3.One, 0.5f);
        Step(2, 0.11f);
        Assert.NotEqual((Right, Vector3.One), (_node.LocalPosition, _node.LocalScale));
        _node.Shake(20, 0.5f);
        _node.PunchScale(Vector3.One, 0.5f);
        _node.MoveLocalTo(Vector3.Zero, 0.3f);
        Step(9, 0.07f);
        Assert.Equal(0, _node.LocalPosition.Length(), 0.01f);
        Assert.Equal(1, _node.LocalScale.X, 0.001f);
    }

    [Fact]
    public void A_path_starts_at_the_node_and_runs_through_the_points_at_an_even_pace()
    {
        _node.MoveAlong([new(100, 0, 0), new(200, 0, 0), new(400, 0, 0)], 1).Ease(Ease.Linear);
        Step(5);
        Assert.Equal(200, X, 2f);
        Step(5);
        Assert.Equal(400, X);
    }

    [Fact]
    public void Running_ones_allocate_nothing()
    {
        for (var i = 0; i < 50; i++)
        {
            var node = new Node();
            node.MoveTo(Right, 1).Loops(-1, backAndForth: true);
            node.TurnTo(90, 1).Loops(-1);
            new Sequence().Then(node.ScaleTo(2, 0.3f)).Then(node.ScaleTo(1, 0.3f)).Loops(-1);
        }
        Step(30);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Every_ease_goes_from_start_to_end_without_a_jump() => Assert.All(Enum.GetValues<Ease>(), ease =>
    {
        var way = Enumerable.Range(0, 1001).Select(step => Easing.At(ease, step / 1000f)).ToArray();
        Assert.Equal(0, way[0], 1e-3f);
        Assert.Equal(1, way[^1], 1e-3f);
        Assert.All(way.Zip(way[1..]), step => Assert.Equal(step.First, step.Second, 0.05f));
    });
}

public sealed class Maker : Component
{
    public Action? Make;

    protected internal override void OnStart() => Make?.Invoke();
}
