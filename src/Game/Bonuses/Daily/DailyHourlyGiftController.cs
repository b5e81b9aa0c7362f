using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Presents the bonus of the day, and can collect the timed one without its button.</summary>
public class DailyHourlyGiftController : Component
{
    public static DailyHourlyGiftController? instance;

    private static Template? Window => Assets.TryLoad<Template>(GameSettings.instance._footprint!.dailyBonus);

    /// <summary>Shows what the chest holds, for the player to collect; false when no window opens.</summary>
    public bool OpenDailyBonus() =>
        DailyGiftController.HasGift
            && SpawnBonusWindow(DailyGiftController.AmountsOn(DailyGiftController.Today), isHourly: false);

    /// <summary>Opens the window for the day's bonus or the timed one; false when the edition has none.</summary>
    public bool SpawnBonusWindow(BonusAmounts amounts, bool isHourly)
    {
        if (Window is not { } window || window.Get<DailyHourlyWindow>() == null)
            return false;
        window.Spawn().Get<DailyHourlyWindow>()!.SetValues(amounts, isHourly);
        return true;
    }

    /// <summary>Credits the wheel's prize and lets the player spin to it; without a window none is drawn.</summary>
    public bool OpenDailyWheel()
    {
        if (Window is not { } window || window.Get<DailyWheelWindow>() == null)
            return false;
        var isGranted = DailyGiftController.instance.OrNull()?.SetUpWheelDataAndGrantPrize() == true;
        if (!isGranted)
            return false;
        window.Spawn().Get<DailyWheelWindow>()!.Init();
        return true;
    }

    /// <summary>Collects the timed bonus if it is due, with the sound of a button.</summary>
    [Bindable]
    public void CollectBonuses()
    {
        GlobalSounds.Play(sounds => sounds._uiButtonClick);
        OpenHourlyBonus();
    }

    /// <summary>Collects the timed bonus if it is due; its coins set out from here.</summary>
    [Bindable]
    public void OpenHourlyBonus() => Bonus.instance.OrNull()?.GetBonus(Node);

    protected override void OnCreated() => instance = this;
}
