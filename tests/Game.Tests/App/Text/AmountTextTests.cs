/*
 * Fixes the exact text that HelperMethods makes of amounts, ranks, placeholders and time spans.
 * The two short notations differ in how they round and in which decimals they keep, so each has
 * its own table.
 */
namespace Quillmarsh.Game.Tests;

public class AmountTextTests
{
    /// <summary>
    /// 9,999.6 becomes 10,000 before the unit is chosen and gives 10K, but 12,999 is cut to 12K.
    /// 1.05 billion is cut to 1.0, and the zero is dropped.
    /// </summary>
    [Theory]
    [InlineData(-12_000, "-12,000")]
    [InlineData(9_999, "9,999")]
    [InlineData(9_999.6, "10K")]
    [InlineData(12_999, "12K")]
    [InlineData(99_999.6, "100K")]
    [InlineData(999_999.6, "1M")]
    [InlineData(1_250_000, "1.2M")]
    [InlineData(1_999_999, "1.9M")]
    [InlineData(25_000_000, "25M")]
    [InlineData(1.05e9, "1B")]
    // The letters go on with T, Q and A.
    [InlineData(3.5e18, "3.5A")]
    [InlineData(4.2e20, "420A")]
    public void A_short_amount_cuts_digits_but_rounds_parts_of_a_coin(double amount, string expected) =>
        Assert.Equal(expected, HelperMethods.ConvertToShortNumberNotation(amount));

    [Theory]
    [InlineData(9_999, "9999")]
    [InlineData(10_000, "10K")]
    [InlineData(12_345, "12.3K")]
    // The unit is chosen before the amount is rounded.
    [InlineData(999_999, "1,000K")]
    [InlineData(1_500_000, "1.5M")]
    [InlineData(2_000_000, "2M")]
    public void A_tournament_amount_keeps_some_decimals(double amount, string expected) =>
        Assert.Equal(expected, HelperMethods.ConvertToShortNumberNotation3(amount));

    /// <summary>
    /// 12 and 111 take "th" whatever their last digit, while 22 and 103 go by it.
    /// </summary>
    [Theory]
    [InlineData(1, "1st")]
    [InlineData(12, "12th")]
    [InlineData(22, "22nd")]
    [InlineData(103, "103rd")]
    [InlineData(111, "111th")]
    [InlineData(1000, "1,000")]
    public void A_rank_below_a_thousand_has_its_English_ending(long rank, string expected) =>
        Assert.Equal(expected, HelperMethods.GetEndedRank(rank));

    [Fact]
    public void Placeholders_are_filled_from_one_number()
    {
        // 1212.05 minutes are 20 hours, 12 minutes and 3 seconds, and the seconds fall away
        // because two units are shown. The decimals keep their leading zero, as 05.
        var text = HelperMethods.ReplaceValues("%NUM_COMMA% %NUM% %NUM_WHOLE%.%NUM_DECIMAL% %TIME%", 1212.05);
        // As a time, the number counts minutes.
        Assert.Equal("1,212 1212.05 1212.05 20h 12m", text);
    }

    [Theory]
    // Days are told from 36 hours on.
    [InlineData(36 * 3600, "1d 12h")]
    [InlineData(36 * 3600 - 60, "35h 59m")]
    [InlineData(59, "0m 59s")]
    public void A_time_shows_two_units(int seconds, string expected) =>
        Assert.Equal(expected, HelperMethods.TimeSpanToShortString(TimeSpan.FromSeconds(seconds)));
}
