using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Reads all content as the game does, so that a wrong name fails here and not in a player's hands.</summary>
public sealed class EveryTemplateTests : GameTest
{
    [Fact]
    public void All_templates_and_data_can_be_read()
    {
        var templates = Assets.Names<Template>().ToList();
        // A template's tree is built, and its mistakes found, when it is first asked for.
        foreach (var name in templates)
            _ = Assets.Load<Template>(name)?.Prototype;
        foreach (var name in Assets.Names<DataAsset>())
            Assets.Load<DataAsset>(name);

        Assert.NotEmpty(templates);
        Assert.True(Assets.Errors.Count == 0, string.Join('\n', Assets.Errors));
    }

    [Fact]
    public void The_top_bar_alone_does_not_say_what_the_next_level_takes()
    {
        Assets.Load<Template>("top-bar")!.Spawn();
        Step();

        // Behind it a known level would say what the next one takes, like " / 500".
        Assert.Equal("0", ExpManager.instance!._expText.Text);
    }
}
