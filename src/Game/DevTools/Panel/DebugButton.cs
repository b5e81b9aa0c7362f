using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One button of the developer panel.</summary>
public sealed class DebugButton : Component
{
    public Button _button = null!;
    public TextBoxProxy _text = null!;

    /// <summary>Gives the button its words and its action.</summary>
    public void Setup(string text, Action onClick)
    {
        _text.text = text;
        _button.Clicked += onClick;
    }
}
