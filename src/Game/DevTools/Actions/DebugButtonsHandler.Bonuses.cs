using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    [Bindable]
    public void ForcePopUpReview() => HideThen(() => UiManager.instance.ShowReviewScreen(true, 0));

    /// <summary>Forgets when the player was asked for a rating.</summary>
    [Bindable]
    public void ResetReview()
    {
        var log = DataPersister.instance._log!;
        (log.currentReviewAppInterval, log.lastReviewAppTime) = (0, DateTime.MinValue);
    }

    /// <summary>Brings tomorrow's bonus.</summary>
    [Bindable]
    public void AllowDailyBonus()
    {
        if (Record.lastDayPlayed >= DailyGiftController.Today)
            Record.lastDayPlayed = DailyGiftController.Today.AddDays(-1);
        EndFirstVisit();
        HideThen(() => PromoManager.instance.OrNull()?.TryShowingLobbyPopUps());
    }

    [Bindable]
    public void AllowHourlyBonus() => Record.bct = ServerTimeManager.GetServerTimeUtcNow(true);

    /// <summary>Makes the last daily bonus yesterday's, so that the next one counts as a return.</summary>
    [Bindable]
    public void GiveReturnBonus()
    {
        if (HelperMethods.IsSet(Record.lastDayPlayed))
            Record.lastDayPlayed = DailyGiftController.Today.AddDays(-1);
        Record.daysPlayedInARow = 1;
    }

    [Bindable]
    public void TestDailyWheelWeights() => DailyGiftController.instance.OrNull()?.TestDailyWheelWeights();

    [Bindable]
    public void ToggleDailyBonusJackpot() => Logger.Log("The daily wheel has no switch for its jackpot.");

    // In a player's first visit the lobby brings neither chest nor offers.
    private static void EndFirstVisit() => Record.numSessions = Math.Max(Record.numSessions, 2);
}
