using System.Globalization;

namespace Quillmarsh.Game;

/// <summary>One line of the server's product list.</summary>
public record SkuInfo(string Sku, float Dollars, float VipPoints, int Keys)
{
    /// <summary>
    /// Reads lines of "product, dollars, VIP points[, keys]". A line that is none throws a
    /// <see cref="FormatException"/>.
    /// </summary>
    public static List<SkuInfo> ReadList(string text)
    {
        List<SkuInfo> products = [];
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith('#'))
                continue;
            var parts = line.Split(',', StringSplitOptions.TrimEntries);
            if (parts.Length < 3 || parts[0] == "")
                throw new FormatException($"\"{line}\" is no product");
            var dollars = Number(parts[1]);
            var vipPoints = Number(parts[2]);
            var keys = parts.Length > 3 ? (int)Number(parts[3]) : 0;
            products.Add(new SkuInfo(parts[0], dollars, vipPoints, keys));
        }
        return products;
    }

    private static float Number(string text) =>
        float.Parse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture);
}
