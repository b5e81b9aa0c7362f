using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the square or the tall view of a card that has both.</summary>
public class ThemeSelectorCardViewSwitcher : Component
{
    public LobbyCardStyle _style;
    public StyleView[] _views = [];

    /// <summary>Without settings the card keeps its own style.</summary>
    public void InitFromSettings(LobbyCardSettings? cardSettings)
    {
        _style = cardSettings?._style ?? _style;
        foreach (var view in _views)
            view._view?.Active = view._style == _style;
    }

    protected override void OnCreated() => InitFromSettings(null);

    public class StyleView
    {
        public Node? _view;
        public LobbyCardStyle _style;
    }
}
