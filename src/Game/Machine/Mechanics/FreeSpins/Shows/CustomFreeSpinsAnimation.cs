using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A theme's own show over the reels for as long as free spins last, in place of the default effect.</summary>
public sealed class CustomFreeSpinsAnimation : Component
{
    /// <summary>Without one, free spins have no effect at all.</summary>
    public Template? _animationPrefab;

    private SlotMachine? _slotMachine;
    private Node? _animation;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnStartFreeSpins += Begin;
        _slotMachine?.OnBeforeFreeSpinsSummary += End;
        _slotMachine?.ShouldUseDefaultFreeSpinsEffect += Refuse;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpins -= Begin;
        _slotMachine?.OnBeforeFreeSpinsSummary -= End;
        _slotMachine?.ShouldUseDefaultFreeSpinsEffect -= Refuse;
    }

    private void Begin(int freeSpins)
    {
        _animation.OrNull()?.Destroy();
        _animation = _animationPrefab?.Spawn(Node);
        _animation?.Position = _slotMachine!._reelsHolder!.Position;
    }

    private void End(double payout) => FreeSpinEffect.Dismiss(_animation);

    private bool Refuse() => false;
}
