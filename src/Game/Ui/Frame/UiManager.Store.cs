using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>How far the player has come on his way to the coin store.</summary>
    public CoinStoreWay _wayToCoinStore { get; } = new();

    /// <summary>Sets out for the coin store, or goes on there.</summary>
    [Bindable]
    public void AddCreditsButton()
    {
        Logger.Log("Pressed add credits button");
        _wayToCoinStore.GoOn();
    }

    /// <summary>Sets out for the coin store, with the windows growing from a button.</summary>
    public void AddCreditsButton(Node? windowOpenPosition, bool fromOutOfCoins)
    {
        FullScreenWindow._sExpandFromPosition = windowOpenPosition;
        IAPScreen._fromOutOfCoins = fromOutOfCoins;
        AddCreditsButton();
    }

    /// <summary>Opens the coin store without anything in between, whether a promotion led there or not.</summary>
    public void ShowIAPScreen(Node? windowOpenPosition, bool fromOutOfCoins, bool fromPromo)
    {
        FullScreenWindow._sExpandFromPosition = windowOpenPosition;
        IAPScreen._fromOutOfCoins = fromOutOfCoins;
        ShowIAPScreenInternal();
    }

    /// <summary>Opens the coin store in its usual way; this is the click that is kept for later.</summary>
    public void ShowIAPScreenInternal() => ShowIAPScreenInternal(TransitionType.scale, fromPromo: false);

    /// <summary>Opens the coin store, or says that its prices are still on their way.</summary>
    /// <param name="transitionIn">How its window comes in.</param>
    /// <param name="fromPromo">Makes no difference.</param>
    public void ShowIAPScreenInternal(TransitionType transitionIn, bool fromPromo)
    {
        if (IAPScreen.instance.Exists())
            return;
        if (!TuningDataManager.HasTuning)
        {
            Brain.instance.ShowDownloadingAndErrorDialog(DownloadingAndErrorDialog.DialogState.DownloadingTuningData,
                "trying to open coin store without tuning data", onOneButtonCb: null, oneButtonText: null,
                genericError: null, customTitle: null, stillShowTopBar: false, closeFromBlack: false);
            return;
        }
        if (!MayOpen(_footprint.coinStore, ShowIAPScreenInternal))
            return;
        IAPScreen._refer = "lobby";
        Open(_footprint.coinStore, node => node.Get<FullScreenWindow>()?._transitionIn = transitionIn);
    }

    /// <summary>Opens the piggy bank; the callback runs when it has closed. False when it does not come now.</summary>
    public bool ShowPiggyBankWindow(Action? onCloseCallback)
    {
        if (Brain.instance._piggyBankModel?.IsPiggyBankDataReady != true || IsLevelUpNear || _inStateTransition
            || !MayOpen(_footprint.piggyBankWindow, () => ShowPiggyBankWindow(onCloseCallback)))
            return false;
        PiggyBankWindow._onCloseCallback = onCloseCallback;
        Open(_footprint.piggyBankWindow);
        return true;
    }

    /// <summary>Thanks for a purchase, whose goods the player has already.</summary>
    public void ShowIAPPostPurchase(PurchaseResult result) => ShowThanks(thanks => thanks.Set(result));

    /// <summary>Thanks for coins and VIP points that came in no package.</summary>
    public void ShowIAPPostPurchase(double finalCoinAmount, double finalVipPoints) =>
        ShowThanks(thanks => thanks.Set(finalCoinAmount, finalVipPoints));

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
            // There is no window that could free the lock.
            _inStateTransition = false;
    }
}
