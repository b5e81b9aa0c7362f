using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays a theme's scene of three seconds when free spins start.</summary>
public sealed class CustomFreeSpinsTriggerAnimation : Component
{
    private const float Length = 3;

    public Template? _animationPrefab;

    private SlotMachine? _slotMachine;

    /// <summary>The scene has played since the reels last stopped.</summary>
    public bool _triggered { get; private set; }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnStartFreeSpins += Play;
        _slotMachine?.OnReelsStopped += OnReelsStopped;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpins -= Play;
        _slotMachine?.OnReelsStopped -= OnReelsStopped;
    }

    private void OnReelsStopped() => _triggered = false;

    // Free spins that go on from an earlier visit have the scene too: the machine announces them in the same way.
    private void Play(int freeSpins)
    {
        if (_animationPrefab == null)
        {
            Logger.LogError("Animation not set.");
            return;
        }
        _slotMachine!.SpawnOverReels(_animationPrefab, Node)?.Destroy(afterSeconds: Length);
        _triggered = true;
    }
}
