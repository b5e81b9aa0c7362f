using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>Waits until the window on top stands and shows these words, and answers the label that has them.</summary>
    public Label See(string words, double seconds = 60)
    {
        Until(() => LabelOnTop(words) != null, seconds, $"a window that says \"{words}\"");
        return LabelOnTop(words)!;
    }

    /// <summary>Clicks the button of the window on top that has these words.</summary>
    public void Click(string words) => Click(See(words).Node);

    /// <summary>Waits until no window is open or on its way.</summary>
    public void UntilFree() => Until(() => UiManager.instance is { _currentFullScreenWindow: null, _inStateTransition: false, _isDataResetting: false });

    private static Label? LabelOnTop(string words) =>
        UiManager.instance?._currentFullScreenWindow is FullScreenWindow window && window.CanHide(true) && !UiManager.instance._inStateTransition
            ? window.Node.GetAllBelow<Label>().Find(label => label.Text == words)
            : null;
}
