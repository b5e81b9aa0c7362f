using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One row of the memory overlay's list.</summary>
public sealed class DebugUILine : Component
{
    public Button _button = null!;
    public TextBoxProxy _text = null!;

    public event Action<DebugUILine>? onClick;

    /// <summary>What the row stands for.</summary>
    public object? _userData { get; private set; }

    /// <summary>Shows the words, and the button if there is something to look at.</summary>
    public void Fill(string text, bool showButton, object? userData)
    {
        _button.Node.Active = showButton;
        _text.text = text;
        _userData = userData;
    }

    [Bindable]
    public void GUIOnClick() => onClick.Raise(this);
}
