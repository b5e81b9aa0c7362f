using System.Globalization;

namespace Quillmarsh.Game;

public partial class IAPManager
{
    /// <summary>What a product costs in US dollars, with or without the game's prefix in its name.</summary>
    public static float GetUsdPriceForSku(string sku)
    {
        var name = sku.Replace(GameConsts.GAME_ID + ".", "");
        foreach (var line in (TuningDataManager._data ?? TuningDataManager._cachedData)?.skus?.Split('\n') ?? [])
            if (line.Split(',', StringSplitOptions.TrimEntries) is [var product, var price, ..] && product == name
                && float.TryParse(price, NumberStyles.Float, CultureInfo.InvariantCulture, out var usd))
                return usd;
        RemoteSaves.instance?.UploadUserError("MAT", "GetUsdPriceForSku: missing sku: " + sku, false);
        return 0;
    }
}
