using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class MasteryStarsView
{
    private const float SLIDE_SECONDS = 0.35f;
    private const float STAY_SECONDS = 3.5f;

    /// <summary>The one view that is a slider.</summary>
    public static MasteryStarsView? instance;

    public Group? _slider;
    public MasteryStarsView? _plate;
    public Label? _reward;

    /// <summary>How far the slider comes down.</summary>
    public float _way;

    private double _coins;
    private Routine? _news;
    private Tween? _slide;

    /// <summary>
    /// The window that explains the stars is still to be seen, and would now interrupt nothing.
    /// A first visit has enough to explain.
    /// </summary>
    public bool _canBeShownFirstTime => IsWindowStillToBeSeen && WouldInterruptNothing;

    private static bool IsWindowStillToBeSeen
    {
        get
        {
            var record = DataPersister.Existing?._data;
            if (record == null || record.masteryStarsShown || record.numSessions <= 1)
                return false;
            return GameSettings.instance._footprint?.masteryStarsWindow.IsNotEmpty() == true;
        }
    }

    private static bool WouldInterruptNothing
    {
        get
        {
            var machine = SlotMachine.instance;
            if (machine == null || machine._isAutoSpinning || machine._isFreeSpinningOrWonFreeSpins)
                return false;
            return Brain.instance._xp?.WillLevelUp() == false && !ReviewScreen.ShouldShowPopUpReviewScreen();
        }
    }

    /// <summary>A new star has still to be told of.</summary>
    public bool HasNews => _coins > 0;

    /// <summary>
    /// Makes the slider tell of a new star, and the balance of its coins,
    /// once spin and free spins are over; false without a machine.
    /// </summary>
    public bool PrepareSlider(double coins)
    {
        var machine = SlotMachine.instance.OrNull();
        if (machine?._themeLoaded != true)
            return false;
        _coins += coins;
        machine.onBigWinSequenceDone -= TellOfStar;
        machine.onBigWinSequenceDone += TellOfStar;
        return true;
    }

    /// <summary>Drops the news of a star, whose coins the balance shows already.</summary>
    public void Forget() => _coins = 0;

    /// <summary>A click on the slider opens the window that explains the stars.</summary>
    [Bindable]
    public void ShowWindow() => UiManager.instance.OrNull()?.ShowMasterStarsScreen();

    private void TellOfStar()
    {
        var machine = SlotMachine.instance!;
        if (machine._isFreeSpinningOrWonFreeSpins)
            return;
        machine.onBigWinSequenceDone -= TellOfStar;
        if (!HasNews)
            return;
        machine.OnBeforeDisable -= PutAway;
        machine.OnBeforeDisable += PutAway;
        _news?.Stop();
        _news = StartRoutine(SlideIn(machine));
    }

    private IEnumerator SlideIn(SlotMachine machine)
    {
        yield return Notices.UntilTheyMayCome();
        _reward!.SetNumber(_coins, "+ ");
        ShowCoins();
        var sheet = _slider!.Node;
        sheet.Active = true;
        _plate!.SetUpLobbyCardPrefab(machine._themeId!);
        _plate.DropInNewestStar(SLIDE_SECONDS);
        _slider.Alpha = 0;
        _slide?.Kill();
        _slide = new Sequence(this)
            .Then(sheet.MoveLocalYTo(-_way, SLIDE_SECONDS).Ease(Ease.OutBack))
            .With(_slider.FadeTo(1, SLIDE_SECONDS / 2))
            .Pause(STAY_SECONDS)
            .Then(sheet.MoveLocalYTo(0, SLIDE_SECONDS).Ease(Ease.InBack))
            .With(_slider.FadeTo(0, SLIDE_SECONDS).Ease(Ease.InQuart))
            .OnDone(() => sheet.Active = false);
    }

    private void ShowCoins()
    {
        TreasurePrizeDefinitions.Of(TreasurePrizeType.CoinVariableAmount)?.Show(_coins);
        Forget();
    }

    private void PutAway()
    {
        _news?.Stop();
        if (HasNews)
            ShowCoins();
        _slide?.Complete();
    }
}
