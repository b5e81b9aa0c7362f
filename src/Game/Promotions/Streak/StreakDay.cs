using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One day in the row of a streak.</summary>
public class StreakDay : Component
{
    public Label _title = null!;
    public Label _amount = null!;
    public Picture _picture = null!;
    public Node _todayLook = null!;
    public Node _shade = null!;
    public Node _tick = null!;

    /// <summary>Shows a day as past, present or still to come; both count from 0.</summary>
    public void Show(int day, int today, double coins, bool wasMissed)
    {
        _title.Text = day == today ? "TODAY" : day < today && wasMissed ? "MISSED" : $"DAY {day + 1}";
        _amount.SetNumber(coins);
        _todayLook.Active = day == today;
        _shade.Active = day < today;
        _tick.Active = day < today && !wasMissed;
    }

    /// <summary>Stamps it as taken.</summary>
    public void Tick()
    {
        _tick.Active = true;
        _tick.LocalScale = new Vector3(2.4f);
        _tick.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
    }
}
