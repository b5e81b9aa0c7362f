namespace Quillmarsh.Game;

/// <summary>
/// Notes which cells of the board have won. No symbol reads it, but
/// <see cref="SymbolAnimationBlinkingRev"/> reports a theme without it.
/// </summary>
public sealed class CustomAnimationsBoardState : CustomMechanics
{
    public const int NO_WIN = 0, WIN = 1, SPECIAL_WIN = 2;

    private static readonly SymbolValue[] _specialWinSymbols = [SymbolValue.Hi_Scatter, SymbolValue.Hi_Wild];

    /// <summary>
    /// What each cell has won, by reel, then by row from the top. Three scatters or three wilds are a special win,
    /// which marks its whole line.
    /// </summary>
    public int[][] _state { get; private set; } = [];

    protected override void Init() => _model.OnPostProcessSpinResults += Classify;

    public override void Unload() => _model.OnPostProcessSpinResults -= Classify;

    private void Classify(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        if (!IsSeen)
            return;
        _state = Array.ConvertAll(board, reel => new int[reel.Length]);
        foreach (var win in results)
        {
            // A win that counts anywhere on its line names its cells; one in a row has the first of its line.
            foreach (var (reel, row) in win._realSymbolPositions)
                Raise(reel, row, WIN);
            if (win._isScatterOnPayline)
                continue;
            var isSpecial = win._count == 3 && Array.IndexOf(_specialWinSymbols, win._symbol) >= 0;
            for (var i = 0; i < win._symbolPositions.Length; i++)
            {
                var state = NO_WIN;
                if (isSpecial)
                    state = SPECIAL_WIN;
                else if (win._match == PaylineResultMatchType.InARow && i < win._count)
                    state = WIN;
                Raise(win._reelPositions[i], win._symbolPositions[i], state);
            }
        }
    }

    private void Raise(int reel, int row, int state) => _state[reel][row] = Math.Max(_state[reel][row], state);
}
