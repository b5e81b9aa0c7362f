namespace Quillmarsh.Game;

/// <summary>What the frame asks of the window that gives a day's prize of a bought streak, in an edition that has one.</summary>
public abstract class DailyStreakReward : FullScreenWindow
{
    /// <summary>Shows the streak; the window pays the prize that is due and notes the day in it.</summary>
    public abstract void Init(ConsecPromoInfo consecInfo);
}
