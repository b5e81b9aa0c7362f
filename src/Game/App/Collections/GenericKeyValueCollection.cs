/*
 * Adds typed reads and writes for bool, int and double to a string dictionary. Text is written,
 * and numbers are read, in the invariant culture, so a value reads back the same under any system
 * language. A missing or unreadable entry throws in the plain Get methods, yields false in the
 * TryGet ones and yields the caller's default in the OrDefault ones.
 */
using System.Globalization;

namespace Quillmarsh.Game;

/// <summary>Small values that features keep in the player's record without a field of their own.</summary>
public class GenericKeyValueCollection : Dictionary<string, string>
{
    public bool GetBool(string key) => bool.Parse(this[key]);
    public int GetInt(string key) => int.Parse(this[key], CultureInfo.InvariantCulture);

    public bool TryGetBool(string key, out bool value)
    {
        value = false;
        return TryGetValue(key, out var text) && bool.TryParse(text, out value);
    }

    public bool TryGetInt(string key, out int value)
    {
        value = 0;
        return TryGetValue(key, out var text)
            && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
    }

    public bool GetBoolOrDefault(string key, bool defaultValue) =>
        TryGetBool(key, out var value) ? value : defaultValue;

    public int GetIntOrDefault(string key, int defaultValue) => TryGetInt(key, out var value) ? value : defaultValue;

    public double GetDoubleOrDefault(string key, double defaultValue)
    {
        // A missing key gives null here, which does not parse. "NaN" does parse, so the finite
        // check below is what turns it into the default.
        var isNumber = double.TryParse(this.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value);
        return isNumber && double.IsFinite(value) ? value : defaultValue;
    }

    /// <summary>Stores a value under a new key.</summary>
    public void Add<T>(string key, T value) => base.Add(key, Text(value));

    /// <summary>Stores a value, replacing any earlier one.</summary>
    public void Set<T>(string key, T value) => this[key] = Text(value);

    private static string Text<T>(T value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
