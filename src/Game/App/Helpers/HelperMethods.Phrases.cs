using System.Globalization;
using System.Text;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>Fills a text's number placeholders from one value.</summary>
    public static string ReplaceValues(string text, double value)
    {
        var culture = CultureInfo.InvariantCulture;
        var fraction = value % 1;
        return text
            .Replace("%NUM_COMMA%", value.ToString("N0", culture))
            .Replace("%NUM%", value.ToString("G15", culture))
            .Replace("%NUM_DECIMAL%", (fraction * 100).ToString("00", culture))
            .Replace("%NUM_WHOLE%", ((long)(value - fraction)).ToString(culture))
            .Replace("%TIME%", TimeSpanToShortString(TimeSpan.FromMinutes((int)value)));
    }

    /// <summary>A time in two units: 2d 5h, 35h 59m or 59m 59s.</summary>
    public static string TimeSpanToShortString(TimeSpan ts)
    {
        if (ts.TotalHours >= 36) return $"{ts.Days}d {ts.Hours}h";
        if (ts.TotalHours >= 1) return $"{(int)ts.TotalHours}h {ts.Minutes}m";
        return $"{ts.Minutes}m {ts.Seconds}s";
    }

    /// <summary>Puts a space before each further capital: BigWin becomes Big Win.</summary>
    public static string SpaceByCamelCase(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        var spaced = new StringBuilder().Append(text[0]);
        foreach (var letter in text.AsSpan(1))
        {
            if (char.IsUpper(letter)) spaced.Append(' ');
            spaced.Append(letter);
        }
        return spaced.ToString();
    }

    /// <summary>The text, cut to a length.</summary>
    public static string MaxLength(string str, int len) => str.Length > len ? str[..len] : str;
}
