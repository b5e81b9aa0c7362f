using System.Diagnostics.CodeAnalysis;

namespace Quillmarsh.Game;

/// <summary>Small tests and forms of texts.</summary>
public static class StringExtensions
{
    public static bool IsEmpty([NotNullWhen(false)] this string? value) => string.IsNullOrEmpty(value);
    public static bool IsNotEmpty([NotNullWhen(true)] this string? value) => !string.IsNullOrEmpty(value);

    /// <summary>Keeps plain letters, digits, spaces, dots and underscores.</summary>
    public static string CleanFromNonAscii(this string str) =>
        string.Concat(str.Where(c => char.IsAsciiLetterOrDigit(c) || c is ' ' or '.' or '_'));
}
