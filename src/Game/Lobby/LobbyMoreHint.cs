using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The shade and the arrow at the lobby's right edge; they show while cards lie beyond it.</summary>
public sealed class LobbyMoreHint : Component
{
    private const float FADE_TIME = 0.25f;

    public ScrollView _view = null!;
    public Group _hint = null!;

    /// <summary>So much of the grid's end holds no card.</summary>
    public float _margin;

    protected override void OnUpdate()
    {
        var beyond = (_view.Content!.Box!.Size.X - _view.Node.Box!.Size.X) * (1 - _view.Position.X);
        _hint.FadeTowards(UILobby.instance is { _locked: false } && (_view.Endless || beyond > _margin), FADE_TIME);
    }
}
