namespace Quillmarsh.Engine.Tests;

public sealed class LifecycleTests : EngineTest
{
    private static int[] _changingStatic = [1];

    private const string Family = """
        {
          "Recorder": { "Tag": "parent", "Other": "#child" },
          "children": [
            { "id": "child", "Recorder": { "Tag": "child" } },
            { "name": "sleeper", "active": false, "Recorder": { "Tag": "sleeper" } }
          ]
        }
        """;

    [Fact]
    public void A_tree_is_complete_before_its_hooks_run_parents_first()
    {
        var node = Parse(Family).Spawn();

        Assert.Equal("created parent, enabled parent, created child, enabled child", Recorder.Take());
        Assert.Equal("child", node.Get<Recorder>()!.SeenAtCreation);
    }

    [Fact]
    public void Sleeping_nodes_are_created_at_their_first_activation()
    {
        var node = Parse(Family).Spawn();
        Step();
        Recorder.Take();

        node.Find("sleeper")!.Active = true;
        Assert.Equal("created sleeper, enabled sleeper", Recorder.Take());
        Step();
        Assert.StartsWith("started sleeper", Recorder.Take());
        node.Find("sleeper")!.Active = false;
        node.Find("sleeper")!.Active = true;
        Assert.Equal("disabled sleeper, enabled sleeper", Recorder.Take());
    }

    [Fact]
    public void Started_waits_for_the_frame_so_that_the_maker_can_still_set_fields()
    {
        var recorder = new Node().Add<Recorder>();
        recorder.Tag = "late";
        Step();
        Assert.Equal("created , enabled , started late, update late", Recorder.Take());
    }

    [Fact]
    public void What_a_routine_makes_is_started_before_the_frame_ends()
    {
        var maker = new Node().Add<Maker>();
        Step();
        Recorder.Take();
        maker.Go = true;
        Step();
        Assert.Equal("created , enabled , started made, end of frame", Recorder.Take());
    }

    [Fact]
    public void A_destroyed_object_tests_as_missing_at_the_end_of_the_frame()
    {
        var node = new Node("gone");
        var recorder = new Node("child", node).Add<Recorder>();
        node.Destroy();
        Assert.True(recorder.Exists());
        Step();
        Assert.False(recorder.Exists());
        Assert.False(node.Exists());
        Assert.Null(node.OrNull());
        Assert.EndsWith("disabled , destroyed ", Recorder.Take());

        var later = new Node("later");
        later.Destroy(0.25f);
        Step(2);
        Assert.True(later.Exists());
        Step();
        Assert.False(later.Exists());
    }

    [Fact]
    public void A_second_run_finds_no_static_of_the_first()
    {
        Recorder.Calls.Add("left over");
        _changingStatic[0]++;
        new Node("left over");
        Step();
        World.Begin(typeof(EngineTest).Assembly);

        Assert.Empty(Recorder.Calls);
        Assert.Equal([1], _changingStatic);
        Assert.Equal(0, World.Root.ChildCount);
        Assert.Equal(0, Time.Frame);
    }

    [Fact]
    public void One_faulty_subscriber_does_not_keep_the_next_from_hearing()
    {
        var heard = 0;
        var logged = 0;
        Log.Written += (_, _) => logged++;
        static void Fail() => throw new InvalidOperationException("faulty");
        Both<Action>(Fail, () => heard++).Raise();
        Both<Action<int>>(_ => Fail(), _ => heard++).Raise(1);
        Both<Action<int, int>>((_, _) => Fail(), (_, _) => heard++).Raise(1, 2);
        Both<Action<int, int, int>>((_, _, _) => Fail(), (_, _, _) => heard++).Raise(1, 2, 3);
        Assert.Equal((4, 4), (heard, logged));

        static T Both<T>(T first, T second) where T : Delegate => (T)Delegate.Combine(first, second);
    }

    [Fact]
    public void A_child_that_moves_away_as_it_is_created_leaves_no_sibling_asleep()
    {
        var parent = new Node { Active = false };
        var mover = new Node("mover", parent).Add<Meddler>();
        mover.Created = () => mover.Node.SetParent(null);
        new Node("sibling", parent).Add<Recorder>().Tag = "sibling";
        parent.Active = true;
        Assert.Equal("created sibling, enabled sibling", Recorder.Take());
    }

    [Fact]
    public void What_switches_itself_off_as_it_is_enabled_gets_no_frames()
    {
        var meddler = new Node().Add<Meddler>();
        Step();
        meddler.SwitchedOn = () => meddler.Enabled = false;
        meddler.Enabled = false;
        meddler.Enabled = true;
        Step(3);
        Assert.Equal(1, meddler.Frames);
    }

    [Fact]
    public void A_component_may_take_its_node_with_it()
    {
        var meddler = new Node().Add<Meddler>();
        var calls = 0;
        meddler.Destroyed = () =>
        {
            calls++;
            // If each call led to the next, the test should fail and not run for ever.
            if (calls < 5)
                meddler.Node.DestroyNow();
        };
        meddler.DestroyNow();
        Assert.Equal((1, false), (calls, meddler.Node.Exists()));
    }

    private sealed class Meddler : Component
    {
        public Action? Created, SwitchedOn, Destroyed;
        public int Frames;

        protected internal override void OnCreated() => Created?.Invoke();
        protected internal override void OnEnabled() => SwitchedOn?.Invoke();
        protected internal override void OnUpdate() => Frames++;
        protected internal override void OnDestroyed() => Destroyed?.Invoke();
    }

    private sealed class Maker : Component
    {
        public bool Go;

        protected internal override void OnStart() => StartRoutine(Run());

        private System.Collections.IEnumerator Run()
        {
            while (!Go)
                yield return null;
            new Node().Add<Recorder>().Tag = "made";
            yield return Wait.EndOfFrame;
            Recorder.Calls.Add("end of frame");
        }
    }
}
