using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>The player asked for coins and has not come to the store yet: a piggy bank or an offer is in between.</summary>
    public bool _tryingToShowCoinStore;

    /// <summary>On the way to the coin store the player passes a full piggy bank and an offer, once each; buying there ends the way.</summary>
    [Bindable]
    public void AddCreditsButton()
    {
        Logger.Log("Pressed add credits button");
        if (CacheSlotMachineButtonClick(AddCreditsButton))
        {
            Logger.Log("Cached button click, can't open coin store");
            return;
        }
        Logger.LogDetail("Trying to show coin store...");
        _tryingToShowCoinStore = true;

        // Asked first: who has bought is no longer out of coins, and the offer may be gone.
        if (PiggyBankWindow._cancelShowingCoinstore || PromoManager._cancelShowingCoinStore)
        {
            EndCoinStoreWay();
            return;
        }
        if (!PiggyBankWindow._triedShowingPiggyBankBeforeIapScreen && !PromoManager._triedShowingPromoBeforeIapScreen
            && Brain.instance._piggyBankModel is { IsPiggyBankDataReady: true } && PiggyBankWindow.ShouldShowPiggyBankOnCreditButtonClick())
        {
            PiggyBankWindow._triedShowingPiggyBankBeforeIapScreen = true;
            ShowPiggyBankWindow(AddCreditsButton);
            return;
        }
        if (!PromoManager._triedShowingPromoBeforeIapScreen && PromoManager.instance.OrNull()?.ShowPromoBeforeCoinStore(AddCreditsButton, "AddCreditsButton") == true)
        {
            // One that only changes the store's packages has opened the store itself.
            if (PromoManager.instance!.IsLoadingWindow)
                PromoManager._triedShowingPromoBeforeIapScreen = true;
            else
                EndCoinStoreWay();
            return;
        }
        EndCoinStoreWay();
        if (!IAPScreen.instance.Exists())
            ShowIAPScreenInternal();
    }

    /// <summary>The same way, with the windows growing from a button.</summary>
    public void AddCreditsButton(Node? windowOpenPosition, bool fromOutOfCoins)
    {
        FullScreenWindow._sExpandFromPosition = windowOpenPosition;
        IAPScreen._fromOutOfCoins = fromOutOfCoins;
        AddCreditsButton();
    }

    /// <summary>Opens the coin store without anything in between.</summary>
    public void ShowIAPScreen(Node? windowOpenPosition, bool fromOutOfCoins, bool fromPromo)
    {
        FullScreenWindow._sExpandFromPosition = windowOpenPosition;
        IAPScreen._fromOutOfCoins = fromOutOfCoins;
        ShowIAPScreenInternal();
    }

    /// <summary>Opens the coin store in its usual way; this is the click that is kept for later.</summary>
    public void ShowIAPScreenInternal() => ShowIAPScreenInternal(TransitionType.scale, false);

    /// <summary>Opens the coin store, or says that its prices are still on their way.</summary>
    public void ShowIAPScreenInternal(TransitionType transitionIn, bool fromPromo)
    {
        if (IAPScreen.instance.Exists())
            return;
        if (TuningDataManager.instance is not { _tuningDataDownloaded: true })
        {
            Brain.instance.ShowDownloadingAndErrorDialog(DownloadingAndErrorDialog.DialogState.DownloadingTuningData,
                "trying to open coin store without tuning data", null, null, null, null, false, false);
            return;
        }
        if (!MayOpen(_footprint.coinStore, ShowIAPScreenInternal))
            return;
        IAPScreen._refer = "lobby";
        Open(_footprint.coinStore, node => node.Get<FullScreenWindow>()?._transitionIn = transitionIn);
    }

    /// <summary>Opens the piggy bank; the callback runs when it has closed.</summary>
    public void ShowPiggyBankWindow(Action? onCloseCallback)
    {
        if (Brain.instance._piggyBankModel is not { IsPiggyBankDataReady: true } || IsLevelUpNear || _inStateTransition
            || !MayOpen(_footprint.piggyBankWindow, () => ShowPiggyBankWindow(onCloseCallback)))
            return;
        PiggyBankWindow._onCloseCallback = onCloseCallback;
        Open(_footprint.piggyBankWindow);
    }

    /// <summary>Thanks for a purchase, whose goods the player has already.</summary>
    public void ShowIAPPostPurchase(PurchaseResult result) => ShowThanks(thanks => thanks.Set(result));

    /// <summary>The same for coins and VIP points that came in no package.</summary>
    public void ShowIAPPostPurchase(double finalCoinAmount, double finalVipPoints) => ShowThanks(thanks => thanks.Set(finalCoinAmount, finalVipPoints));

    /// <summary>Opens the window in which keys unlock a machine; a click while the screen is busy is dropped.</summary>
    public void ShowKeyWindow(Action<KeyWindow> arrived)
    {
        if (_footprint.keyWindow.IsNotEmpty() && IsInLobby() && TryShowingFullscreenWindow())
            Open(_footprint.keyWindow, node => arrived(node.Get<KeyWindow>()!));
    }

    private void ShowThanks(Action<PostPurchaseDialog> fill)
    {
        if (!MayOpen(_footprint.coinStorePostPurchase, () => ShowThanks(fill)))
            return;
        if (MakeNow(_footprint.coinStorePostPurchase)?.Get<PostPurchaseDialog>() is { } thanks)
            fill(thanks);
        else
            _inStateTransition = false;
    }

    private void EndCoinStoreWay()
    {
        _tryingToShowCoinStore = false;
        PiggyBankWindow._triedShowingPiggyBankBeforeIapScreen = PromoManager._triedShowingPromoBeforeIapScreen = false;
        PiggyBankWindow._cancelShowingCoinstore = PromoManager._cancelShowingCoinStore = false;
    }
}
