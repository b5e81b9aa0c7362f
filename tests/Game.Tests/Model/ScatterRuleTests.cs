/*
 * Checks payouts and free spins of custom scatter, multiplier and constant reward rules on boards
 * written out by hand. Every case goes through Resolve, which loads the rules into a new model,
 * finds the wins of the board and sums them up. Expected payouts are given in bets and multiplied
 * by 1000, while the line values are halved because two lines share the bet.
 */
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

public class ScatterRuleTests
{
    // The bet is 1000. Each of the two lines has half of it, so it pays half of a value below.
    private const string Lines = TestMachine.Strips + """
        payline line1 { 1,1,1,1,1 }
        payline line2 { 3,3,3,3,3 }
        pay 2,6,20 on left 3,4,5 Q

        """;

    // The sheaves are E, N and SG. Left to right, their price goes by the reels up to the first without one.
    [Theory]
    [InlineData("E,T,J T,N,J K,A,K A,K,A J,T,J", false, 0, 0)]
    [InlineData("E,T,J T,N,J K,A,K A,K,SG J,T,J", false, 3, 5)]
    [InlineData("E,T,E T,N,J K,A,K A,K,SG J,T,J", false, 10, 6)]
    [InlineData("E,T,J T,N,J K,A,K A,K,SG J,T,J", true, 1, 5)]
    [InlineData("K,T,J T,N,J K,E,K A,K,SG J,T,J", true, 0, 5)]
    public void Several_symbols_pay_and_give_free_spins_as_one_scatter(string board, bool leftToRight, double bets,
        int freeSpins)
    {
        // E, N and SG on reels 1, 2 and 4 are three sheaves: they pay 3 bets and bring 5 free
        // spins. Left to right, reel 3 breaks the row after two, so the price drops to 1, but the
        // free spins still go by all three. The payout rule refers to the group by its name, so
        // both names must be the same.
        var summary = Resolve(board,
            new CustomMultipleSymbolsScatterPayline
            {
                _symbols = [Low1, Low2, Mid1],
                _groupName = "Sheaves",
                _payoutLeftToRight = leftToRight,
                _awardsFreeSpins = true,
                _minimumSymbolsForPayout = 3,
                _minimumSymbolsForFreeSpinsPayline = 3,
            },
            new CustomScatterPayout
            {
                executionOrder = 1,
                _useGroupPayline = true,
                _groupName = "Sheaves",
                _payoutDependsOnSymbolNumber = true,
                _payoutMultiplierX2 = 1,
                _payoutMultiplierX3 = 3,
                _payoutMultiplierX4 = 10,
            });
        Assert.Equal((bets * 1000, freeSpins), (summary._totalPayout, summary._freeSpins));
    }

    [Theory]
    [InlineData("S,T,J T,K,J K,A,K A,K,A J,T,J", false, 0, 0)]
    [InlineData("S,T,J T,S,J K,A,K A,K,A J,T,J", false, 2, 0)]
    [InlineData("S,T,J T,S,J K,A,K A,K,S J,T,J", false, 2, 5)]
    [InlineData("S,T,J T,S,J K,A,K A,K,S J,T,J", true, 1, 5)]
    public void Scatters_pay_from_two_on_and_keep_their_own_rule_for_free_spins(string board, bool normalized,
        double bets, int freeSpins)
    {
        // Two scatters pay 2 bets and bring nothing else; the third adds 5 free spins but no
        // money. Normalized, the same three pay 1 bet.
        var summary = Resolve(board, new CustomScatterPayout { _normalizePayout = normalized });
        Assert.Equal((bets * 1000, freeSpins), (summary._totalPayout, summary._freeSpins));
    }

    // Three queens pay 1 on a line, four pay 3, and scattered they pay 2. When prioritised, a line must beat that to
    // pay, and then the scattered ones don't.
    [Theory]
    [InlineData("Q,T,J Q,K,J Q,A,K A,K,A J,T,J", false, 3)]
    [InlineData("Q,T,J Q,K,J Q,A,K A,K,A J,T,J", true, 2)]
    [InlineData("Q,T,Q Q,K,Q Q,A,Q Q,K,A J,T,J", true, 3)]
    public void Of_lines_and_scatter_only_the_better_may_pay(string board, bool prioritised, double bets) =>
        Assert.Equal(bets * 1000,
            Resolve(board, new CustomScatterPayout { _symbol = Low5, _prioritiseByPayout = prioritised })._totalPayout);

    /// <summary>
    /// The expected values are written as win times factor. Three queens on the top line pay 2 / 2
    /// = 1 bet, times 3; four pay 6 / 2 = 3, times 5; two scatters pay 2, times 7. The last rule's
    /// factor of 100 is bound to free spins, so it must leave all these results alone.
    /// </summary>
    [Theory]
    [InlineData("Q,T,J Q,K,J Q,A,K A,K,A J,T,J", 3)]
    [InlineData("Q,T,J Q,K,J Q,A,K Q,K,A J,T,J", 3 * 5)]
    [InlineData("S,T,J T,S,J K,A,K A,K,A J,T,J", 2 * 7)]
    public void Line_and_scatter_wins_are_multiplied_by_their_count(string board, double bets) =>
        Assert.Equal(bets * 1000, Resolve(board, new CustomScatterPayout(), new CustomMulitpliers
        {
            executionOrder = 1,
            _symbols =
            [
                new()
                {
                    _symbol = Low5,
                    _payoutDependsOnSymbolNumber = true,
                    _payoutMultiplierX3 = 3,
                    _payoutMultiplierX4 = 5,
                },
                new()
                {
                    _match = PaylineResultMatchType.Scatter,
                    _payoutDependsOnSymbolNumber = true,
                    _payoutMultiplierX2 = 7,
                },
                new() { _allSymbols = true, _spinMode = CustomMulitpliers.SpinMode.FreeSpins, _payoutMultiplier = 100 },
            ],
        })._totalPayout);

    [Fact]
    public void A_constant_reward_takes_the_place_of_each_win_of_its_symbol()
    {
        var rule = new CustomPaylineRewards
        {
            _symbol = { _symbol = Low5 },
            _payoutDetectionMethod = CustomPaylineRewards.PayoutDetectionMethod.ConstantPayout,
            _constantPayout = 8,
        };
        // Four queens lie on the top line and three on the bottom one. By the pay table they would
        // bring 3 + 1 bets, but each win becomes 8 bets, so 2 * 8 * 1000 = 16,000. The tuple is
        // evaluated from left to right, so the literal is read after the board has been resolved.
        Assert.Equal((16_000, "16,000"),
            (Resolve("Q,T,Q Q,K,Q Q,A,Q Q,K,A J,T,J", rule)._totalPayout, rule.RewardLiteral()));
    }

    /// <summary>
    /// The rules must be loaded before the wins are looked up. A win that exists only for its
    /// payout must not be left in the list with a payout of 0, so that is checked for every board.
    /// </summary>
    private static SpinResultSummary Resolve(string text, params CustomMechanics[] rules)
    {
        var model = TestMachine.Load(Lines);
        var board = TestMachine.Board(text);
        model.CustomMechanicsLoad([.. rules]);
        var wins = model.GetSpinResults(board);
        Assert.DoesNotContain(wins, win => win._awardPayoutOnly && win._payOut == 0);
        return model.GetSpinResultSummary(wins, board);
    }
}
