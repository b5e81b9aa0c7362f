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
        var isPast = day < today;
        if (day == today)
            _title.Text = "TODAY";
        else if (isPast && wasMissed)
            _title.Text = "MISSED";
        else
            _title.Text = $"DAY {day + 1}";
        _amount.SetNumber(coins);
        _todayLook.Active = day == today;
        _shade.Active = isPast;
        _tick.Active = isPast && !wasMissed;
    }

    /// <summary>Stamps the day as taken.</summary>
    public void Tick()
    {
        _tick.Active = true;
        _tick.LocalScale = new Vector3(2.4f);
        _tick.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
    }
}
