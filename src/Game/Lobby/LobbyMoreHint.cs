using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The shade and the arrow at an edge of the lobby; they show while cards lie beyond it.</summary>
public sealed class LobbyMoreHint : Component
{
    private const float FADE_TIME = 0.25f;

    public ScrollView _view = null!;
    public Group _hint = null!;
    public bool _isLeft;

    /// <summary>How much of the grid's end holds no card.</summary>
    public float _margin;

    protected override void OnUpdate()
    {
        var beyond = (_view.Content!.Box!.Size.X - _view.Node.Box!.Size.X)
            * (_isLeft ? _view.Position.X : 1 - _view.Position.X);
        var cardsStand = UILobby.instance?._locked == false && UiManager.instance?._inStateTransition != true;
        _hint.FadeTowards(cardsStand && (_view.Endless || beyond > _margin), FADE_TIME);
    }
}
