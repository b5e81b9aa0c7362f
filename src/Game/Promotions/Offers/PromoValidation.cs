using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Reads a promotion as the server sent it, and says whether it is one for this player.</summary>
public static class PromoValidation
{
    // In the order of the enumerations' values.
    private static readonly string[] TRIGGER_WORDS = ["auto", "welcome", "consecutive_days", "ooc_no_tourney",
        "ooc_tourney", "bigwin"];
    private static readonly string[] TYPE_WORDS = ["sale", "store", "event", "gift", "consec_days"];

    // An end up to this date means that there is none.
    private static readonly DateTime NO_END = new(1, 2, 1);

    /// <summary>Fills in what the game derives from the record; false drops the promotion.</summary>
    public static bool InitAndValidate(this PromoInfo promo)
    {
        promo._comboInfo ??= [new()
        {
            _sku = promo._sku,
            _coinAmount = promo._coinAmount,
            _expAmount = promo._expAmount,
            _keyAmount = promo._keyAmount,
            _vipPoints = promo._vipPoints,
        }];
        if (Read(promo._trigger, TRIGGER_WORDS, "trigger") is { } trigger)
            promo._triggerType = (PromoInfo.TriggerType)trigger;
        if (Read(promo._type, TYPE_WORDS, "type") is { } type)
            promo._promoType = (PromoInfo.PromoType)type;
        return promo._id.IsNotEmpty() && promo._comboInfo.Count > 0
            && promo._comboInfo.TrueForAll(combo =>
                combo != null && ValidateActions(combo, promo._id) && !IsTaken(promo, combo));
    }

    /// <summary>The promotion runs now, for the player's VIP level, and the store sells its products.</summary>
    public static bool IsCurrentlyValidPromo(this PromoInfo promo)
    {
        if (PromoManager.instance.OrNull()?.IsForcedPromo(promo) == true)
            return true;
        var now = WallClock.UtcNow;
        var hasEnded = promo._endDateUTC > NO_END && promo._endDateUTC <= now;
        var valid = promo._startDateUTC <= now && !hasEnded && IsForPlayersLevel(promo);
        foreach (var combo in promo._comboInfo ?? [])
            if (combo._sku.IsNotEmpty() && IAPManager.instance.OrNull()?.IsValidSku(combo._sku) != true)
            {
                Logger.LogError($"PROMO WITH INVALID SKU THROWN OUT! {promo._id} Sku: {combo._sku}");
                valid = false;
            }
        return valid;
    }

    /// <summary>The promotion sells something in a window of its own.</summary>
    public static bool IsSalePromo(this PromoInfo promo) =>
        promo._comboInfo?.FirstOrDefault()?._sku.IsNotEmpty() == true;

    /// <summary>The promotion changes what the coin store sells.</summary>
    public static bool IsCoinStorePromo(this PromoInfo promo) => promo._iapPackageData?.Count > 0;

    /// <summary>The two lines of the promotion's badge on a coin-store button.</summary>
    public static string SaleTag(this PromoInfo promo)
    {
        var word = promo._saleType == PromoInfo.SaleType.DiscountSale ? "OFF" : "MORE";
        return FormattableString.Invariant($"{promo._salePercent:#0%}\n{word}");
    }

    /// <summary>The offer at that place; null when there is none.</summary>
    public static PromoInfo.ComboInfo? GetCombo(this PromoInfo promo, int comboId) =>
        promo._comboInfo?.ElementAtOrDefault(comboId);

    /// <summary>The actions of that type, offer by offer.</summary>
    public static IEnumerable<PromoAction> GetActionsOfType(this PromoInfo promo, PromoAction.ActionType type) =>
        (promo._comboInfo ?? []).SelectMany(combo => combo._promoActions ?? [])
            .Where(action => action._type == (int)type);

    /// <summary>The player has bought the promotion's streak, which is not over yet.</summary>
    public static bool IsCollecting(this PromoInfo promo)
    {
        var streaks = DataPersister.instance._data?.consecPromoInfo;
        return streaks?.Any(streak => streak._promoId == promo._id && !streak.IsOver()) == true;
    }

    /// <summary>
    /// Marks an offer's gift as taken in the record; false when it was taken before. The server is not told yet.
    /// </summary>
    public static bool ClaimGift(this PromoInfo promo, PromoInfo.ComboInfo combo)
    {
        if (!IsClaimable(GetOrCreateGift(combo, promo._id)))
            return false;
        // The offers of one promotion are one gift: whoever takes one has had them all.
        foreach (var offer in promo._comboInfo!)
            GetOrCreateGift(offer, promo._id).claimed = true;
        DataPersister.instance._data!.claimedGifts.Add(promo._id!);
        return true;
    }

    private static bool IsForPlayersLevel(PromoInfo promo) => promo._vipLevel is null or "" or "All"
        || promo._vipLevel.Equals(Brain.instance._vipManagerModel?.GetCurrentVipLevelName(),
            StringComparison.OrdinalIgnoreCase);

    private static int? Read(string? word, string[] words, string what)
    {
        var value = Array.IndexOf(words, word);
        if (value >= 0)
            return value;
        Logger.LogError($"PromoInfo: {what} not supported: {word}");
        return null;
    }

    /// <summary>Reads the offer's actions from their text; false when one can't be read or doesn't hold now.</summary>
    private static bool ValidateActions(PromoInfo.ComboInfo combo, string promoId)
    {
        var actions = (combo._actions ?? "").Split('|').Select(text => PromoActionText.Parse(promoId, text)).ToArray();
        combo._promoActions = [.. actions.OfType<PromoAction>()];
        return actions.All(action => action?.IsValid() == true);
    }

    private static bool IsTaken(PromoInfo promo, PromoInfo.ComboInfo combo)
    {
        if (promo._promoType == PromoInfo.PromoType.Gift && !IsClaimable(GetOrCreateGift(combo, promo._id)))
        {
            Logger.Log($"PromoInfo: Ignoring gift promo {promo._id}. Gift already claimed.");
            return true;
        }
        if (promo._promoType == PromoInfo.PromoType.ConsecutiveDays && promo.IsCollecting())
        {
            Logger.Log($"PromoInfo: Ignoring consec_days promo {promo._id}."
                + " Already collecting daily prizes from this promo.");
            return true;
        }
        return false;
    }

    // The record forgets a claim sooner than the server's list is asked for again, so the gift remembers it.
    private static bool IsClaimable(FreeGifts gift)
    {
        var isClaimable =
            FreeGiftManager.instance.OrNull()?.IsGiftClaimable(gift, skipAlreadyExistsCheck: false) == true;
        gift.claimed |= DataPersister.instance._data!.claimedGifts.Contains(gift.giftGuid!);
        return isClaimable;
    }

    private static FreeGifts GetOrCreateGift(PromoInfo.ComboInfo combo, string? promoId) => combo._gift ??= new()
    {
        giftGuid = promoId,
        prizeId = (int)TreasurePrizeType.CoinVariableAmount,
        giftSource = "promo",
        quantity = (ulong)combo._coinAmount,
        isPermanent = true,
    };
}
