using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The look of a coin-store button during a sale: how much it gives, and for how long.</summary>
public class BuyCreditsSaleButton : Component
{
    public Label _tagText = null!;
    public CountdownTimer _timer = null!;

    /// <summary>Shows a sale's percentage, and counts down to its end if it has one.</summary>
    public void SetSaleInfo(PromoInfo promo)
    {
        _tagText.Text = promo.SaleTag();
        _timer.Node.Active = promo._endDateUTC > WallClock.UtcNow;
        // A sale that has run out must leave the button, since the store no longer has it.
        _timer.StartTimer(WallClock.UtcNow, promo._endDateUTC, _timer.Node.Active ? PromoManager.instance!.CheckForActivePromos : null);
    }
}
