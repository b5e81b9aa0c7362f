using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Opens the bonus of the day.</summary>
public partial class DailyHourlyGiftController : Component
{
    public static DailyHourlyGiftController? instance;

    /// <summary>False when nothing opens.</summary>
    public bool OpenDailyBonus() => false;

    /// <summary>False when nothing opens.</summary>
    public bool OpenDailyWheel() => false;

    protected override void OnCreated() => instance = this;
}
