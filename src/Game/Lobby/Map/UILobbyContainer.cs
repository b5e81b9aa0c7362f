using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the lobby on its node as a panel over another screen.</summary>
public class UILobbyContainer : Component
{
    private const float DELAY = 0.2f;

    private static readonly Vector3 SMALL = new(0.1f, 0.1f, 1);

    /// <summary>Darkens the screen behind the panel.</summary>
    public Picture _fader = null!;

    public Node _mainPanel = null!;

    /// <summary>The panel stands, or is on its way there.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>The edition's container, if its lobby has one.</summary>
    public static UILobbyContainer? Current => UILobby.instance.OrNull()?.Get<UILobbyContainer>();

    private UILobby Lobby => Get<UILobby>()!;

    /// <summary>Opens the edition's panel, if it has one.</summary>
    public static void ShowIfAny() => Current?.Show();

    /// <summary>Grows the panel; the lobby fills it when it stands.</summary>
    [Bindable]
    public void Show()
    {
        if (IsOpen)
            return;
        Tween.Kill(_mainPanel);
        Tween.Kill(_fader);
        Node.Active = true;
        IsOpen = true;
        _fader.Color = Color.Clear;
        _fader.FadeTo(0.3f, 0.5f);
        _mainPanel.LocalScale = SMALL;
        _mainPanel.ScaleTo(1, 0.4f).Delay(DELAY).Ease(Ease.OutBack).OnDone(Lobby.Show);
    }

    /// <summary>Shrinks the panel away, unless one of its machines is being entered.</summary>
    [Bindable]
    public void Hide()
    {
        if (!IsOpen || Lobby._locked || Lobby._themeIsDownloading)
            return;
        IsOpen = false;
        Tween.Kill(_mainPanel);
        _fader.FadeTo(0, 0.2f);
        _mainPanel.ScaleTo(SMALL, 0.2f).Delay(DELAY).OnDone(Lobby.Hide);
    }

    protected override void OnStart()
    {
        // It is built only when the player opens it, and the game must not wait for that.
        Lobby._loaded = true;
        if (!IsOpen)
            Lobby.Hide();
    }

    protected override void OnDisabled()
    {
        Tween.Kill(_mainPanel);
        IsOpen = false;
    }
}
