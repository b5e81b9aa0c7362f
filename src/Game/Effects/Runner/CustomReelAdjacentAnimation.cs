using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Makes room beside the reels, and sets a scene into it.</summary>
public sealed class CustomReelAdjacentAnimation : Component
{
    public Vector3 _reelPos;
    public Vector3 _reelScaleAdjustment = Vector3.One;
    public Template? _animationPrefab;

    private Node _reelsHolder = null!;
    private Node? _scene;
    private Vector3 _formerPos, _formerScale;

    protected override void OnCreated()
    {
        _reelsHolder = SlotMachine.instance!._reelsHolder!;
        _formerPos = _reelsHolder.LocalPosition;
        _formerScale = _reelsHolder.LocalScale;
        _reelsHolder.LocalPosition = _reelPos;
        _reelsHolder.LocalScale = _reelScaleAdjustment;
        // Made outside the machine, whose every shift the scene's camera would magnify.
        _scene = _animationPrefab?.Spawn();
    }

    protected override void OnDestroyed()
    {
        _scene.DestroyNow();
        _reelsHolder.LocalPosition = _formerPos;
        _reelsHolder.LocalScale = _formerScale;
    }
}
