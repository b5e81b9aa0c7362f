/*
 * Connects the machine's controls with the paytable, the coin store and the jackpot counter. The
 * counter is loaded asynchronously, kept in a field and reused by later calls. Of the two
 * coin-store buttons one is chosen by whether a sale is on, and listeners are then told to fetch
 * it anew from _buyCredits.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManagerSlotMachine
{
    public SpriteButtonWrapper? _buyCreditsNormalVersion;
    public SpriteButtonWrapper? _buyCreditsSaleVersion;
    public Node? _jackpotPos;

    /// <summary>The coin-store button in use.</summary>
    public SpriteButtonWrapper? _buyCredits;

    private JackpotCounter? _counter;

    /// <summary>Raised when the coin-store button in use has been chosen.</summary>
    public event Action? _onBuyButtonUpdated;

    [Bindable]
    public void ButtonPaytable() =>
        UiManager.instance.ShowPaytable(UiManager.TournamentPage(checkBetAmount: true),
            numPageSkips: 0, themeStart: false);

    /// <summary>Opens the coin store out of a button.</summary>
    [Bindable]
    public void AddCreditsButton(Node btn) => UiManager.instance.AddCreditsButton(btn, fromOutOfCoins: false);

    /// <summary>Shows the jackpot that can be won here.</summary>
    public void SetupProgressiveCounter()
    {
        var name = GameSettings.instance._footprint?.slotsProgressiveCounter;
        if (name.IsEmpty())
            return;
        // A counter that is still there is only attached again, not loaded a second time.
        if (_counter.Exists())
        {
            AttachCounter();
            return;
        }
        // Captured now, so that the check below can tell whether the theme has changed while the
        // load was under way.
        var theme = _slotMachine._themeId;
        AsynchronousLoadingManager.RequestGameObjectLoad(name, made =>
        {
            if (made?.Get<JackpotCounter>() is not { } counter)
                return;
            // Two requests may overlap before either has set the field; the later arrival replaces
            // the earlier counter.
            _counter?.Node.Destroy();
            _counter = counter;
            made.SetParent(_jackpotPos, keepWorldPlace: false);
            made.AddBox().AnchoredPosition = Vector2.Zero;
            AttachCounter();
        }, instantiateCheck: _ => this.Exists() && _jackpotPos.Exists()
            && UiManager.instance.InSlotMachine && _slotMachine._themeId == theme, ignoreLock: true);
    }

    private void AttachCounter()
    {
        // Without a tournament key the counter stays in place but is not attached.
        if (TournamentDataManager._data?.key is { } key)
            JackpotCounterManager.instance.OrNull()?.SetCounter(key, _counter!, customPrizePool: -1);
    }

    private void ChooseBuyButton()
    {
        if (!_buyCreditsNormalVersion.Exists())
            return;
        // A sale counts only if there is a button to show it; otherwise the normal one stays in
        // use.
        var sale = _buyCreditsSaleVersion.Exists() ? PromoManager.instance.OrNull()?.GetStoreSale()?._info : null;
        _buyCredits = sale != null ? _buyCreditsSaleVersion : _buyCreditsNormalVersion;
        _buyCreditsNormalVersion.Node.Active = sale == null;
        _buyCreditsSaleVersion?.Node.Active = sale != null;
        if (sale != null)
            _buyCredits!.Get<BuyCreditsSaleButton>()?.SetSaleInfo(sale);
        // Comes last because listeners read _buyCredits at once, as
        // CustomSlotMachineButtonsBehaviour does. It is raised even when the choice is the same as
        // before.
        _onBuyButtonUpdated.Raise();
    }
}
