using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    [Bindable]
    public void ForcePopUpReview() => HideThen(() => UiManager.instance.ShowReviewScreen(popUpReview: true, delay: 0));

    /// <summary>Forgets when the player was asked for a rating.</summary>
    [Bindable]
    public void ResetReview()
    {
        var log = DataPersister.instance._log!;
        log.currentReviewAppInterval = 0;
        log.lastReviewAppTime = DateTime.MinValue;
    }

    /// <summary>Brings the next daily bonus now.</summary>
    [Bindable]
    public void AllowDailyBonus()
    {
        DailyGiftController.instance.OrNull()?._nextCollectionTime = ServerTimeManager.GetServerTimeLocal(safe: true);
        EndFirstVisit();
        HideThen(() => PromoManager.instance.OrNull()?.TryShowingLobbyPopUps());
    }

    /// <summary>Makes the timed bonus due now.</summary>
    [Bindable]
    public void AllowHourlyBonus() => Record.bct = ServerTimeManager.GetServerTimeUtcNow(safe: true);

    /// <summary>Counts the timed bonus out in the chest's window, in an edition that has that.</summary>
    [Bindable]
    public void ShowHourlyBonusWindow()
    {
        AllowHourlyBonus();
        if (Bonus.instance is { _IsBonusReady: true } bonus)
            HideThen(() =>
                DailyHourlyGiftController.instance.OrNull()?.SpawnBonusWindow(bonus.Amounts, isHourly: true));
    }

    /// <summary>Lets today's bonus be taken again, as that of a returning player.</summary>
    [Bindable]
    public void GiveReturnBonus()
    {
        Record.lastDayPlayed = DayBefore(Record.lastDayPlayed);
        Record.daysPlayedInARow = 1;
    }

    [Bindable]
    public void TestDailyWheelWeights() => DailyGiftController.instance.OrNull()?.TestDailyWheelWeights();

    [Bindable]
    public void ToggleDailyBonusJackpot() => Logger.Log("The daily wheel has no switch for its jackpot.");

    private static DateTime DayBefore(DateTime date) => HelperMethods.IsSet(date) ? date.AddDays(-1) : date;

    // In a player's first visit the lobby brings neither chest nor offers.
    private static void EndFirstVisit() => Record.numSessions = Math.Max(Record.numSessions, 2);
}
