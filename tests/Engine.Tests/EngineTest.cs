namespace Quillmarsh.Engine.Tests;

/// <summary>Begins each test with an empty world on a clock that it steps itself.</summary>
public abstract class EngineTest
{
    protected EngineTest()
    {
        World.Begin(typeof(EngineTest).Assembly);
        Dice.Seed(1);
        ComponentTypes.Register(typeof(EngineTest).Assembly);
    }

    protected static void Step(int frames = 1, float seconds = 0.1f)
    {
        for (var i = 0; i < frames; i++)
            World.Step(seconds);
    }

    protected static Template Parse(string json) =>
        Template.Parse("test", json) ?? throw new InvalidOperationException(string.Join("\n", Assets.Errors));
}

/// <summary>Writes down which hooks ran, in order.</summary>
public sealed class Recorder : Component
{
    public static List<string> Calls = [];
    public string Tag = "";
    public Recorder? Other;
    public string SeenAtCreation = "";

    protected internal override void OnCreated()
    {
        SeenAtCreation = Other?.Tag ?? "none";
        Calls.Add($"created {Tag}");
    }

    protected internal override void OnStart() => Calls.Add($"started {Tag}");
    protected internal override void OnEnabled() => Calls.Add($"enabled {Tag}");
    protected internal override void OnDisabled() => Calls.Add($"disabled {Tag}");
    protected internal override void OnDestroyed() => Calls.Add($"destroyed {Tag}");
    protected internal override void OnUpdate() => Calls.Add($"update {Tag}");

    [Bindable]
    public void Hear(string text) => Calls.Add($"heard {text}");

    /// <summary>All that was written down since the last time; it is forgotten then.</summary>
    public static string Take()
    {
        var all = string.Join(", ", Calls);
        Calls.Clear();
        return all;
    }
}
