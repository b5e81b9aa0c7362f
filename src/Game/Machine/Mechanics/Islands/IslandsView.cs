using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Raises land under the cells of each island for as long as its win is shown.</summary>
public sealed class IslandsView : Component
{
    // The notes follow each other more slowly than the cells rise.
    private const float NOTE_SLOWNESS = 1.5f;

    /// <summary>
    /// Has an <see cref="IslandPlate"/>. Its copies hang below this node, whose mask keeps them in the window.
    /// </summary>
    public Template? _plate;

    /// <summary>Seconds from one cell of an island to the next.</summary>
    public float _stagger = 0.05f;

    /// <summary>One sound for each cell of the first island as it rises; a larger one stays on the last.</summary>
    public SoundClip[] _notes = [];

    private readonly Dictionary<SymbolPosition, IslandPlate> _plates = [];
    private SlotMachine _slotMachine = null!;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _slotMachine.OnPaylineAnimate += Raise;
        _slotMachine.OnResetForSpin += SinkAll;
        _slotMachine.OnBeforeDisable += SinkAll;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnPaylineAnimate -= Raise;
        _slotMachine.OnResetForSpin -= SinkAll;
        _slotMachine.OnBeforeDisable -= SinkAll;
    }

    private void Raise(PaylineSymbolPositions win, PaylineController.PaylineAnimationState state, int winIndex)
    {
        if (win._paylineResult?._match != PaylineResultMatchType.InARow)
            return;
        var isNew = state._phase == PaylineController.Phase.All && state._pulseNumber == 0;
        for (var i = 0; i < win._symbols.Length; i++)
        {
            if (win.GetSymbolForIdx(i) is not { } cell)
                continue;
            PlateUnder(cell).Rise(i * _stagger, SlotMachine._paylineAnimTime, splashes: isNew);
            if (isNew && winIndex == 0 && _notes.Length > 0)
                _notes[Math.Min(i, _notes.Length - 1)].Play(delay: i * _stagger * NOTE_SLOWNESS);
        }
    }

    private IslandPlate PlateUnder(ReelSymbol cell)
    {
        var place = new SymbolPosition(cell._ReelId, cell._SymbolVisibleId);
        if (!_plates.TryGetValue(place, out var plate))
        {
            plate = _plate!.Spawn(Node).Get<IslandPlate>()!;
            _plates[place] = plate;
        }
        plate.Node.Position = new Vector3(cell.Node.Position.AsVector2(), Node.Position.Z);
        return plate;
    }

    private void SinkAll()
    {
        foreach (var plate in _plates.Values)
            plate.Sink();
    }
}
