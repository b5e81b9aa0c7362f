/*
 * Checks which bets a player may choose, from the table by level to the choice a theme makes from
 * it. BetAmountManager keeps its tables in static state, so each test loads its own bets before
 * asking. A theme's overrides come either from the settings or from the server's tuning data, and
 * loading the settings again replaces both. The last test follows a model whose chosen bet drops
 * out of the table.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class BetTests
{
    /// <summary>
    /// Level 7 lies in both 1-10 and 5-20, and the later range wins. Level 12 lies beyond the table
    /// and gets the last range.
    /// </summary>
    [Theory]
    [InlineData("1-5:100,200\n6-10:300,400", 7, "300,400")]
    [InlineData("1-5:100,200\n6-10:300,400", 12, "300,400")]
    [InlineData("1-10:100\r\n5-20:200\r\n", 7, "200")]
    [InlineData("1-10:100\r\n5-20:200\r\n", 4, "100")]
    [InlineData("5:100,200", 5, "100,200")]
    public void Bets_follow_the_level(string text, int level, string expected)
    {
        BetAmountManager.ParseConfigs(text);
        var bets = BetAmountManager.GetBetAmountsForLevelAndTheme(level, themeId: null, forLevelUp: false)!;
        Assert.Equal(expected, string.Join(',', bets));
    }

    // Places beyond the table are left out, and so are ranges that run backwards or much too far.
    // When none is left, the lowest bet stays.
    [Theory]
    [InlineData("1,7,2", "200,300")]
    [InlineData("9", "100")]
    [InlineData("0-2,4", "100,200,300,500")]
    [InlineData("0,1,", "100,200")]
    [InlineData("3-1,2", "300")]
    [InlineData("0-2000000000,1", "200")]
    public void A_theme_offers_some_of_them(string range, string expected)
    {
        BetAmountManager.ParseConfigs("1-9:100,200,300,400,500");
        // Theme names match in any case, so both entries are for one theme. The first one stands:
        // the second alone would give 400, the bet at place 3 counted from zero.
        BetAmountManager.SetUpBetOverrides(
        [
            new() { _theme = "Halvenrun", _betRange = range, defaultBetIndex = 1 },
            new() { _theme = "halvenrun", _betRange = "3" },
        ]);
        Assert.Equal(expected,
            string.Join(',', BetAmountManager.GetBetAmountsForLevelAndTheme(1, "halvenrun", forLevelUp: false)!));
        // For a level-up the theme's choice is passed over, and all five bets of the level come
        // back.
        Assert.Equal(5, BetAmountManager.GetBetAmountsForLevelAndTheme(1, "halvenrun", forLevelUp: true)!.Length);
        Assert.Equal((1, 0),
            (BetAmountManager.GetDefaultBetAmountIndex("halvenrun"),
                BetAmountManager.GetDefaultBetAmountIndex("other")));
    }

    [Fact]
    public void What_the_server_says_of_a_theme_lasts_until_the_settings_are_read_again()
    {
        BetAmountManager.LoadTuningData(new TuningData
        {
            betAmounts = "1-9:100,200,300",
            _betRangeOverrides = new() { ["Halvenrun"] = new() { _usedIndices = [2, 0] } },
        });
        // Places are taken in the order given, not sorted: 2 and then 0.
        Assert.Equal([300, 100], BetAmountManager.GetBetAmountsForLevelAndTheme(1, "halvenrun", forLevelUp: false)!);
        BetAmountManager.SetUpBetOverrides([]);
        Assert.Equal([100, 200, 300],
            BetAmountManager.GetBetAmountsForLevelAndTheme(1, "halvenrun", forLevelUp: false)!);
    }

    [Fact]
    public void The_chosen_bet_stays_in_the_table()
    {
        BetAmountManager.LoadTuningData(new TuningData { betAmounts = "1-9:100,200,500,1000,2000" });
        var model = TestMachine.Load(TestMachine.Strips);
        model._data.xpLevel = 1;
        model.UpdateBetAmounts();
        model._currentBetAmountIndex = 4;
        BetAmountManager.ParseConfigs("1-9:100,200,500");
        model.UpdateBetAmounts();
        // Index 4 is past the shorter table and falls back to its last place, 2.
        var bet = model.GetBetAmount(dropToLowestIfOutOfRange: false);
        Assert.Equal((2, 500, true), (model._currentBetAmountIndex, bet, model.IsMaxBetIndex()));
        // 250 gets the highest bet that does not exceed it, 200 at index 1. Below the lowest bet,
        // the index stays at 0.
        Assert.Equal((1, 0), (model.GetBetAmountIndexForBet(250), model.GetBetAmountIndexForBet(50)));
    }
}
