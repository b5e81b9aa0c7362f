using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Greets with an effect of its own instead of the flash; it stays until the next spin.</summary>
public sealed class SymbolLandAnimatorWithEffect : SymbolLandAnimator
{
    public Template? _animTemplate;

    private Node? _animInstance;

    public override void DoAnimate() => _animInstance = _animTemplate?.Spawn(Node);

    public override void Stop()
    {
        _animInstance.Destroy();
        _animInstance = null;
    }
}
