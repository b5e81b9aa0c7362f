using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A menu of pages at the side of the screen, which may carry any of the options.</summary>
public class Sidebar : OptionsScreen
{
    /// <summary>One page and the switch that shows it.</summary>
    public class Page
    {
        public Node? _root;
        public Toggle? _toggle;
    }

    public Button? _backButton;
    public Page[] _pages = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        _backButton?.Clicked += LobbyButtonPressed;
    }

    /// <summary>Hides the way back to the lobby while the player is there.</summary>
    public void Setup(bool lobby) => _backButton?.Node.Active = !lobby;

    /// <summary>Closes and leaves the machine.</summary>
    [Bindable]
    public void LobbyButtonPressed() => UiManager.instance.GoBack(lobbyFromFSW: true);

    /// <summary>Gives way to the options.</summary>
    [Bindable]
    public void SettingsButtonPressed()
    {
        UiManager.instance.OptionsButtonPressed();
        Hide();
    }

    /// <summary>Shows the page of the switch that was clicked, and no other.</summary>
    [Bindable]
    public void OnPageChange(Node toggle)
    {
        var chosen = toggle.Get<Toggle>();
        foreach (var page in _pages)
        {
            // A second click on the page that shows must not leave it without its mark.
            page._toggle?.Set(page._toggle == chosen, notify: false);
            page._root?.Active = page._toggle == chosen;
        }
    }
}
