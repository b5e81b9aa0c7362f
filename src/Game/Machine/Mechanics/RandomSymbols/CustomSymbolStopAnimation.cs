using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Lets the wilds of <see cref="CustomRandomSymbols"/> fly from the middle reel onto their cells, while the machine
/// waits.
/// </summary>
public sealed class CustomSymbolStopAnimation : Component
{
    private const float Interval = 0.5f, FlightTime = 0.3f, ArcHeight = 80;

    /// <summary>Animations of symbols; those of the wild cover the middle reel.</summary>
    public List<AnimationEntry> _animations = [];

    /// <summary>What flies, and what appears where it lands.</summary>
    public Template? _wild, _landFx;
    public Node? _leftSpawn, _rightSpawn;

    /// <summary>Heard when a wild lands, and once before the first one flies.</summary>
    public SoundClip? _wildLand, _whaleAnimSound;

    /// <summary>Sounds of the first landings, one after the other, in place of <see cref="_wildLand"/>.</summary>
    public SoundClip[] _wildLandSteps = [];

    /// <summary>How much later than its landing a wild is heard.</summary>
    public float _wildLandDelay = 1.6f;

    /// <summary>A landing is heard at once. The wilds then start later, and the machine waits less for them.</summary>
    public bool _noDelayOnWildLandSound;
    public bool _curvedAnimation;

    /// <summary>The middle reel's own symbols vanish behind what covers it.</summary>
    public bool _hideAnimatedSymbol = true;

    private readonly List<Node> _instances = [];
    private SlotMachine? _slotMachine;
    private CustomRandomSymbols? _mechanics;
    private ReelSymbol[] _covered = [];

    public sealed class AnimationEntry
    {
        public SymbolValue _symbolValue;
        public Template? _animation;
    }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _mechanics = _slotMachine?._model?.GetCustomMechanics<CustomRandomSymbols>();
        _slotMachine?.OnSpinStart += Clear;
        _slotMachine?.OnReelsStopped += Throw;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnSpinStart -= Clear;
        _slotMachine?.OnReelsStopped -= Throw;
        // Who leaves while wilds fly must not wait for them in the next machine.
        _slotMachine?._processingDelay = 0;
        Clear();
    }

    private void Throw()
    {
        if (_mechanics?._triggered != true)
            return;
        var changes = _mechanics._changedSymbols;
        CoverMiddleReel();
        _whaleAnimSound.Play();
        int count = 0;
        for (int reel = 0; reel < changes.Length; reel++)
            for (int row = 0; row < changes[reel].Length; row++)
            {
                if (changes[reel][row] is not { } change)
                    continue;
                var cell = ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)![row];
                StartRoutine(Fly(cell, change._newValue, count));
                count++;
            }
        var timeToSettle = _noDelayOnWildLandSound ? 1.5f : 2.5f;
        _slotMachine!._processingDelay = count * Interval + timeToSettle;
    }

    private void CoverMiddleReel()
    {
        var cells = ReelManagerView.instance!.GetSymbols(CustomRandomSymbols.MIDDLE_REEL, includeExtra: false)!;
        var middle = (cells[0].Node.Position + cells[^1].Node.Position) / 2;
        var covers = _animations.FindAll(entry =>
            entry._symbolValue == SymbolValue.Hi_Wild && entry._animation != null);
        foreach (var entry in covers)
            Make(entry._animation, middle with { Z = -300 });
        _covered = covers.Count > 0 && _hideAnimatedSymbol ? [.. cells] : [];
        foreach (var cell in _covered)
        {
            cell.SetIgnoreAnimation(true);
            cell.HideSymbol();
        }
    }

    private IEnumerator Fly(ReelSymbol cell, SymbolValue symbol, int number)
    {
        cell.SetIgnoreAnimation(true);
        var firstStart = _noDelayOnWildLandSound ? 0.7f : 0.2f;
        yield return Wait.Seconds(firstStart + number * Interval);
        var to = cell.Node.Position with { Z = -400 };
        var spawn = cell._ReelId < CustomRandomSymbols.MIDDLE_REEL ? _leftSpawn : _rightSpawn;
        var from = (spawn ?? Node).Position with { Z = to.Z };
        if (Make(_wild, from) is { } wild)
        {
            var top = (from + to) / 2 + new Vector3(0, ArcHeight, 0);
            Vector3[] way = _curvedAnimation ? [from, top, to] : [from, to];
            yield return wild.MoveAlong(way, FlightTime).Ease(Ease.OutCirc);
            wild.Destroy();
        }
        // The cell itself becomes the wild, so that it can win and turn away like any other.
        cell.ClearData();
        var boards = _slotMachine!._model!._symbolCollectionManagerModel;
        cell.SetSpriteData(boards.GetSpriteIdForSymbolId(symbol), vfxConfig: null);
        var landSound = _wildLandSteps.ElementAtOrDefault(number) ?? _wildLand;
        landSound.Play(_noDelayOnWildLandSound ? 0 : _wildLandDelay);
        Make(_landFx, to);
    }

    // Not below a cell, whose reel would cut off whatever reaches beyond it.
    private Node? Make(Template? template, Vector3 place)
    {
        if (template?.Spawn(Node) is not { } made)
            return null;
        made.Position = place;
        _instances.Add(made);
        return made;
    }

    private void Clear()
    {
        StopAllRoutines();
        foreach (var made in _instances)
            made.OrNull()?.Destroy();
        _instances.Clear();
        foreach (var cell in _covered)
            cell.OrNull()?.ShowSymbol();
        _covered = [];
    }
}
