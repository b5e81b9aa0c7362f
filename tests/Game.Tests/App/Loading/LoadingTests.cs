using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class LoadingTests : GameTest
{
    private static void StandIn(string name, string json) => Assets.Add(name, Template.Parse(name, json)!);

    [Fact]
    public void The_main_scene_loads_up_to_the_open_gate()
    {
        StandIn("top-bar", """{ "LobbyTopBar": {}, "CreditBalance": { "_type": "TotalCredits" } }""");
        StandIn("bottom-bar", """{ "Bonus": {} }""");
        StandIn("win-notifications", "{}");
        StandIn("ui-manager", """{ "UiManager": { "_loaded": true } }""");
        StandIn("slot-machine", """{ "SlotMachine": {} }""");
        Assets.Load<Template>("game-settings")!.Spawn();
        Assets.Load<Template>("AudioPlayer")!.Spawn();
        AsynchronousLoadingManager.ManageSingleton();
        Scenes.Load("main-scene");
        Step(1);
        UILobby.instance!._loaded = true;
        Brain.instance._xp = new();
        Step(1);

        Assert.Empty(Assets.Errors);
        Assert.True(Brain.FullyLoaded, string.Join("\n", Log));
        Assert.Same(SlotMachine.instance, Brain.instance._slotMachine);
        Assert.Equal("ui canvas", UILobby.instance!.Node.Parent!.Name);
        Assert.Single(Log, line => line.Contains("FULLY LOADED"));
        Assert.DoesNotContain(Log, line => line.Contains("xception"));
    }
}
