namespace Quillmarsh.Game;

public partial class PersistedData
{
    /// <summary>Whether the player may enter a machine.</summary>
    public bool IsMachineUnlocked(string themeId) =>
        GameSettings.instance._allThemesUnlocked || OwnsMachine(themeId);

    /// <summary>Whether the player has unlocked a machine; old records write ids in capitals.</summary>
    public bool OwnsMachine(string themeId)
    {
        foreach (var owned in unlockedMachines)
            if (Themes.Same(owned, themeId))
                return true;
        return false;
    }

    /// <summary>The dearest product ever bought; empty when nothing was.</summary>
    public string GetHighestSkuPurchased()
    {
        var highest = "";
        var highestPrice = 0.0;
        foreach (var sku in purchasedSkus.Keys)
        {
            // Prices of the same dollar count as alike.
            var price = Math.Ceiling(IAPManager.GetUsdPriceForSku(sku));
            if (price > highestPrice)
            {
                highest = sku;
                highestPrice = price;
            }
        }
        return highest;
    }

    /// <summary>When the player started, in universal time; guessed from the sessions for very old players.</summary>
    public DateTime GetStartedPlayingDate()
    {
        if (HelperMethods.IsSet(startedDate))
            return startedDate;
        if (HelperMethods.IsSet(createdDate))
            return createdDate;
        startedDate = ServerTimeManager.GetServerTimeUtcNow(safe: false).AddDays(-numSessions);
        return startedDate;
    }

    /// <summary>Gives a record that never had one a start date.</summary>
    public void FixStartedPlayingDate() => startedDate = GetStartedPlayingDate();
}
