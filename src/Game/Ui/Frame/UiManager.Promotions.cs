using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>Puts a promotion on the screen; false when it does not come, or comes later.</summary>
    public bool ShowPromoPopup(Promo promo, Action? onCloseCallback, string refer, Node? clickedObject)
    {
        if (promo._info.IsCoinStorePromo() && promo._info._saleType == PromoInfo.SaleType.Default)
        {
            if (refer == "auto")
                return false;
            ShowIAPScreen(clickedObject, false, true);
            return true;
        }

        void Again() => ShowPromoPopup(promo, onCloseCallback, refer, null);
        if (UILobby.instance is { _startPlayingAfterJump: true })
        {
            StartRoutine(ShowPromoAfterThemeEnter(Again));
            return false;
        }
        if (CacheSlotMachineButtonClick(Again) || !TryShowingFullscreenWindow())
            return false;
        PromoManager.instance!.LoadPromoBundle(promo._info, refer, window =>
        {
            if (!window.Exists())
                _inStateTransition = false;
            else if (onCloseCallback != null)
                window.AddOnCloseCallback(onCloseCallback);
        });
        return _inStateTransition;
    }

    private static IEnumerator ShowPromoAfterThemeEnter(Action show)
    {
        while (UILobby.instance is { _startPlayingAfterJump: true })
            yield return null;
        show();
    }
}
