using System.Globalization;
using System.Numerics;

namespace Quillmarsh.Game;

/// <summary>The game's shared helpers, one concern a file.</summary>
public static partial class HelperMethods
{
    private const string AMOUNT_LETTERS = "KMBTQA";

    /// <summary>A coin amount in few characters: 9,999, 12K, 1.2M. Its further digits are cut, not rounded.</summary>
    public static string ConvertToShortNumberNotation(double number)
    {
        if (!double.IsFinite(number)) return number.ToString("N0");
        // parts of a coin are rounded: 99,999.6 is 100K, not 99K
        var whole = Math.Round(number, MidpointRounding.ToEven);
        if (whole < 10_000) return number.ToString("N0");

        var digits = new BigInteger(whole).ToString(CultureInfo.InvariantCulture);
        var group = (digits.Length - 1) / 3;
        if (group > AMOUNT_LETTERS.Length) return digits;

        var letter = AMOUNT_LETTERS[group - 1];
        var shown = digits.Length - group * 3;
        if (shown > 1) return digits[..shown] + letter;
        return digits[1] == '0' ? $"{digits[0]}{letter}" : $"{digits[0]}.{digits[1]}{letter}";
    }

    /// <summary>A coin amount with up to three decimals: 12.3K, 1.234M.</summary>
    public static string ConvertToShortNumberNotation3(double number) => number switch
    {
        < 1e4 => number.ToString("#0"),
        < 1e5 => (number / 1e3).ToString("0.#") + "K",
        < 1e6 => (number / 1e3).ToString("#,0") + "K",
        < 1e9 => (number / 1e6).ToString("0.###") + "M",
        < 1e12 => (number / 1e9).ToString("0.###") + "B",
        < 1e15 => (number / 1e12).ToString("0.###") + "T",
        _ => (number / 1e15).ToString("0.###") + "Q",
    };

    /// <summary>A payout as a whole number with group separators.</summary>
    public static string FixRounding(float payout) => payout.ToString("N0");

    /// <inheritdoc cref="FixRounding(float)"/>
    public static string FixRounding(double payout) => payout.ToString("N0");
}
