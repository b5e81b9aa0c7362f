using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Dims the still art three times in each pulse of a win.</summary>
public sealed class SymbolAnimationBlinking : SymbolBehaviour
{
    private const int BLINKS = 3;

    private Tween? _tweener;

    protected override void Played()
    {
        if (Still is not { } still)
            return;
        // A symbol with a moving part has just hidden its still art, but here that is what blinks.
        still.Node.Active = true;
        if (_tweener?.IsDone == false)
            _tweener.Restart();
        else
            _tweener = still.ColorTo(new Color(0.4f, 0.4f, 0.4f, 0.2f), SlotMachine._paylineAnimTime / BLINKS / 2)
                .Loops(2 * BLINKS, backAndForth: true);
    }

    protected override void Paused() => _tweener?.Pause();
}
