using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The way to the coin store. It leads past a well-filled piggy bank and an offer, once each, and ends where the player
/// buys.
/// </summary>
public sealed class CoinStoreWay
{
    private Stop _stop;

    private enum Stop
    {
        None, PiggyBank, Offer, Purchase,
    }

    /// <summary>The player has asked for coins, and the store follows on what he is offered now.</summary>
    public bool IsUnderWay => _stop is Stop.PiggyBank or Stop.Offer;

    /// <summary>The piggy bank was offered on this way, which lasts until the store has closed.</summary>
    public bool HasPassedPiggyBank { get; private set; }

    /// <summary>Leads to the next stop: at a press on a coin button, and when a window on the way has closed.</summary>
    public void GoOn()
    {
        var frame = UiManager.instance;
        if (frame.CacheSlotMachineButtonClick(GoOn))
        {
            Logger.Log("Cached button click, can't open coin store");
            return;
        }
        Logger.LogDetail("Trying to show coin store...");
        if (_stop == Stop.Purchase)
        {
            End();
            return;
        }
        if (_stop == Stop.None && PiggyBankWindow.ShouldShowPiggyBankOnCreditButtonClick())
        {
            var isShown = frame.ShowPiggyBankWindow(GoOn);
            if (isShown)
            {
                _stop = Stop.PiggyBank;
                HasPassedPiggyBank = true;
                return;
            }
        }
        if (_stop != Stop.Offer)
        {
            _stop = Stop.Offer;
            var isShown = PromoManager.instance.OrNull()?.ShowPromoBeforeCoinStore(GoOn, "AddCreditsButton") == true;
            if (isShown)
                return;
        }
        _stop = Stop.None;
        frame.ShowIAPScreenInternal();
    }

    /// <summary>The player has bought something; if that was on the way, he needs no store.</summary>
    public void NotePurchase()
    {
        if (IsUnderWay)
            _stop = Stop.Purchase;
    }

    /// <summary>The store has closed.</summary>
    public void End()
    {
        _stop = Stop.None;
        HasPassedPiggyBank = false;
    }
}
