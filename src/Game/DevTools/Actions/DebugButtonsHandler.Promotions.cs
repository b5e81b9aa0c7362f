using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    /// <summary>The manager of promotions if it knows any; else the log says how to get some.</summary>
    internal static PromoManager? PromosThatHaveCome()
    {
        // a first visit brings no promotions
        EndFirstVisit();
        if (PromoManager.instance.OrNull() is { } promos && promos.GetFullPromoList().Count > 0)
            return promos;
        Logger.Log("No promotions have come yet. \"Set Promo Test Mode\" fetches them at once.");
        return null;
    }

    [Bindable]
    public void ResetPromoViewTimes()
    {
        var log = DataPersister.instance._log!;
        log.seenPromoLog = [];
        log.promoSegmentBlocks = [];
        PromoManager.instance.OrNull()?.ResetSkippedPromos();
    }

    /// <summary>Fetches all promotions, those on trial too, however new the player is.</summary>
    [Bindable]
    public void SetPromoTestMode()
    {
        PromoManager._testMode = true;
        PromoManager.RefreshPromos();
        Hide();
    }

    [Bindable]
    public void ForceShowNextPromo()
    {
        if (PromosThatHaveCome() is not { } promos)
            return;
        promos.SkipCurrentlyDisplaying();
        HideThen(promos.TryShowingLobbyPopUps);
    }

    /// <summary>Lets a day pass for the offers that pay day by day.</summary>
    [Bindable]
    public void ConsecDaysPromoDebug()
    {
        foreach (var streak in Record.consecPromoInfo ?? [])
        {
            streak.startDate = DayBefore(streak.startDate);
            streak.lastClaimedDate = DayBefore(streak.lastClaimedDate);
        }
    }
}
