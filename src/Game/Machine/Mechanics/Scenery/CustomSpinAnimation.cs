using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows something of the theme's while the reels turn.</summary>
public sealed class CustomSpinAnimation : Component
{
    private const float DISABLE_DELAY = 0.7f;

    /// <summary>Made in the middle of the reels.</summary>
    public Template? _animationPrefab;

    private SlotMachine? _slotMachine;
    private Tween? _hiding;

    public Node? _animation { get; private set; }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _animation = _slotMachine?.SpawnOverReels(_animationPrefab, Node);
        // It is in sight for a moment as the machine opens, too.
        HideSoon();
        _slotMachine?.OnSpinStart += Show;
        _slotMachine?.OnReelsStopped += HideSoon;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnSpinStart -= Show;
        _slotMachine?.OnReelsStopped -= HideSoon;
        _animation.OrNull()?.Destroy();
    }

    private void Show()
    {
        _hiding?.Kill();
        _animation?.Active = true;
    }

    private void HideSoon()
    {
        _hiding?.Kill();
        _hiding = Tweens.After(this, DISABLE_DELAY, () => _animation?.Active = false);
    }
}
