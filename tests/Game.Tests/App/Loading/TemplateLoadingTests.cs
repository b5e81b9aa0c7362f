/*
 * Checks how AsynchronousLoadingManager hands out templates: one request at a time for a name,
 * with callbacks that write the made names into _made. Requests are made first, and stepping the
 * frames then completes them.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class TemplateLoadingTests : GameTest
{
    private readonly List<string> _made = [];

    public TemplateLoadingTests()
    {
        foreach (var name in (string[])["first", "second"]) Assets.Add(name, Template.Parse(name, "{}")!);
    }

    /// <summary>
    /// Returns null when the name is already being loaded. A null template is noted as "nothing".
    /// </summary>
    private GameObjectLoadingRequest? Ask(string name, Func<Template, bool>? check = null) =>
        AsynchronousLoadingManager.RequestGameObjectLoad(name, made => _made.Add(made?.Name ?? "nothing"), check);

    [Fact]
    public void One_window_never_loads_twice_at_once()
    {
        var first = Ask("first");
        Assert.Null(Ask("first"));
        // The check refuses the template, so the callback comes with null and adds "nothing".
        Ask("second", check: _ => false);
        Step(1);
        Assert.Equal(["first", "nothing"], _made);
        Assert.False(first!._loading);
        Assert.NotNull(Ask("first"));
    }

    [Fact]
    public void A_stopped_request_gives_back_what_it_held_and_no_more()
    {
        Ask("first");
        var waiting = Ask("second");
        AsynchronousLoadingManager.StopGameObjectLoad(waiting);
        // Stopping has freed the name, so it can be asked for again; the stopped request stays
        // silent and "second" is noted once.
        Assert.NotNull(Ask("second"));
        Step(1);
        Assert.Equal(["first", "second"], _made);
    }

    [Fact]
    public void A_missing_window_or_a_failing_callback_stops_no_other()
    {
        var missing = Ask("missing");
        // This callback throws between two other requests, and "second" must still be delivered.
        AsynchronousLoadingManager.RequestGameObjectLoad("first", _ => throw new InvalidOperationException("oops"));
        Ask("second");
        Step(1);
        // Whoever asked for the missing one is not called back.
        Assert.Equal(["second"], _made);
        Assert.False(missing!._loading);
    }
}
