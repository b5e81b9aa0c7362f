using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Presents the bonus of the day.</summary>
public class DailyHourlyGiftController : Component
{
    public static DailyHourlyGiftController? instance;

    /// <summary>Shows what the chest holds; nothing is credited until the window collects. False when no window opens.</summary>
    public bool OpenDailyBonus()
    {
        if (DailyGiftController.instance is not { _IsGiftReady: true }
            || Assets.TryLoad<Template>(GameSettings.instance._footprint!.dailyBonus)?.Spawn().Get<DailyHourlyWindow>() is not { } window)
            return false;
        window.SetValues(DailyGiftController.Today);
        return true;
    }

    /// <summary>Gives the wheel's prize. The wheel has no window to turn in, so the answer is false and the coins fly from the bar.</summary>
    public bool OpenDailyWheel()
    {
        DailyGiftController.instance.OrNull()?.SetUpWheelDataAndGrantPrize();
        return false;
    }

    protected override void OnCreated() => instance = this;
}
