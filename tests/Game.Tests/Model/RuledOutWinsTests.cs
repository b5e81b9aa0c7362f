/*
 * Checks the wins that GetSpinResults finds on 3000 random boards against those of a plain,
 * exhaustive search. Compare makes the boards and hands each to a callback, which fills a list of
 * wins through the resolver's own pay methods, once for the board as drawn and once for each copy
 * that Substituted makes. Both sets then pass through SelectBestPaylines and Describe, so they are
 * compared as text. The random seed is fixed, so a failing board comes up again in the next run.
 */
namespace Quillmarsh.Game.Tests;

/// <summary>
/// Boards of which most symbols are never looked at closely must win what a search of them all finds.
/// </summary>
public sealed class RuledOutWinsTests
{
    /// <summary>
    /// The least counts differ on purpose of coverage: J pays from two on, Q and K only from four.
    /// The substitutes differ too, as W can't stand for K and EW works on three reels only.
    /// </summary>
    private const string Text = TestMachine.Strips + """
        pay 1,2,4,8,16,32,64 on left 4,5,6,7,8,9,10 Q
        pay 3,9 on left 4,6 K
        pay 2,5,50 on left 2,3,5 J
        substitute W = all except K,S
        substitute EW = all except S on reel 2,3,4

        """;

    [Fact]
    public void No_island_is_ruled_out_too_early() => Compare("islands", (resolver, board, wins) =>
    {
        // The marks are made anew for each board but shared by all starts on it, so a cell that an
        // earlier search has dealt with doesn't start another.
        var marks = Array.ConvertAll(board, reel => new IslandCheckImResult[reel.Length]);
        var turn = 0;
        foreach (var start in board.SelectMany((reel, at) => reel.Select((_, row) => new SymbolPosition(at, row))))
        {
            var mark = marks[start._reel][start._position];
            if (mark._used || mark._checked || mark._wasSubstituted)
                continue;
            var symbol = board[start._reel][start._position]._symbolValue;
            Flood(board, [start]);
            // As in the game, all substitutes share one list: what one of them reached stays found for the next.
            List<SymbolPosition> found = [start];
            foreach (var (copy, changed) in Substituted(resolver, board, symbol))
            {
                // Marked before the flood, so that the check above passes over the substitute's
                // own cells when the loop comes to them.
                changed.ForEach(cell => marks[cell._reel][cell._position]._wasSubstituted = true);
                Flood(copy, found);
            }
            // Raised only after the last substitute, so all floods from one start carry the same
            // number.
            turn++;

            // The count begins at 1 because the start is already in the list of cells.
            void Flood(SymbolSpriteData[][] on, List<SymbolPosition> cells) =>
                resolver.ProcessPaylineIslandPays(Record(symbol, turn, on, board), wins, marks, start, count: 1, cells);
        }
    });

    [Fact]
    public void No_way_is_ruled_out_too_early() => Compare("ways", (resolver, board, wins) =>
    {
        // Goes by symbol rather than by cell, and relies on the enum values from Low1 to Mid7
        // being consecutive. The turn is the distance from Low1, so it starts at 0.
        for (var symbol = SymbolValue.Low1; symbol <= SymbolValue.Mid7; symbol++)
        {
            var turn = symbol - SymbolValue.Low1;
            resolver.ProcessPaylineWTP(Record(symbol, turn, board, board), wins);
            foreach (var (copy, _) in Substituted(resolver, board, symbol))
                resolver.ProcessPaylineWTP(Record(symbol, turn, copy, board), wins);
        }
    });

    private static void Compare(string pay,
        Action<SlotMachineSpinResolverModel, SymbolSpriteData[][], List<List<PaylineResult>>> searchAll)
    {
        var model = TestMachine.Load(Text, pay);
        var resolver = model._spinResolver;
        var random = new Random(1);
        var won = 0;
        for (var i = 0; i < 3000; i++)
        {
            var board = TestMachine.Board(string.Join(' ',
                Enumerable.Range(0, 5)
                    .Select(_ => string.Join(',', random.GetItems(["Q", "K", "J", "W", "EW", "S"], 3)))));
            model.GetSpinResults(board);
            // Turned into text at once, before the resolver is used again for the full search.
            var quick = BoardWinsTests.Describe(resolver.SelectBestPaylines(resolver._rawSpinResults._paylines));

            resolver._isProcessingResults = true;
            List<List<PaylineResult>> wins = [];
            searchAll(resolver, board, wins);
            Assert.Equal(BoardWinsTests.Describe(resolver.SelectBestPaylines(wins)), quick);
            if (quick != "")
                won++;
        }
        // Two searches that find nothing would agree as well, so at least 500 boards must win. At
        // least one must not, which shows that boards without a win are covered too.
        Assert.InRange(won, 500, 2999);
    }

    // For each rule whose substitute may stand for the symbol and lies on the board: the board with the symbol in the
    // substitute's cells.
    private static IEnumerable<(SymbolSpriteData[][] Board, List<SymbolPosition> Changed)> Substituted(
        SlotMachineSpinResolverModel resolver, SymbolSpriteData[][] board, SymbolValue symbol)
    {
        // For K, for example, W is left out because its exceptions name K, while EW still gives a
        // copy if it lies on one of its reels.
        foreach (var rule in resolver._substitutionData._symbols
            .Where(rule => rule._symbol != symbol && !rule._except.Contains(symbol)))
        {
            // Each copy starts from the drawn board, so it has the cells of one rule changed and
            // the board itself stays as it was.
            var copy = SlotMachineSpinResolverModel.CloneBoard(board);
            var cells = SlotMachineSpinResolverModel.GetSymbolPositions(rule._symbol, board)
                .FindAll(cell => rule.AppliesTo(cell._reel));
            cells.ForEach(cell => copy[cell._reel][cell._position]._symbolValue = symbol);
            // Without a changed cell the copy would only repeat the search of the plain board.
            if (cells.Count > 0)
                yield return (copy, cells);
        }
    }

    // Each search has a number, its turn, which the resolver keeps where paylines have their index.
    private static ProcessPaylineData Record(SymbolValue symbol, int turn, SymbolSpriteData[][] board,
        SymbolSpriteData[][] drawn) =>
        new() { _symbol = symbol, _paylineIndex = turn, _board = board, _originalBoard = drawn };
}
