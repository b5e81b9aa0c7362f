namespace Quillmarsh.Game;

/// <summary>Gives the prize of one day of a bought streak.</summary>
public class DailyStreakReward : FullScreenWindow
{
    public static DailyStreakReward? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    public void Init(ConsecPromoInfo consecInfo)
    {
    }
}
