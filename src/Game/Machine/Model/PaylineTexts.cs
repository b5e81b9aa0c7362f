namespace Quillmarsh.Game;

/// <summary>The payline texts that all themes share. Whoever loads them puts them here.</summary>
public static class PaylineTexts
{
    public static string? Shared { get; set; }

    public static string? Default { get; set; }
}
