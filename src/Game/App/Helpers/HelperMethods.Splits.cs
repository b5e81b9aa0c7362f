namespace Quillmarsh.Game;

/// <summary>The game's shared helpers, one concern a file.</summary>
public static partial class HelperMethods
{
    public static readonly string[] SPLIT_NEWLINES = ["\r\n", "\n"];
    public static readonly string[] SPLIT_NEWLINES_COMMA_TAB = ["\r\n", "\n", ",", "\t"];
    public static readonly string[] SPLIT_COMMA = [","];
    public static readonly string[] SPLIT_STAR = ["*"];

    /// <summary>Cuts at each comma; a space behind it stays with the next piece.</summary>
    public static readonly string[] SPLIT_COMMA_SPACE = [",", ", "];
    public static readonly string[] SPLIT_COMMA_OR_SPACE = [" ", ","];
    public static readonly string[] SPLIT_TAB = ["\t"];
    public static readonly string[] SPLIT_COLON = [":"];
    public static readonly string[] SPLIT_DASH = ["-"];
}
