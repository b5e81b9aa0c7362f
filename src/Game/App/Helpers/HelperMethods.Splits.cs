namespace Quillmarsh.Game;

/// <summary>The game's shared helpers, one concern a file.</summary>
public static partial class HelperMethods
{
    public static readonly string[] SPLIT_NEWLINES = ["\r\n", "\n"];
}
