using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Lays a chain on each reel that <see cref="CustomStickyWildsFreeSpins"/> holds, until the free spins are over.
/// </summary>
public sealed class StickyWildsView : Component
{
    /// <summary>
    /// Made in the middle of a reel. Its animator begins with the locking, and has the clips "held" and "open".
    /// </summary>
    public Template? _chain;

    /// <summary>Shines from <see cref="_lamp"/> on each new chain.</summary>
    public Template? _beam;

    /// <summary>A place in the backdrop.</summary>
    public Node? _lamp;

    /// <summary>How far to the right the beam reaches as it is drawn.</summary>
    public float _beamLength = 1;

    public SoundClip? _lockSound;
    public SoundClip? _openSound;

    /// <summary>Wins wait so long for a new chain.</summary>
    public float _lockTime = 1.4f;

    /// <summary>An opened chain is removed after so long.</summary>
    public float _openTime = 0.5f;

    /// <summary>The wilds of a new chain rise out of the water so long after their reel has stopped.</summary>
    public float _riseDelay = 0.4f;
    public float _riseTime = 0.5f;
    public float _depth = 570;

    private readonly bool[] _isSunk = new bool[SlotMachineModel.MAX_REELS];
    private readonly Animator?[] _chains = new Animator?[SlotMachineModel.MAX_REELS];
    private SlotMachine _slotMachine = null!;
    private SlotMachineModel _model = null!;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _model = _slotMachine._model!;
        _model.OnAfterFinalBoardGeneration += Sink;
        _slotMachine.OnReelStop += Lock;
        _slotMachine.OnSpinStart += Rattle;
        _slotMachine.OnAfterFreeSpinsSummary += Open;
    }

    protected override void OnDestroyed()
    {
        _model.OnAfterFinalBoardGeneration -= Sink;
        _slotMachine.OnReelStop -= Lock;
        _slotMachine.OnSpinStart -= Rattle;
        _slotMachine.OnAfterFreeSpinsSummary -= Open;
    }

    // Only cells that are still to enter the window, so that none vanishes in sight.
    protected override void OnLateUpdate()
    {
        for (var reel = 0; reel < _isSunk.Length; reel++)
            if (_isSunk[reel])
                foreach (var cell in CellsOf(reel))
                    if (cell._SymbolValue == SymbolValue.Hi_Wild && cell._SymbolVisibleId < 0)
                        cell.HideSymbol();
    }

    private static ReelSymbol[] CellsOf(int reel) => ReelManagerView.instance!.GetSymbols(reel, includeExtra: true)!;

    private bool NeedsChain(int reel) =>
        _chains[reel] == null && _model._symbolCollectionManagerModel._lockedReels[reel];

    private void Sink()
    {
        for (var reel = 0; reel < _isSunk.Length; reel++)
            _isSunk[reel] = NeedsChain(reel);
    }

    private void Raise(int reel)
    {
        _isSunk[reel] = false;
        foreach (var cell in CellsOf(reel))
        {
            cell.ShowSymbol();
            if (cell._SymbolValue != SymbolValue.Hi_Wild || cell._symbolRoot is not { } art)
                continue;
            art.LocalPosition = new Vector3(0, -_depth, 0);
            art.MoveLocalYTo(0, _riseTime).Delay(_riseDelay).Ease(Ease.OutCubic);
        }
    }

    private void Lock(int reel)
    {
        if (!NeedsChain(reel))
            return;
        Raise(reel);
        var chain = _chain!.Spawn(Node);
        chain.Position = ReelManagerView.instance!._reels[reel].Node.Position;
        _chains[reel] = chain.Get<Animator>();
        ShineOn(chain.Position);
        _lockSound.Play();
        _slotMachine._processingDelay = _lockTime;
    }

    private void ShineOn(Vector3 reel)
    {
        var backdrop = CameraLocator.instance?._reelsUnderlay;
        var reels = CameraLocator.instance?._symbols;
        if (_beam == null || _lamp == null || backdrop == null || reels == null)
            return;
        var beam = _beam.Spawn(Node);
        // The backdrop has a camera of its own, which comes closer on a wide screen.
        beam.Position = reels.ViewportToWorld(backdrop.WorldToViewport(_lamp.Position)) with { Z = reel.Z };
        var way = Node.ToLocal(reel) - beam.LocalPosition;
        beam.LocalAngle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        beam.LocalScale = new Vector3(new Vector2(way.Length() / _beamLength), 1);
        beam.Destroy(_lockTime);
    }

    private void Rattle()
    {
        // The summary has opened them, unless something failed on the way there.
        if (!_model._IsFreeSpinningOrWonFreeSpins)
            Open(payout: 0);
        foreach (var chain in _chains)
            chain?.Play("held");
    }

    private void Open(double payout)
    {
        if (Array.TrueForAll(_chains, chain => chain == null))
            return;
        _openSound.Play();
        foreach (var chain in _chains)
        {
            chain?.Play("open");
            chain?.Node.Destroy(_openTime);
        }
        Array.Clear(_chains);
    }
}
