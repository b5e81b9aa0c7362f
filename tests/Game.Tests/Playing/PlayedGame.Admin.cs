using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    public OptionsScreenDebugButtons? Panel => World.Root.GetBelow<OptionsScreenDebugButtons>();

    /// <summary>Starts as "./play --admin" does.</summary>
    public void StartAsAdmin()
    {
        ServerOptions.AdminToken = "the token";
        Start(() => Administration.Grant("the token"));
    }

    /// <summary>Opens the options and unfolds the developer panel, as far as they are not.</summary>
    public OptionsScreenDebugButtons OpenPanel()
    {
        if (Panel == null)
        {
            Click(LobbyTopBar.instance!._optionsButton!);
            Window<OptionsScreen>();
        }
        if (Panel!._opener.Active)
            ClickIn(Panel.Node, "DEVELOPERS");
        return Panel;
    }

    /// <summary>Turns the panel's pages up to the button that begins with these words, and clicks it.</summary>
    public void PressOnPanel(string words)
    {
        var panel = OpenPanel();
        for (var turns = 0; LabelIn(panel.Node, words) == null; turns++)
        {
            Assert.True(turns < 5, $"no button says \"{words}\"");
            Click(panel.Node.FindDeep("next")!);
            Wait(0.2);
        }
        ClickIn(panel.Node, words);
    }

    /// <summary>Clicks the words below a node, and lets a window that closes by it go.</summary>
    public void ClickIn(Node view, string words)
    {
        var label = LabelIn(view, words) ?? throw new InvalidOperationException($"no button says \"{words}\"");
        Click(label.Node);
        Wait(0.5);
    }

    private static Label? LabelIn(Node view, string words) => view.GetAllBelow<Label>()
        .Where(label => label.Node.GetAbove<Button>() != null && label.Text.StartsWith(words, StringComparison.Ordinal))
        .MinBy(label => label.Text.Length);
}
