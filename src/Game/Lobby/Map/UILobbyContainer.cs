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

    /// <summary>Grows the panel; the lobby fills it when it stands.</summary>
    [Bindable]
    public void Show()
    {
        Tween.Kill(_mainPanel);
        Node.Active = _fader.Node.Active = true;
        _fader.Color = Color.Clear;
        _fader.FadeTo(0.3f, 0.5f);
        _mainPanel.LocalScale = SMALL;
        _mainPanel.ScaleTo(1, 0.4f).Delay(DELAY).Ease(Ease.OutBack).OnDone(Get<UILobby>()!.Show);
    }

    /// <summary>Shrinks the panel away.</summary>
    [Bindable]
    public void Hide()
    {
        _fader.FadeTo(0, 0.2f);
        _mainPanel.ScaleTo(SMALL, 0.2f).Delay(DELAY).OnDone(() => _fader.Node.Active = false);
    }
}
