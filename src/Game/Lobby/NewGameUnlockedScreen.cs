using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the machine that a new level has opened, and leads there if the player likes.</summary>
public sealed class NewGameUnlockedScreen : FullScreenWindow
{
    private const string DEFAULT_TEXT = "New Machine\nUnlocked!";

    public static NewGameUnlockedScreen? instance;

    public TextBoxProxy? _text;

    /// <summary>What is said around a given text, which takes the place of {0}.</summary>
    public string _textFormat = "{0}";
    public Picture? _image;
    public Node? _lobbyCardRoot;

    private string _unlockedTheme = "";
    private GameObjectLoadingRequest? _lobbyCardRequest;

    /// <summary>True once the window is gone; the end of the spin waits for it.</summary>
    public static bool _finished => !instance.Exists();

    /// <summary>Shows the machine by its card, or else by its title alone.</summary>
    public void Set(string themeId, string mainText, bool showLobbyCard)
    {
        if (themeId.IsEmpty())
            return;
        _unlockedTheme = themeId;
        _text?.text = mainText.IsEmpty() ? DEFAULT_TEXT : _textFormat.Replace("{0}", mainText);
        _image?.Sprite = ResourcesHelper.LoadUnlockTitle(themeId);
        _image?.Enabled = _image.Sprite != null;
        if (showLobbyCard && GameSettings.instance._lobby is { } lobby)
            _lobbyCardRequest ??= AsynchronousLoadingManager.RequestTemplateLoad(
                lobby.GetLobbyCardResourceName(themeId), ShowCard);
        if (GameSettings.instance._isBrisbow)
            ReelSpinManager.instance.OrNull()?._audio.PlayRandomExclamation(delay: 2);
    }

    /// <summary>Goes through the lobby into the new machine.</summary>
    [Bindable]
    public void PlayNowOnClick()
    {
        // Once the last window closes, auto spin would start a spin that we then leave.
        SlotMachine.instance.OrNull()?.SetAutoSpin(false);
        var theme = _unlockedTheme;
        AddLastWindowHidingCallback(() =>
        {
            if (!UiManager.instance.InSlotMachine)
                return;
            UILobby.instance.OrNull()?.SetNextThemeToPlay(theme);
            UiManager.instance.ShowLobby(immediately: false, onFirstLoad: false);
        });
        HideAllWindows();
    }

    /// <summary>Closes, and leaves the player at the reels.</summary>
    [Bindable]
    public void CancelOnClick() => Hide();

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        AsynchronousLoadingManager.StopGameObjectLoad(_lobbyCardRequest);
        base.OnDestroyed();
    }

    private void ShowCard(Template template)
    {
        if (!GameSettings.instance._isMoonbrook)
            template.Get<ThemeSelectorCard>()?._border?.Spawn(_lobbyCardRoot);
        template.Spawn(_lobbyCardRoot);
        _image?.Enabled = false;
    }
}
