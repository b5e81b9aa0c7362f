using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The hours, minutes or seconds of a promotion's countdown.</summary>
public class PromoTimerText : PromoText
{
    public enum TimeType
    {
        Seconds,
        Minutes,
        Hours,
    }

    /// <summary>The piece of the label's text that stands for the number.</summary>
    public string _replaceText = "00";
    public TimeType TypeOfTime;

    protected override double Value(Promo promo)
    {
        var left = promo._endTIme > WallClock.UtcNow ? promo._endTIme - WallClock.UtcNow : TimeSpan.Zero;
        return TypeOfTime switch
        {
            TimeType.Hours => Math.Floor(left.TotalHours),
            TimeType.Minutes => left.Minutes,
            _ => left.Seconds,
        };
    }

    protected override string Fill(string text, Promo promo, double value) =>
        text.Replace(_replaceText, value.ToString("00"));
}
