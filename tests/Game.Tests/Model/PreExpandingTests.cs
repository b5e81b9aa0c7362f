namespace Quillmarsh.Game.Tests;

public sealed class PreExpandingTests
{
    [Fact]
    public void A_thousand_spins_expand_exactly_the_chosen_reels()
    {
        // A stop shows the three symbols after it. So stops 0 to 2 show the wild, also by chance; it may expand only
        // where it was sent.
        var strips = string.Concat(Enumerable.Range(1, 5).Select(reel => $"reel {reel}: {{ E,N,T,W,J,Q,K,A }}\n"));
        var theme = TestMachine.Theme(strips + "payline line1 { 2,2,2,2,2 }\npay 1,2,4 on left 3,4,5 Q\n");
        var machine = new LoneMachine(theme, withMechanics: false, seed: 1);
        machine.Model.CustomMechanicsLoad([new PreExpandingSymbols(),
            new ExpandingSymbols { _expandingSymbols = [SymbolValue.Hi_Wild], _expandAtOnce = false }]);

        var seen = new SortedDictionary<string, int>(StringComparer.Ordinal);
        for (var spin = 0; spin < 1000; spin++)
        {
            machine.Spin();
            var board = machine.Model._symbolCollectionManagerModel._finalBoard;
            var full = string.Concat(Enumerable.Range(0, 5).Where(reel =>
                SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(board, reel, SymbolValue.Hi_Wild)));
            seen[full] = seen.GetValueOrDefault(full) + 1;
        }

        // The full reels, and how many spins had just those: the rule deals these very numbers out to each thousand.
        Assert.Equal("=900 1=31 12=2 123=1 13=2 2=31 23=2 3=31",
            string.Join(' ', seen.Select(entry => $"{entry.Key}={entry.Value}")));
    }
}
