using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Pays the gifts of the inbox into the record; showing them is the row's.</summary>
public sealed class GiftBoxModel(Brain brain, FreeGiftManager freeGiftManager)
{
    public sealed record Result(bool _success, string? _errorMsg = null);

    /// <summary>This version of the game knows how to pay that gift.</summary>
    public static bool CanPay(FreeGifts gift) => gift.quantity == 0
        || (TreasurePrizeType)gift.prizeId
            is TreasurePrizeType.CoinVariableAmount
            or TreasurePrizeType.ExperienceVariableAmount
            or TreasurePrizeType.VIPPoints
            or TreasurePrizeType.Key;

    /// <summary>Takes and pays a gift. One that cannot be paid stays unclaimed, for the version that can.</summary>
    public Result ProcessGift(FreeGifts gift, DateTime claimTime)
    {
        if (gift.claimed || freeGiftManager._freeGifts.GetValueOrDefault(gift.giftGuid!) != gift)
            return new(_success: false);
        if (!CanPay(gift))
            return Refuse((TreasurePrizeType)gift.prizeId);
        freeGiftManager.TakeFromInbox(gift, () => AddGoods(gift, claimTime));
        return new(_success: true);
    }

    private void AddGoods(FreeGifts gift, DateTime claimTime)
    {
        if (gift.quantity == 0)
            return;
        switch ((TreasurePrizeType)gift.prizeId)
        {
            case TreasurePrizeType.CoinVariableAmount:
                // The giver only says how long a view counts, and none does here.
                brain._credits!.AddCredits(gift.quantity, addToView: false, CreditBalanceModel.Giver.SlotMachineWin);
                break;
            case TreasurePrizeType.ExperienceVariableAmount:
                brain._xp!.AddExperienceRaw(gift.quantity, addToView: false);
                break;
            case TreasurePrizeType.VIPPoints:
                brain._vipManagerModel!.AddPointsNoMult(gift.quantity, TrackingEventSub2.gift,
                    claimTime, setPurchaseDate: true);
                break;
            case TreasurePrizeType.Key:
                var room = (ulong)(int.MaxValue - brain._keyManager!._keys);
                brain._keyManager.AddKeys((int)Math.Min(gift.quantity, room), updateView: false);
                break;
        }
    }

    private Result Refuse(TreasurePrizeType kind)
    {
        Logger.LogError($"todo: add support for {kind} in FreeGiftWindow");
        brain.ShowGenericInfoMessage($"Oops, we don't support {kind} gifts."
            + " This is either a bug, or you need to update Quillmarsh to the latest version.",
            cb: null, "OK", "Quillmarsh");
        return new(_success: false, $"Error: we don't support {kind} gifts.");
    }
}
