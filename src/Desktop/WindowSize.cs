/*
 * Turns text such as 1024x768 into a size and offers an option that does so for any command. Read
 * accepts exactly two lengths around an "x" and reports anything else as a parse error.
 */
using System.CommandLine;
using System.CommandLine.Parsing;

namespace Quillmarsh.Desktop;

/// <summary>The size of a window, written as 1366x768.</summary>
internal readonly record struct WindowSize(int Width, int Height)
{
    /// <summary>
    /// Both bounds are allowed: 100x9999 passes, 99x768 does not.
    /// </summary>
    private const int Least = 100, Most = 9999;

    /// <summary>A command-line option that takes a window's size.</summary>
    public static Option<WindowSize> Option(string name, string description) =>
        new(name)
        {
            HelpName = "WxH",
            Description = description,
            DefaultValueFactory = _ => new(1366, 768),
            CustomParser = Read,
        };

    /// <summary>
    /// Replaces the record's generated text, so that a size prints in the same form that Read
    /// takes.
    /// </summary>
    public override string ToString() => $"{Width}x{Height}";

    private static WindowSize Read(ArgumentResult words)
    {
        var text = words.Tokens[0].Value;
        var parts = text.Split('x');
        if (parts.Length == 2 && IsLength(parts[0], out var width) && IsLength(parts[1], out var height))
            return new(width, height);
        // The error keeps the command's action from running, so the 0x0 returned next never
        // reaches a window.
        words.AddError($"\"{text}\" is no size such as 1024x768.");
        return default;
    }

    private static bool IsLength(string text, out int pixels) =>
        int.TryParse(text, out pixels) && pixels is >= Least and <= Most;
}
