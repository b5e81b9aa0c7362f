/*
 * Spawns a column for each reel of the model's final board and a text for each row in it. OnStart
 * takes the model from the slot machine, subscribes Populate to the end of a spin and calls it
 * once for a board that is already there. OnDestroyed unsubscribes from that same model.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Names the symbols of the model's board, as soon as a spin has decided them, and the tall ones on the screen, which
/// still shows the board before.
/// </summary>
public sealed class FinalBoardDebug : Component
{
    private const float SEE_THROUGH = 0.7f;

    public Group _canvasGroup = null!;
    public Node _contentRoot = null!;
    public Template _reelPrefab = null!;
    public Template _symbolPrefab = null!;

    private readonly List<Node> _reels = [];
    private SlotMachineModel? _model;

    protected override void OnStart()
    {
        _model = SlotMachine.instance.OrNull()?._model;
        _model?.OnEndOfSpin += Populate;
        Populate();
    }

    protected override void OnDestroyed() => _model?.OnEndOfSpin -= Populate;

    /// <summary>Shows the board anew.</summary>
    [Bindable]
    public void Populate()
    {
        var symbols = _model?._symbolCollectionManagerModel;
        // Without a model or a decided board, the columns already shown stay as they are.
        if (symbols == null || symbols._finalBoard.Length == 0)
            return;
        var board = symbols._finalBoard;
        // The old columns must go before the list is cleared, as it holds the only references to
        // them here.
        _reels.ForEach(column => column.DestroyNow());
        _reels.Clear();
        for (var reel = 0; reel < board.Length; reel++)
        {
            _reels.Add(_reelPrefab.Spawn(_contentRoot));
            var views = ReelManagerView.instance.OrNull()?.GetSymbols(reel, includeExtra: false);
            for (var row = 0; row < board[reel].Length; row++)
            {
                // An empty cell still gets its text, with the value None, so rows keep their
                // places.
                var value = board[reel][row]?._symbolValue ?? SymbolValue.None;
                var view = views?.ElementAtOrDefault(row);
                // A missing view compares as false, so the text then has only the model's name and
                // value.
                var tall = view?._TallPos >= 0 ? $"\n{view._SymbolValue}\n_tallPos: {view._TallPos}" : "";
                var name = symbols.GetSymbolForSymbolId(value)?._name;
                _symbolPrefab.Spawn(_reels[reel]).GetBelow<TextBoxProxy>()!.text = $"{name}\n{value}{tall}";
            }
        }
    }

    [Bindable]
    public void ToggleExpandCollapse() => _contentRoot.Active = !_contentRoot.Active;

    [Bindable]
    public void ToggleTransparent() => _canvasGroup.Alpha = _canvasGroup.Alpha == 1 ? SEE_THROUGH : 1;

    [Bindable]
    public void Hide() => Node.Destroy();
}
