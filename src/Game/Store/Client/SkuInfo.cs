using System.Globalization;

namespace Quillmarsh.Game;

/// <summary>One line of the server's product list.</summary>
public record SkuInfo(string Sku, float Dollars, float VipPoints, int Keys)
{
    /// <summary>Reads lines of "product, dollars, VIP points[, keys]"; a line that is none throws a <see cref="FormatException"/>.</summary>
    public static List<SkuInfo> ReadList(string text)
    {
        List<SkuInfo> products = [];
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith('#'))
                continue;
            if (line.Split(',', StringSplitOptions.TrimEntries) is not [{ Length: > 0 } sku, var dollars, var points, .. var keys])
                throw new FormatException($"\"{line}\" is no product");
            products.Add(new SkuInfo(sku, Number(dollars), Number(points), keys.Length > 0 ? (int)Number(keys[0]) : 0));
        }
        return products;
    }

    private static float Number(string text) =>
        float.Parse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture);
}
