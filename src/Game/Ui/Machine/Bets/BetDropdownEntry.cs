using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One bet in the list.</summary>
public sealed class BetDropdownEntry : Component
{
    public Label _text = null!;

    /// <summary>Shown on the chosen bet.</summary>
    public Node _ticked = null!;

    /// <summary>How the chosen bet is written, where its light ground asks for another ink.</summary>
    public TextStyle? _tickedStyle;

    private TextStyle _usualStyle = null!;

    public event Action<BetDropdownEntry>? OnClick;

    /// <summary>The bet's place in the table of bets.</summary>
    public int _index { get; set; }

    protected override void OnCreated() => _usualStyle = _text.Style;

    /// <summary>Shows whether this is the present bet.</summary>
    public void Tick(bool chosen)
    {
        _ticked.Active = chosen;
        var tickedStyle = _tickedStyle ?? _usualStyle;
        _text.Style = chosen ? tickedStyle : _usualStyle;
    }

    /// <summary>Chooses the bet, by its button.</summary>
    [Bindable]
    public void GUIOnClick() => OnClick.Raise(this);
}
