/*
 * Plays the animations of up to three buttons in turn, moving on every five seconds once the game
 * has loaded.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the lobby's options, VIP and store buttons catch the eye in turn.</summary>
public class CustomUILobbyButtonsAnimator : Component
{
    private const float ROTATION_TIME = 5;

    public Node? _buyButton;

    private CustomUIAnimation[] _animations = [];
    private int _currAnimIndex;
    private float _timePlayed;

    protected override void OnStart()
    {
        var top = LobbyTopBar.instance.OrNull();
        Node?[] buttons = [top?._optionsButton, top?._vipButton, _buyButton];
        _animations = [.. buttons.Select(button => button?.Get<CustomUIAnimation>()).OfType<CustomUIAnimation>()];
        // The first to play is the one after this: a draw of 2 among three gives (2 + 1) % 3 = 0.
        _currAnimIndex = Dice.Shared.Next(_animations.Length);
    }

    protected override void OnUpdate()
    {
        // Buttons without an animation were dropped at start; with none left, the remainder below
        // would divide by zero.
        if (_animations.Length == 0 || !Brain._fullyLoaded)
            return;
        _timePlayed += Time.Delta;
        if (_timePlayed < ROTATION_TIME)
            return;
        _timePlayed = 0;
        _animations[_currAnimIndex].Stop();
        _currAnimIndex = (_currAnimIndex + 1) % _animations.Length;
        _animations[_currAnimIndex].Play();
    }
}
