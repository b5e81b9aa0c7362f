using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks for stars and thanks with coins, the same for any number of them, once for each build.</summary>
public sealed partial class ReviewScreen : FullScreenWindow
{
    private const int STARS_FOR_STORE = 5;
    private const float PANEL_TIME = 0.5f;
    private const float SHARE_OF_MOST_COINS = 0.25f;

    public static ReviewScreen? instance;

    public Node _starRatingScreen = null!;
    public Node _feedbackScreen = null!;
    public Node _appStoreReviewScreen = null!;
    public Picture[] _starImages = [];

    /// <summary>One for each star, to be switched; without them the stars are tinted.</summary>
    public Node[] _starOnImages = [];
    public Color _activeStarColor = Color.White;
    public Color _inactiveStarColorColor = Color.White;
    public Node _submitButtonActive = null!;
    public Node _submutButtonInactive = null!;
    public Node _coinSpewTransform = null!;
    public Label _coinValueText = null!;

    private double _giftAmount;
    private int _currentStarRating = -1;

    /// <summary>Marks the given number of stars.</summary>
    [Bindable]
    public void StarClick(int stars)
    {
        _currentStarRating = stars;
        for (var i = 0; i < _starImages.Length; i++)
        {
            var isMarked = i < stars;
            if (_starOnImages.Length == _starImages.Length)
                _starOnImages[i].Active = isMarked;
            else
                _starImages[i].Color = isMarked ? _activeStarColor : _inactiveStarColorColor;
        }
        // There are three sounds for the five stars.
        GlobalSounds.Play(sounds => sounds._starAccent.ElementAtOrDefault(stars / 2));
        _submitButtonActive.Active = true;
        _submutButtonInactive.Active = false;
    }

    /// <summary>Sends the stars, pays, and goes on to the store's page or to the letter.</summary>
    [Bindable]
    public void SubmitReviewButtonPressed()
    {
        if (_currentStarRating < 1 || !_starRatingScreen.Active)
            return;
        var next = _currentStarRating >= STARS_FOR_STORE ? _appStoreReviewScreen : _feedbackScreen;
        _starRatingScreen.Active = false;
        next.Active = true;
        next.ScaleTo(0.01f, PANEL_TIME).From().Ease(Ease.OutBack);
        var paid = Record.lastReviewAppVersion == AppVersion.buildDateInt ? 0 : _giftAmount;
        Record.lastReviewAppVersion = AppVersion.buildDateInt;
        Record.lastReviewScore = _currentStarRating;
        Log.lastReviewAppTime = WallClock.UtcNow;
        Log.currentReviewAppInterval = DAYS_AFTER_RATING;
        if (paid > 0)
            Pay(paid);
        Report("rate_inital", "rate", _currentStarRating, paid);
        DataPersister.instance.SaveData();
    }

    /// <summary>Opens the store's page and closes.</summary>
    [Bindable]
    public void ReviewButtonPressed()
    {
        if (!Leave())
            return;
        Report("rate_store", "rate");
        Logger.Log("ReviewScreen: Review button pressed");
        Handover.OpenStorePage();
    }

    /// <summary>Leaves the store's page for another time.</summary>
    [Bindable]
    public void LaterButtonPressed()
    {
        if (Leave())
            Report("rate_store", "later");
    }

    /// <summary>Begins a letter to the makers and closes.</summary>
    [Bindable]
    public void FeedbackButtonPressed()
    {
        if (!Leave())
            return;
        // Only notes it in the log.
        OptionsScreen.SendFeedback(errorText: "", "Review Screen Feedback");
        OptionsScreen.SendEmail(GameConsts.SUPPORT_ADDRESS, "Review Screen Feedback", body: "");
    }

    /// <summary>Closes.</summary>
    [Bindable]
    public void CloseButtonPressed()
    {
        if (Leave())
            Logger.Log("ReviewScreen: Close button pressed");
    }

    protected override void OnCreated()
    {
        instance = this;
        // It grows out of the middle, whichever button was pressed last.
        _sExpandFromPosition = null;
        base.OnCreated();
        _giftAmount = Math.Max(0, TuningDataManager._data?.incentReviewCoinAmount ?? 0);
        _coinValueText.Text = FormattableString.Invariant($"{_giftAmount:N0} coins");
    }

    protected override void BeforeClose()
    {
        LobbyTopBar.instance.OrNull()?.RestoreCreditBalance();
        if (_popUpReview && Record.lastReviewAppVersion < AppVersion.buildDateInt)
            PutOff();
        _finished = true;
        _popUpReview = false;
    }

    private static void Report(string dialog, string interaction, int stars = 0, double coins = 0) =>
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.dialog, TrackingEventType.review)
        {
            dialog = dialog,
            interaction = interaction,
            value_add = (ulong)stars,
            coin_source = (ulong)coins,
        }, sendToOurTrackingSystem: true);

    // Of two presses only the first counts.
    private bool Leave()
    {
        var isFirstPress = CanHide(overrideAdvance: true);
        Hide(overrideAdvance: true);
        return isFirstPress;
    }

    private void Pay(double coins)
    {
        // Not shown yet: the flying coins count it up.
        Brain.instance._credits!.AddCredits(coins, addToView: false);
        LobbyTopBar.instance.OrNull()?.MoveCreditBalanceToTop();
        SpewManager.instance!.SpewFakeCoins(coins, SHARE_OF_MOST_COINS, _coinSpewTransform, Vector3.Zero,
            CreditBalance.instanceTotalCredits!, speedMod: 0.3f);
    }
}
