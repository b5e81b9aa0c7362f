/*
 * Splits the command line once, in the constructor, into plain names and "--" values, which the
 * other methods then look up and convert, with a fallback where a number or size is missing or
 * unreadable.
 */
using System.Globalization;

namespace Quillmarsh.Desktop;

/// <summary>What stands on the command line: names, and values behind "--" words.</summary>
internal sealed class Options
{
    private readonly Dictionary<string, string> _values = [];

    public Options(string[] words)
    {
        // "--time 2 coin" gives time the value "2" and leaves coin as a name; in "--png --time 2"
        // png gets an empty text. A single dash starts a value, so "-5" can follow an option, and
        // a repeated option keeps its last value.
        for (var i = 0; i < words.Length; i++)
            if (!words[i].StartsWith("--", StringComparison.Ordinal))
                Names.Add(words[i]);
            else
                _values[words[i][2..]] = i + 1 < words.Length && !words[i + 1].StartsWith("--", StringComparison.Ordinal) ? words[++i] : "";
    }

    public List<string> Names { get; } = [];

    public string? Text(string name) => _values.GetValueOrDefault(name);

    public float Number(string name, float otherwise) =>
        _values.TryGetValue(name, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    /// <summary>A size written as 1366x768.</summary>
    public (int Width, int Height) Size(string name) =>
        Text(name)?.Split('x') is [var width, var height] && int.TryParse(width, out var w) && int.TryParse(height, out var h) && w > 0 && h > 0 ? (w, h) : (1366, 768);
}
