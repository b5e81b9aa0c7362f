using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>Puts a promotion on the screen; false when it does not come, or comes later.</summary>
    public bool ShowPromoPopup(Promo promo, Action? onCloseCallback, string refer, Node? clickedObject)
    {
        var comesByItself = refer == "auto";
        if (promo._info.IsCoinStorePromo() && promo._info._saleType == PromoInfo.SaleType.Default)
        {
            if (comesByItself)
                return false;
            ShowIAPScreen(clickedObject, fromOutOfCoins: false, fromPromo: true);
            return true;
        }

        // One that comes by itself may have been kept several times, so the promotion asks again whether it is due.
        void Again()
        {
            if (comesByItself)
                promo.TryShowFullScreenWindow(onCloseCallback);
            else
                ShowPromoPopup(promo, onCloseCallback, refer, clickedObject: null);
        }

        // The lobby is on its way into a machine.
        if (UILobby.instance?._startPlayingAfterJump == true)
        {
            StartRoutine(ShowPromoAfterThemeEnter(Again));
            return false;
        }
        var isBusy = CacheSlotMachineButtonClick(Again);
        if (isBusy || !TryShowingFullscreenWindow())
            return false;
        // The window may fail within this call. Then the caller hears false, and no callback.
        var hasBegun = false;
        PromoManager.instance!.LoadPromoBundle(promo._info, refer, window =>
        {
            if (window.Exists())
            {
                window._expandFromPosition = clickedObject;
                window.AddOnCloseCallback(() => onCloseCallback?.Invoke());
                return;
            }
            // There is no window that could free the lock.
            _inStateTransition = false;
            if (!hasBegun)
                return;
            // Whoever was told that it comes waits for its end, and a click must lead somewhere.
            onCloseCallback?.Invoke();
            if (clickedObject != null)
                ShowIAPScreen(clickedObject, fromOutOfCoins: false, fromPromo: true);
        });
        // One that failed at once has freed the lock already.
        hasBegun = _inStateTransition;
        return hasBegun;
    }

    private static IEnumerator ShowPromoAfterThemeEnter(Action show)
    {
        while (UILobby.instance?._startPlayingAfterJump == true)
            yield return null;
        show();
    }
}
