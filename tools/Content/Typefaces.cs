using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Quillmarsh.Content;

/// <summary>Finds the weights of "Open Sans Condensed" in the folder of the font package.</summary>
internal sealed class Typefaces(string folder) : ITypefaceProvider
{
    public const string Family = "Open Sans Condensed";

    private readonly Lazy<SKTypeface> _extraBold = new(() => Load(PathOf(folder, "ExtraBold")));

    /// <summary>Answers what a drawing asks for; all of them use the heaviest weight.</summary>
    public SKTypeface? FromFamilyName(
        string family, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
        family.Trim('\'', '"') == Family ? _extraBold.Value : null;

    public string PathOf(string weight) => PathOf(folder, weight);

    public static SKTypeface Load(string path) =>
        SKTypeface.FromFile(path) ?? throw new ContentException(path, "The font package Uno.Fonts.OpenSans holds no such font.");

    private static string PathOf(string folder, string weight) => Path.Combine(folder, $"OpenSans_Condensed-{weight}.ttf");
}
