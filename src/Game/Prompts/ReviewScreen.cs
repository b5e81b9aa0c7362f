using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What the machine asks of the window that asks for a rating, in an edition that has one.</summary>
public abstract class ReviewScreen : FullScreenWindow
{
    private const int NEVER = 0;
    private const int SPARE_PAYERS = 1;

    public static ReviewScreen? instance;

    /// <summary>It came by itself.</summary>
    public static bool _popUpReview;

    /// <summary>False while a rating that popped up holds the end of the spin.</summary>
    public static bool _finished = true;

    /// <summary>It is time to ask by itself, and the edition has a window to ask in.</summary>
    public static bool ShouldShowPopUpReviewScreen() =>
        GameSettings.instance._footprint is { rateUs.Length: > 0 } && !instance.Exists()
        && TuningDataManager._data is { rateAppVersion: not NEVER, incentReviewMinLevel: > 0, incentReviewCoinAmount: > 0 } tuning
        && !(tuning.rateAppVersion == SPARE_PAYERS && Brain.instance.IsPayer())
        && DataPersister.instance is { _data: { } record, _log: { } log } && record.xpLevel >= tuning.incentReviewMinLevel
        && Math.Max(record.lastReviewAppVersion, log.stopPopUpReviewThisVersion) < AppVersion.buildDateInt
        && log.lastReviewAppTime.AddDays(log.currentReviewAppInterval) < WallClock.UtcNow;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void BeforeClose() => (_finished, _popUpReview) = (true, false);
}
