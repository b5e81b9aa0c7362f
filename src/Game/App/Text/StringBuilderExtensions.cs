/*
 * Appends values to a builder as text that does not vary with the machine's culture for numbers
 * and dates. Single values go in bare, without a separator, while collections pass through
 * AppendItems with a function that turns one item into text. Each overload returns the same
 * builder, so calls chain, and their order shapes the result.
 */
using System.Globalization;
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Writes values as message hashes need them: both ends must write the same bytes.</summary>
public static class StringBuilderExtensions
{
    private static readonly CultureInfo CULTURE = CultureInfo.InvariantCulture;

    /// <summary>
    /// An unset date adds nothing at all, not even a placeholder.
    /// </summary>
    public static StringBuilder AppendSpecial(this StringBuilder sb, DateTime value) =>
        HelperMethods.IsSet(value) ? sb.Append(Text(value)) : sb;

    public static StringBuilder AppendSpecial(this StringBuilder sb, double value) =>
        sb.Append(value.ToString("r", CULTURE));

    /// <summary>
    /// A separate overload keeps floats short: 0.1f gives 0.1, but widened to double it would give
    /// 0.10000000149011612.
    /// </summary>
    public static StringBuilder AppendSpecial(this StringBuilder sb, float value) =>
        sb.Append(value.ToString("r", CULTURE));

    /// <summary>
    /// A set promises no order, so without sorting equal sets could give different texts.
    /// </summary>
    public static StringBuilder AppendSpecial(this StringBuilder sb, HashSet<int>? value, bool convertToSortedList) =>
        sb.AppendItems<int>(convertToSortedList ? value?.Order() : value, n => n.ToString(CULTURE));

    /// <summary>
    /// Ordinal sorting compares char values, so the order is the same under every culture.
    /// </summary>
    public static StringBuilder AppendSpecial(
        this StringBuilder sb, HashSet<string>? value, bool convertToSortedList) =>
        sb.AppendItems<string>(convertToSortedList ? value?.Order(StringComparer.Ordinal) : value, t => t);

    public static StringBuilder AppendSpecial(this StringBuilder sb, Queue<string>? value) =>
        sb.AppendItems(value, t => t);

    public static StringBuilder AppendSpecial(this StringBuilder sb, IReadOnlyList<string>? value) =>
        sb.AppendItems(value, t => t);

    public static StringBuilder AppendSpecial(this StringBuilder sb, IReadOnlyList<int>? value) =>
        sb.AppendItems(value, n => n.ToString(CULTURE));

    public static StringBuilder AppendSpecial(this StringBuilder sb, IReadOnlyList<float>? value) =>
        sb.AppendItems(value, n => n.ToString("r", CULTURE));

    /// <summary>
    /// Unlike the single date, an unset one is written here too.
    /// </summary>
    public static StringBuilder AppendSpecial(this StringBuilder sb, IReadOnlyList<DateTime>? value) =>
        sb.AppendItems(value, Text);

    /// <summary>
    /// Pairs follow the dictionary's own enumeration order; nothing sorts them here.
    /// </summary>
    public static StringBuilder AppendSpecial(this StringBuilder sb, Dictionary<string, int>? value) =>
        sb.AppendItems(value, pair => pair.Key + "=" + pair.Value.ToString(CULTURE));

    /// <summary>Amounts go into the hash without their decimals.</summary>
    public static StringBuilder AppendSpecial(this StringBuilder sb, Dictionary<string, double>? value) =>
        sb.AppendItems(value, pair => pair.Key + "=" + ((int)pair.Value).ToString(CULTURE));

    /// <summary>
    /// An unset date keeps its key, as in ",key=".
    /// </summary>
    public static StringBuilder AppendSpecial(this StringBuilder sb, Dictionary<string, DateTime>? value) =>
        sb.AppendItems(value, pair => pair.Key + "=" + (HelperMethods.IsSet(pair.Value) ? Text(pair.Value) : ""));

    public static StringBuilder AppendSpecial(this StringBuilder sb, Dictionary<string, string>? value) =>
        sb.AppendItems(value, pair => pair.Key + "=" + pair.Value);

    /// <summary>
    /// No equals sign here: the value's ToString follows the key directly.
    /// </summary>
    public static StringBuilder AppendSpecial(this StringBuilder sb, Dictionary<string, ThemeTagData>? value) =>
        sb.AppendItems(value, pair => pair.Key + pair.Value);

    /// <summary>
    /// The "u" format ends at whole seconds and converts nothing itself, hence the step to UTC
    /// first.
    /// </summary>
    private static string Text(DateTime date) => date.ToUniversalTime().ToString("u", CULTURE);

    /// <summary>
    /// The comma precedes each item, so 1 and 2 give ",1,2"; null and empty both add nothing.
    /// </summary>
    private static StringBuilder AppendItems<T>(this StringBuilder sb, IEnumerable<T>? items, Func<T, string> text)
    {
        foreach (var item in items ?? []) sb.Append(',').Append(text(item));
        return sb;
    }
}
