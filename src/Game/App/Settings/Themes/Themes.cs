namespace Quillmarsh.Game;

/// <summary>How machines are told apart. Their ids were once written in capitals, so case never counts.</summary>
public static class Themes
{
    public static bool Same(string? a, string? b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);
}
