using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>Waits until the window on top stands and shows these words, and answers their label.</summary>
    public Label See(string words, double seconds = 60)
    {
        Until(() => LabelOnTop(words) != null, seconds, $"a window that says \"{words}\"");
        return LabelOnTop(words)!;
    }

    /// <summary>Waits until a window of that kind is in front and takes clicks.</summary>
    public T Window<T>() where T : FullScreenWindow
    {
        Until(() => UiManager.instance?._currentFullScreenWindow is T window && window.CanHide(overrideAdvance: true),
            what: typeof(T).Name);
        return (T)UiManager.instance._currentFullScreenWindow!;
    }

    /// <summary>Clicks the button of the window on top that has these words.</summary>
    public void Click(string words) => Click(See(words).Node);

    /// <summary>Waits until no window is open or on its way.</summary>
    public void UntilFree() =>
        Until(() => UiManager.instance is { } frame && frame.IsFree && !frame._isDataResetting);

    private static Label? LabelOnTop(string words)
    {
        if (UiManager.instance?._currentFullScreenWindow is not FullScreenWindow window)
            return null;
        var stands = window.CanHide(overrideAdvance: true) && !UiManager.instance._inStateTransition;
        return stands ? window.Node.GetAllBelow<Label>().Find(label => label.Text == words) : null;
    }
}
