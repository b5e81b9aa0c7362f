using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Quillmarsh.Content;

/// <summary>Finds "Open Sans Condensed" for drawings and fonts in the folder of the font package.</summary>
internal sealed class Typefaces(string folder) : ITypefaceProvider
{
    public const string Family = "Open Sans Condensed";

    private readonly Lazy<SKTypeface> _extraBold = new(() => Load(folder, "ExtraBold"));

    public SKTypeface? FromFamilyName(
        string family, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
        family.Trim('\'', '"') == Family ? _extraBold.Value : null;

    public static SKTypeface Load(string folder, string weight)
    {
        var path = Path.Combine(folder, $"OpenSans_Condensed-{weight}.ttf");
        return SKTypeface.FromFile(path) ?? throw new ContentException(path, "The font of the package Uno.Fonts.OpenSans can't be read.");
    }
}
