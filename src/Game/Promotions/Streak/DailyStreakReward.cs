using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the days of a bought streak and gives today's prize. Closing it takes the prize too.</summary>
public class DailyStreakReward : FullScreenWindow
{
    private const int DAYS_IN_ROW = 7;
    private const float CHEER_TIME = 1.1f;

    public Template _dayTemplate = null!;
    public Template _lastDayTemplate = null!;
    public Node _dayRoot = null!;

    /// <summary>The pictures of the days before the last, the smallest first.</summary>
    public Sprite[] _piles = [];
    public Template _prizeTemplate = null!;
    public Node _prizeRoot = null!;
    public Label _title = null!;
    public Label _hint = null!;
    public Label _progressText = null!;
    public ProgressBarControl _progressBar = null!;
    public Particles _cheer = null!;

    private ConsecPromoInfo? _consecInfo;
    private StreakDay? _today;

    // Kept, since midnight may pass while the window is open.
    private int _index;

    /// <summary>Shows a streak whose prize is due.</summary>
    public void Init(ConsecPromoInfo consecInfo)
    {
        _consecInfo = consecInfo;
        _index = Math.Max(0, consecInfo.GetDailyPrizeIndex());
        var days = consecInfo.dailyPrizes;
        var first = Math.Clamp(_index - DAYS_IN_ROW / 2, 0, Math.Max(0, days.Count - DAYS_IN_ROW));
        var end = Math.Min(days.Count, first + DAYS_IN_ROW);
        for (var day = first; day < end; day++)
            CreateDay(consecInfo, day, place: day - first);
        CreatePrize(TreasurePrizeType.CoinVariableAmount, days[_index]._coinAmount);
        CreatePrize(TreasurePrizeType.ExperienceVariableAmount, days[_index]._expAmount);
        CreatePrize(TreasurePrizeType.VIPPoints, days[_index]._vipPoints);
        CreatePrize(TreasurePrizeType.Key, days[_index]._keyAmount);
        _title.Text = days.Count == DAYS_IN_ROW ? "SEVEN DAYS IN A ROW" : $"{days.Count} DAYS IN A ROW";
        _hint.Text = _index + 1 < days.Count
            ? $"Day {_index + 2} begins at {ConsecPromoInfo.DayBegins} with {days[_index + 1]._coinAmount:N0}."
            : "This is the last day. Enjoy!";
        _progressText.Text = $"{_index + 1}/{days.Count} Days";
    }

    /// <summary>Gives the prize, and leaves after a moment.</summary>
    [Bindable]
    public void ClaimPrizes()
    {
        if (!CanHide(overrideAdvance: false))
            return;
        if (Pay())
        {
            _today?.Tick();
            _cheer.Node.Position = _today?.Node.Position ?? Node.Position;
            _cheer.Play();
        }
        Tweens.After(this, CHEER_TIME, Hide);
    }

    protected override void BeforeShow() =>
        _progressBar.SetValue((_index + 1f) / (_consecInfo?.dailyPrizes.Count ?? 1), immediate: false);

    // Left unpaid, it would be the lobby's next pop-up again and again.
    protected override void BeforeClose() => Pay();

    private bool Pay()
    {
        // Another device's record may have taken the place of the one that the streak belongs to.
        if (_consecInfo == null || DataPersister.instance._data?.consecPromoInfo?.Contains(_consecInfo) != true)
            return false;
        var isFirstTime = _consecInfo.SetTodayClaimed(_index);
        if (!isFirstTime)
            return false;
        PromoGoods.GiveCreditsForPurchase(_consecInfo.dailyPrizes[_index], promo: null);
        DataPersister.instance.SaveData();
        return true;
    }

    private void CreateDay(ConsecPromoInfo streak, int day, int place)
    {
        var isLast = day == streak.dailyPrizes.Count - 1;
        var template = isLast ? _lastDayTemplate : _dayTemplate;
        var view = template.Spawn(_dayRoot).Get<StreakDay>()!;
        if (!isLast)
            view._picture.Sprite = _piles[Math.Min(place, _piles.Length - 1)];
        view.Show(day, _index, streak.dailyPrizes[day]._coinAmount, streak.WasMissed(day));
        if (day == _index)
            _today = view;
    }

    private void CreatePrize(TreasurePrizeType type, double amount)
    {
        if (amount > 0)
            _prizeTemplate.Spawn(_prizeRoot).Get<TreasurePrizeUguiLayout>()!.Init(type, amount);
    }
}
