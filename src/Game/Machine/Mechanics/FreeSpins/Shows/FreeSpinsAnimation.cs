/*
 * Spawns a particle effect over the reels when the machine starts free spins, and stops it before
 * their summary. OnCreated ties Begin and End to the machine's events, and both just pass on to
 * the bindable play and stop methods, which also work without a machine. The spawned node is kept
 * between rounds, so a later start plays the same particles again.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Particles over the reels, from the start of free spins to their end.</summary>
public sealed class FreeSpinsAnimation : Component
{
    private const float DepthBehindNode = 180;

    public static FreeSpinsAnimation? instance;

    public Template? _animationPrefab;

    /// <summary>Where it plays when there is no machine.</summary>
    public Vector3 _targetPosition;

    private SlotMachine? _slotMachine;
    private Node? _effect;
    private Particles? _frenzyModeFx;

    [Bindable]
    public void PlayFreeSpinsAnimation()
    {
        if (_animationPrefab == null)
        {
            Logger.LogError("Frenzy fx not set.");
            return;
        }
        // Spawns anew only when the node doesn't exist, and then looks up the particles again, as
        // the old ones belonged to the old node.
        if (!_effect.Exists())
        {
            _effect = _animationPrefab.Spawn(Node);
            // Over the reels the depth becomes 0. Without them it is the spawned depth plus 180,
            // so 20 gives 200.
            _effect.Position = _slotMachine?._reelsHolder is { } reels
                ? reels.Position with { Z = 0 }
                : _targetPosition with { Z = _effect.Position.Z + DepthBehindNode };
            _frenzyModeFx = _effect.GetBelow<Particles>();
        }
        _frenzyModeFx?.Play();
    }

    [Bindable]
    public void StopFreeSpinsAnimation() => _frenzyModeFx.OrNull()?.Stop();

    protected override void OnCreated()
    {
        instance = this;
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnStartFreeSpins += Begin;
        _slotMachine?.OnBeforeFreeSpinsSummary += End;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpins -= Begin;
        _slotMachine?.OnBeforeFreeSpinsSummary -= End;
    }

    private void Begin(int freeSpins) => PlayFreeSpinsAnimation();

    private void End(double payout) => StopFreeSpinsAnimation();
}
