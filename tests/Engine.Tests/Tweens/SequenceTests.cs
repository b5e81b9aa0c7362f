using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class SequenceTests : EngineTest
{
    private readonly Node _node;
    private readonly List<string> _heard = [];

    public SequenceTests() => _node = new Node();

    private Sequence Make() => new Sequence()
        .Then(_node.MoveTo(new Vector3(100, 0, 0), 0.5f).Ease(Ease.Linear).OnDone(() => _heard.Add("there")))
        .With(_node.ScaleTo(3, 0.2f))
        .Call(() => _heard.Add("call"))
        .Pause(0.5f)
        .Then(_node.MoveTo(Vector3.Zero, 0.5f).Ease(Ease.Linear).OnDone(() => _heard.Add("back")));

    [Fact]
    public void Parts_play_in_a_row_or_side_by_side()
    {
        var sequence = Make();
        Assert.Equal(1.5f, sequence.Duration);
        Step(4);
        Assert.Equal((80, 3), (MathF.Round(_node.Position.X), _node.LocalScale.X));
        Step(5);
        Assert.Equal("there call", string.Join(" ", _heard));
        Assert.Equal(100, _node.Position.X);
        Step(6);
        Assert.True(sequence.IsDone);
        Assert.Equal((0, "there call back"), (_node.Position.X, string.Join(" ", _heard)));
    }

    [Fact]
    public void Loops_repeat_all_values_and_calls()
    {
        Make().Loops(2);
        Step(17);
        Assert.Equal(40, _node.Position.X, 0.1f);
        Step(13);
        Assert.Equal("there call back there call back", string.Join(" ", _heard));
    }

    [Fact]
    public void Back_and_forth_ends_where_it_began()
    {
        new Sequence().Then(_node.MoveTo(new Vector3(100, 0, 0), 0.5f)).Then(_node.ScaleTo(3, 0.5f))
            .Loops(2, backAndForth: true);
        Step(12);
        Assert.Equal(100, _node.Position.X);
        Step(8);
        Assert.Equal((0, 1), (_node.Position.X, _node.LocalScale.X));
    }

    [Fact]
    public void Completing_jumps_through_everything_and_killing_stops_it_all()
    {
        Make().Complete();
        Assert.Equal((0, "there call back"), (_node.Position.X, string.Join(" ", _heard)));
        _heard.Clear();
        var killed = Make();
        Step(3);
        killed.Kill();
        Step(20);
        Assert.Equal(60, _node.Position.X, 0.1f);
        Assert.Empty(_heard);
    }
}
