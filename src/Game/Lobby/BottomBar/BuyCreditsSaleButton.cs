using System.Globalization;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>What a coin-store button promises during a sale: how much it gives, and for how long.</summary>
public class BuyCreditsSaleButton : Component
{
    private const double SECONDS_BETWEEN_LOOKS = 0.2;

    public Label _tagText = null!;
    public TextBoxProxy _timerText = null!;

    /// <summary>Hidden while there is nothing to count down to.</summary>
    public Node? _timerPlate;

    /// <summary>Stands before the time, then told without seconds; alone while a sale has no end.</summary>
    public string _timerWord = "";

    private PromoInfo? _sale;
    private double _nextLook;

    /// <summary>Shows a sale's percentage, and counts down to its end if it has one.</summary>
    public void SetSaleInfo(PromoInfo promo)
    {
        _sale = promo;
        _tagText.Text = promo.SaleTag();
        ShowTime(promo.EndTime());
    }

    protected override void OnUpdate()
    {
        if (_sale == null || Time.Now < _nextLook)
            return;
        _nextLook = Time.Now + SECONDS_BETWEEN_LOOKS;
        // The end comes nearer with the first view of the offer.
        ShowTime(_sale.EndTime());
    }

    private void ShowTime(DateTime end)
    {
        var hasEnd = end < DateTime.MaxValue;
        _timerPlate?.Active = hasEnd;
        if (!hasEnd)
        {
            _timerText.text = _timerWord;
            return;
        }
        var left = end > WallClock.UtcNow ? end - WallClock.UtcNow : TimeSpan.Zero;
        Span<char> shown = stackalloc char[32];
        int length;
        if (_timerWord == "")
            shown.TryWrite(CultureInfo.InvariantCulture,
                $"{(long)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}", out length);
        else
            shown.TryWrite(CultureInfo.InvariantCulture,
                $"{_timerWord} {(long)left.TotalHours:00}:{left.Minutes:00}", out length);
        _timerText.Show(shown[..length]);
    }
}
