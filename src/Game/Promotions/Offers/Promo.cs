using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A promotion whose art is on the device.</summary>
public class Promo(PromoInfo info)
{
    public readonly PromoInfo _info = info;

    private DateTime _lastShowTime;

    /// <summary>It may come by itself now; one that only changes the coin store never does.</summary>
    public bool ReadyToShow =>
        !_info.IsCoinStorePromo() && _info.IsCurrentlyActivePromo() && (WallClock.UtcNow - _lastShowTime).TotalMinutes > _info._showTime;

    /// <summary>Shows it unasked, if the time is right; the callback runs when its window has closed.</summary>
    public bool TryShowFullScreenWindow(Action? onClose)
    {
        if (!PromoManager.ShouldShowPromo() || !ReadyToShow || !UiManager.instance.ShowPromoPopup(this, onClose, "auto", null))
            return false;
        _lastShowTime = WallClock.UtcNow;
        return true;
    }
}
