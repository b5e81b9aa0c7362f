namespace Quillmarsh.Game;

/// <summary>The bonus of the day, counted out in front of the player.</summary>
public partial class DailyHourlyWindow : FullScreenWindow
{
    public static DailyHourlyWindow? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
