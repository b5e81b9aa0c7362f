/*
 * Checks how SymbolCollectionManagerModel draws symbols when it gets quantities for each reel
 * instead of strips. The constructor fills a bag for each of the five reels, both for final boards
 * and for spinning, from a fixed seed. The tests then draw from these bags and look at limits,
 * contents and overrides.
 */
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

public class SymbolBagTests
{
    private readonly SymbolCollectionManagerModel _boards =
        TestMachine.Load(TestMachine.Strips)._symbolCollectionManagerModel;

    public SymbolBagTests()
    {
        // Each array has one quantity for each reel. Mid1 is missing on the last reel, which the
        // tests below rely on, and scatters are so many that only the limits keep them down.
        var quantities = new Dictionary<SymbolValue, int[]>
        {
            [Low1] = [3, 3, 3, 3, 3],
            [Mid1] = [1, 1, 1, 1, 0],
            [Hi_Scatter] = [9, 9, 9, 9, 9],
        };
        // Stackable symbols need no views.
        _boards.LoadSymbols([.. quantities.Keys.Select(value => new Symbol
        {
            _value = value,
            _stackableShortSymbol = true,
        })]);
        var random = new MersenneTwister(5);
        for (var reel = 0; reel < 5; reel++)
            foreach (var isFinal in new[] { true, false })
                _boards.LoadNewSymbolCollectionFromReelsData(random, quantities, reel, isFinal);
    }

    [Fact]
    public void A_board_drawn_from_bags_has_at_most_one_scatter_on_a_reel_and_three_in_all()
    {
        for (var spin = 0; spin < 50; spin++)
        {
            _boards.NewSpin();
            // Fifteen draws fill the board reel by reel: cells 0 to 2 go to reel 0, cells 12 to 14
            // to reel 4.
            for (var cell = 0; cell < 15; cell++)
                _boards.GetRandomSymbolIdForFinalBoard(cell / 3, notFinal: false);
            var scatters = Array.ConvertAll(_boards._finalBoard,
                reel => reel.Count(cell => cell._symbolValue == Hi_Scatter));
            // A maximum of exactly 1 also means that every board has a scatter, and the manager's
            // own count must match the cells.
            Assert.Equal((1, _boards.NumFinalBoardSymbols(Hi_Scatter)), (scatters.Max(), scatters.Sum()));
            Assert.InRange(scatters.Sum(), 1, 3);
        }
    }

    [Fact]
    public void A_bag_gives_what_it_holds_unless_the_reel_is_overridden_for_this_spin()
    {
        // The first reel's bag holds 3 + 1 + 9 symbols.
        var round = Enumerable.Range(0, 13)
            .Select(_ => _boards.GetNextSpinningSymbolSpriteId(0)!._symbolValue).ToList();
        Assert.Equal((3, 1), (round.Count(symbol => symbol == Low1), round.Count(symbol => symbol == Mid1)));
        Assert.Equal(Mid1, _boards.GetRandomSymbolIdOfType(0, SymbolCollectionManagerModel.SymbolType.Mid));
        // The last reel has no symbol of this type, and the answer is None rather than one from
        // another reel.
        Assert.Equal(None, _boards.GetRandomSymbolIdOfType(4, SymbolCollectionManagerModel.SymbolType.Mid));

        // The bag of this reel holds no Mid1, so only the override can bring it, and after NewSpin
        // it can't appear any more.
        _boards.AddSymbolOverride(4, Mid1);
        Assert.Equal(Mid1, _boards.GetNextSymbolSpriteId(4)!._symbolValue);
        _boards.NewSpin();
        Assert.NotEqual(Mid1, _boards.GetNextSymbolSpriteId(4)!._symbolValue);
    }
}
