using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The symbols' way out of the reels and back.
public partial class MachineSymbolTutorial
{
    private const float LIFT_TIME = 0.5f, FADE_TIME = 0.25f, RETURN_TIME = 0.25f;

    /// <summary>The way from one drum to the next.</summary>
    private const float DRUM_PITCH = 166;

    // Just above the window, and below all that may open over it.
    private const int LIFTED_ORDER = 3;

    /// <summary>How wide a symbol is on its stand.</summary>
    public float _symbolSize = 216;

    private readonly List<SymbolEntry> _symbols = [];
    private readonly List<Node> _runningLandAnimations = [];

    /// <summary>The cell of a reel that shows the wanted symbol, or carries it if it is tall.</summary>
    private static ReelSymbol? GetHelpSymbolFromReel(int reelId, SymbolValue wanted)
    {
        var cells = ReelManagerView.instance.OrNull()?.GetSymbols(reelId, includeExtra: false);
        return cells?.FirstOrDefault(cell => cell._SymbolValue == wanted
            && (cell._AttachedTallSymbol.Exists() || cell._TallPos < 0));
    }

    private void Setup()
    {
        var theme = Machine._themeConfig!;
        var wanted = theme._helpScreenSymbols;
        var greetings = theme._themeSpecificUIObjectPrefab?.Prototype
            .GetBelow<SymbolLandAnimationContainer>(includeHidden: true)?._animations;
        if (theme._helpTitle.IsNotEmpty())
            _titleText?.text = theme._helpTitle;
        for (var i = 0; i < Math.Min(wanted.Length, REELS_WITH_HELP_SYMBOL.Length); i++)
        {
            var value = wanted[i];
            var cell = GetHelpSymbolFromReel(REELS_WITH_HELP_SYMBOL[i], value);
            var symbol = Array.Find(theme._symbols, one => one._value == value);
            if (cell == null || symbol == null)
                continue;
            var greeting = greetings?.Find(entry => entry._symbolValue == value
                && !entry._ignoreForMachineSymbolTutorial);
            _symbols.Add(new(cell, symbol, greeting?._animation));
        }
        if (_symbols.Count != wanted.Length)
            Logger.LogError("MachineSymbolTutorial: did not find all symbols! "
                + string.Join(", ", wanted.Except(_symbols.Select(entry => entry.Symbol._value))));
        if (_symbols.Count > _stands.Length)
        {
            Logger.LogError("MachineSymbolTutorial: More symbols than description texts! "
                + $"Symbols: {_symbols.Count}, Descriptions: {_stands.Length}.");
            _symbols.RemoveRange(_stands.Length, _symbols.Count - _stands.Length);
        }
        for (var i = 0; i < _stands.Length; i++)
        {
            _stands[i].Node.Active = i < _symbols.Count;
            if (i < _symbols.Count)
                _stands[i].Set(_symbols[i].Symbol, (i - (_symbols.Count - 1) / 2f) * _standPitch);
        }
    }

    private void AnimationMoveToHelpPositions()
    {
        var show = new Sequence(this).Pause(LIFT_TIME);
        if (_title != null)
            show.Then(_title.FadeTo(1, FADE_TIME));
        foreach (var (entry, stand) in _symbols.Zip(_stands))
        {
            Lift(entry, stand._place.Position);
            stand._scenery.FadeTo(1, LIFT_TIME);
            show.Call(() => Greet(entry)).Then(stand._hint.FadeTo(1, FADE_TIME));
        }
    }

    // A picture flies for whatever can't: a drum's cell lives before another camera, a tall or masked one needs its
    // reel, and one with a sheet of its own would stay below the window.
    private void Lift(SymbolEntry entry, Vector3 target)
    {
        var cell = entry.Cell;
        var size = entry.Symbol.PaytableArt?.Size ?? new Vector2(cell._SymbolWidth);
        var canFly = cell is ReelSymbol2D && cell._TallPos < 0
            && cell.Node.GetBelow<Mask>() == null
            && cell._symbolRoot!.GetBelow<SortGroup>() == null;
        if (canFly)
        {
            entry.Lifted = cell.Node;
            cell.MoveToPosition(zMod: 0, target, LIFT_TIME, callback: null, Layers.ui);
        }
        else
        {
            cell.HideSymbol();
            entry.Home = PlaceOnScreen(cell);
            entry.Lifted = new Node("lifted symbol")
            {
                Layer = Node.Layer,
                Position = entry.Home,
            };
            entry.Lifted.Add<Picture>().Sprite = entry.Symbol.PaytableArt;
            entry.Lifted.MoveTo(target, LIFT_TIME);
        }
        var sheet = entry.Lifted.Add<SortGroup>();
        sheet.SortingLayer = _sortingLayer;
        sheet.Order = LIFTED_ORDER;
        // Some machines, and the cabinet, shrink their reels.
        size *= entry.Lifted.Parent?.WorldScale.X ?? 1;
        // There is more room upwards, so a high one may stand a quarter higher than a stand is wide.
        entry.Lifted.ScaleTo(_symbolSize / Math.Max(size.X, size.Y * 0.8f), LIFT_TIME).Ease(Ease.OutBack);
    }

    private Vector3 PlaceOnScreen(ReelSymbol cell)
    {
        Vector3 place;
        if (cell._AttachedTallSymbol.Exists())
            place = cell._AttachedTallSymbol.Node.Position;
        else if (cell is ReelSymbol2D)
            place = cell.Node.Position;
        else
        {
            var middleReel = (Machine._model!._reelsConfig!._NumReels - 1) / 2f;
            place = Node.Position + new Vector3((cell._ReelId - middleReel) * DRUM_PITCH, 0, 0);
        }
        return place with { Z = Node.Position.Z };
    }

    private void Greet(SymbolEntry entry)
    {
        var made = _shown ? entry.Greeting?.Spawn(entry.Lifted) : null;
        if (made == null)
            return;
        made.SetLayerInTree(Node.Layer);
        _runningLandAnimations.Add(made);
    }

    private void AnimationMoveToStartPositions(bool forceBack)
    {
        _runningLandAnimations.ForEach(made => made.Destroy());
        foreach (var entry in _symbols)
        {
            if (entry.Lifted.OrNull() is not { } lifted)
                continue;
            Tween.Kill(lifted);
            var cell = entry.Cell;
            if (lifted == cell.Node)
            {
                lifted.Get<SortGroup>().Destroy();
                cell.RestorePosition(animated: !forceBack, RETURN_TIME, Engine.Layers.Name(Layers.symbolsLayerMask));
                continue;
            }
            if (forceBack)
            {
                PutBack();
                continue;
            }
            lifted.ScaleTo(1, RETURN_TIME);
            lifted.MoveTo(entry.Home, RETURN_TIME).OnDone(PutBack);

            void PutBack()
            {
                lifted.Destroy();
                cell.OrNull()?.ShowSymbol();
            }
        }
    }

    private sealed record SymbolEntry(ReelSymbol Cell, Symbol Symbol, Template? Greeting)
    {
        /// <summary>The cell itself or its stand-in, once it has left the reel.</summary>
        public Node? Lifted { get; set; }

        public Vector3 Home { get; set; }
    }
}
