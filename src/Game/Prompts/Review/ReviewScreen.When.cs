using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Whoever does not want to rate is asked once more after a week, and then not before the next build.
public sealed partial class ReviewScreen
{
    // What the tuning's `rateAppVersion` may say: whom to ask, and no version.
    private const int NEVER = 0;
    private const int SPARE_PAYERS = 1;

    private const int DAYS_AFTER_RATING = 2;
    private const int DAYS_AFTER_REFUSAL = 7;

    /// <summary>The rating popped up by itself.</summary>
    public static bool _popUpReview;

    /// <summary>False while a rating that popped up holds the end of the spin.</summary>
    public static bool _finished = true;

    /// <summary>The server wants a rating of this player, and the edition has a window to ask in.</summary>
    public static bool IsWanted
    {
        get
        {
            var hasWindow = GameSettings.instance._footprint?.rateUs.IsNotEmpty() == true;
            var tuning = TuningDataManager._data;
            var saves = DataPersister.Existing;
            if (!hasWindow || tuning == null || saves?._data == null || saves._log == null)
                return false;
            if (tuning.rateAppVersion == NEVER || tuning.incentReviewMinLevel <= 0)
                return false;
            if (saves._data.xpLevel < tuning.incentReviewMinLevel)
                return false;
            return tuning.rateAppVersion != SPARE_PAYERS || !Brain.instance.IsPayer();
        }
    }

    private static PersistedData Record => DataPersister.instance._data!;

    private static PersistedDataLog Log => DataPersister.instance._log!;

    /// <summary>The time has come for the rating to pop up by itself.</summary>
    public static bool ShouldShowPopUpReviewScreen() => IsWanted && !instance.Exists()
        && TuningDataManager._data!.incentReviewCoinAmount > 0
        && Record.lastReviewAppVersion < AppVersion.buildDateInt
        && Log.stopPopUpReviewThisVersion < AppVersion.buildDateInt
        && Log.lastReviewAppTime.AddDays(Log.currentReviewAppInterval) < WallClock.UtcNow;

    private static void PutOff()
    {
        Log.lastReviewAppTime = WallClock.UtcNow;
        if (Log.currentReviewAppInterval < DAYS_AFTER_REFUSAL)
        {
            Log.currentReviewAppInterval = DAYS_AFTER_REFUSAL;
            Logger.Log("ReviewScreen: New interval: 7");
        }
        else
        {
            Log.stopPopUpReviewThisVersion = AppVersion.buildDateInt;
            Logger.Log("ReviewScreen: New interval: NEXT VERSION (or 7 days, whichever is later)");
        }
        Report("rate_inital", "later");
    }
}
