using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Pays a tournament's result, in whichever way it is shown.</summary>
public static class TournamentPrize
{
    /// <summary>The result's gifts that have not been taken.</summary>
    public static List<FreeGifts> ClaimableGifts(this TournamentUserScore result)
    {
        var gifts = result.giftList?.Count > 0 ? result.giftList : result.ParseGifts()?.freeGifts;
        return gifts?.FindAll(IsClaimable) ?? [];
    }

    /// <summary>Gives the result's gifts and marks them as taken; the caller saves.</summary>
    public static void Pay(this TournamentUserScore result, bool showsAmount)
    {
        TournamentDataManager.instance!.RemoveTournamentFromCheckingList(result.key, result.final);
        foreach (var gift in result.ClaimableGifts())
        {
            var kind = (TreasurePrizeType)gift.prizeId;
            if (gift.quantity > 0 && kind == TreasurePrizeType.ExperienceVariableAmount)
            {
                Brain.instance._xp!.AddExperienceRaw(gift.quantity, addToView: true);
                // Coins bring a sound of their own.
                if (result.coinPrize == 0)
                    GlobalSounds.Play(sounds => sounds.GetSoundForPrize(kind));
            }
            else if (gift.quantity > 0 && kind == TreasurePrizeType.CoinVariableAmount)
            {
                if (!TickingCoins.TryGive(gift.quantity))
                    Brain.instance._credits!.AddCredits(gift.quantity, addToView: true, playCoinSounds: true);
                if (showsAmount)
                    ShowAmount(gift.quantity);
            }
            FreeGiftManager.instance!.ClaimGiftComplete(gift, claimSuccess: true, save: false);
        }
    }

    /// <summary>Lets coins that the player has got pop up over the machine, if he is at one.</summary>
    public static void ShowAmount(double coins) =>
        SlotMachine.instance.OrNull()?._regularWinMessages.OrNull()?
            .ShowWinAmount(coins, particleDestroyTime: 1.6f, destroyTime: 1);

    /// <summary>Tells the server's statistics how the tournament ended for the player.</summary>
    public static void SendTracking(this TournamentUserScore result) =>
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.play, TrackingEventType.tournament)
        {
            tournament = TournamentDataManager.GetTournamentTypeForKey(result.key),
            tournament_key = result.key,
            coin_source = result.coinPrize,
            exp_source = result.xpPrize,
            tournament_rank = (ulong)result.rank,
            machine = result.machine,
            tournament_score = (ulong)result.score,
        }, sendToOurTrackingSystem: true);

    private static bool IsClaimable(FreeGifts? gift) =>
        gift != null && FreeGiftManager.instance!.IsGiftClaimable(gift, skipAlreadyExistsCheck: true);
}
