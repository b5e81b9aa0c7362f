namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    private Action<List<int>?, BoardGenerationPhase>? _dealer;

    /// <summary>
    /// From now on every board has scatters on just these reels, counted from 0; without a line win where there are
    /// fewer than three.
    /// </summary>
    public void Deal(params int[] scatterReels)
    {
        var boards = Machine._model!._symbolCollectionManagerModel;
        boards.OnBeforeBoardGeneration -= _dealer;
        _dealer = (stops, _) =>
        {
            var strips = boards.GetReelsConfig()!;
            for (var reel = 0; reel < stops!.Count; reel++)
                stops[reel] = Enumerable.Range(0, strips.SymbolsCount(reel)).First(stop => Suits(reel, stop));

            bool Suits(int reel, int stop)
            {
                var window = Window(reel, stop);
                if (window.Contains(SymbolValue.Hi_Wild))
                    return false;
                if (window.Contains(SymbolValue.Hi_Scatter) != scatterReels.Contains(reel))
                    return false;
                // No line wins where the third reel shares no symbol with the first.
                return reel != 2
                    || window.Intersect(Window(0, stops[0])).All(symbol => symbol == SymbolValue.Hi_Scatter);
            }

            // A stop shows the strip from its next position on.
            SymbolValue[] Window(int reel, int stop) =>
                [.. Enumerable.Range(stop + 1, 3).Select(i => strips._symbols[reel][i % strips.SymbolsCount(reel)])];
        };
        boards.OnBeforeBoardGeneration += _dealer;
    }
}
