using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One bet in the list.</summary>
public sealed class BetDropdownEntry : Component
{
    public Label _text = null!;

    /// <summary>Shown on the chosen one.</summary>
    public Node _ticked = null!;

    public event Action<BetDropdownEntry>? OnClick;

    /// <summary>Its place in the table of bets.</summary>
    public int _index { get; set; }

    /// <summary>What its button does.</summary>
    [Bindable]
    public void GUIOnClick()
    {
        GlobalSounds.Play(sounds => sounds._uiButtonClick);
        OnClick.Raise(this);
    }
}
