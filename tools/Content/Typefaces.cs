using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Quillmarsh.Content;

/// <summary>Finds the weights of "Open Sans Condensed", which the build lays beside this program.</summary>
internal sealed class Typefaces : ITypefaceProvider
{
    public const string Family = "Open Sans Condensed";

    private readonly Lazy<SKTypeface> _extraBold = new(() => Load(PathOf("ExtraBold")));

    /// <summary>Answers what a drawing asks for; all of them use the heaviest weight.</summary>
    public SKTypeface? FromFamilyName(
        string family, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
        family.Trim('\'', '"') == Family ? _extraBold.Value : null;

    public static string PathOf(string weight) =>
        Path.Combine(AppContext.BaseDirectory, "fonts", $"OpenSans_Condensed-{weight}.ttf");

    public static SKTypeface Load(string path) =>
        SKTypeface.FromFile(path)
            ?? throw new ContentException(path, "The font package Uno.Fonts.OpenSans holds no such font.");
}
