/*
 * Checks small components that bring in content by themselves: a child from a template, a scene in
 * place of its loader, and a picture from the game's footprint. Each test spawns a node from JSON
 * and then looks at the tree, the log or the sprite.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class SmallLoaderTests : GameTest
{
    /// <summary>
    /// The position of 5, 5 is there to be overridden, and "leaf" is the name by which the loaded
    /// scene is found.
    /// </summary>
    public SmallLoaderTests() =>
        Assets.Add("inner", Template.Parse("inner", """{ "position": [5, 5], "children": [{ "name": "leaf" }] }""")!);

    private static Node Spawn(string json) => Template.Parse("outer", json)!.Spawn();

    [Theory]
    [InlineData("Created", 1)]
    [InlineData("Started", 0)]
    public void A_child_is_made_once_at_the_chosen_moment_and_at_its_parents_place(string moment, int atOnce)
    {
        var node = Spawn($$"""{ "ObjectInstantiator": { "_prefab": "inner", "_methodOption": "{{moment}}" } }""");
        Assert.Equal(atOnce, node.ChildCount);
        Step(0.2);
        Assert.Equal((1, Vector3.Zero), (node.ChildCount, node.Child(0).LocalPosition));
    }

    [Fact]
    public void A_missing_template_is_told_with_its_place()
    {
        Spawn("""{ "name": "bar", "children": [{ "name": "slot", "ObjectInstantiator": {} }] }""");
        Assert.Contains(Log, line => line.EndsWith("\tbar - slot: the template is missing"));
    }

    [Fact]
    public void A_scene_takes_the_place_of_the_one_that_loads_it_and_fills_the_bar()
    {
        var bar = Spawn("""{ "box": { "size": [100, 10] }, "Slider": {} }""").Get<Slider>()!;
        // The bar has to outlive the change of scene, because its value is read after the loader
        // is gone.
        Scenes.Keep(bar.Node);
        var loader = Spawn("""{ "SceneLoadingController": { "_levelToLoad": "inner" } }""");
        loader.Get<SceneLoadingController>()!._progressBar = bar;
        StepUntil(() => World.Root.Find("leaf") != null);
        Step();
        Assert.Equal((false, 1), (loader.Exists(), bar.Value));
    }

    [Fact]
    public void A_picture_takes_the_editions_skip_button()
    {
        var skip = Assets.Load<Sprite>("ui/coin");
        Add<GameSettings>()._asset = new() { _footprint = new(new() { bonusGameSkipButton = skip }) };
        var node = Spawn("""{ "id": "it", "Picture": {}, "SetSpriteFromFootprint": { "_targetUiImage": "#it" } }""");
        // Without this check, a missing sprite would let the next line pass by comparing null with
        // null.
        Assert.NotNull(skip);
        Assert.Same(skip, node.Get<Picture>()!.Sprite);
    }
}
