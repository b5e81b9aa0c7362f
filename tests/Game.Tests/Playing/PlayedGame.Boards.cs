namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    private Action<List<int>?, BoardGenerationPhase>? _dealer;

    /// <summary>From now on every board has scatters on just these reels, counted from 0; without a line win where there are fewer than three.</summary>
    public void Deal(params int[] scatterReels)
    {
        var boards = Machine._model!._symbolCollectionManagerModel;
        boards.OnBeforeBoardGeneration -= _dealer;
        boards.OnBeforeBoardGeneration += _dealer = (stops, _) =>
        {
            var strips = boards.GetReelsConfig()!;
            SymbolValue[] Window(int reel, int stop) =>
                [.. Enumerable.Range(stop + 1, 3).Select(i => strips._symbols[reel][i % strips.SymbolsCount(reel)])];
            for (var reel = 0; reel < stops!.Count; reel++)
                stops[reel] = Enumerable.Range(0, strips.SymbolsCount(reel)).First(stop =>
                    Window(reel, stop).Contains(SymbolValue.Hi_Scatter) == scatterReels.Contains(reel)
                        && !Window(reel, stop).Contains(SymbolValue.Hi_Wild)
                    && (reel != 2 || !Window(reel, stop).Intersect(Window(0, stops[0])).Any(symbol => symbol != SymbolValue.Hi_Scatter)));
        };
    }
}
