using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the square or the tall view of a card that has both.</summary>
public class ThemeSelectorCardViewSwitcher : Component
{
    public Style _style;
    public StyleView[] _views = [];

    /// <summary>Without settings the card keeps its own style.</summary>
    public void InitFromSettings(LobbyCardSettings? cardSettings)
    {
        _style = cardSettings?._style ?? _style;
        foreach (var view in _views)
            view._view?.Active = view._style == _style;
    }

    protected override void OnCreated() => InitFromSettings(null);

    /// <summary>A tall card takes two cells of the lobby.</summary>
    public enum Style
    {
        Square = 0,
        Tall = 1,
    }

    public class StyleView
    {
        public Node? _view;
        public Style _style;
    }
}
