/*
 * Sells the coins saved in the piggy bank and plays its breaking. OnStart puts the one button into
 * Offers, and Refresh fills it from PiggyBankModel. A click goes through the base class's Buy to
 * Pay, and a successful result returns to OnBought, which starts Break to empty the bank on
 * screen, show the result and hide the window. From then on _isBroken keeps Refresh and the player
 * out. A caller must set _onCloseCallback before the window starts.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows what the piggy bank holds, and sells it.</summary>
public class PiggyBankWindow : SellingWindow
{
    /// <summary>Units between the heap of a full bank and that of an empty one.</summary>
    private const float COINS_TRAVEL = 116;

    private const float EMPTYING_TIME = 1;

    /// <summary>Seconds until the mallet hits the pig.</summary>
    private const float MALLET_TIME = 0.6f;

    private const double HOURS_BETWEEN_POP_UPS = 1;

    public static PiggyBankWindow? instance;

    /// <summary>Runs once, when the window that opens next has closed.</summary>
    public static Action? _onCloseCallback;

    public Label _savings = null!;
    public Label _share = null!;
    public Label _hint = null!;
    public Label _capacity = null!;
    public ProgressBarControl _bar = null!;
    public BuyButton _buy = null!;

    /// <summary>The words of the button that leaves the bank closed.</summary>
    public Label _leave = null!;

    /// <summary>The heap behind the pig's window; it sinks out of sight as the bank empties.</summary>
    public Node _heap = null!;
    public Animator _animator = null!;
    public Particles _coinShower = null!;

    /// <summary>
    /// Set once the purchase succeeds and not reset, since the window hides when the animation
    /// ends.
    /// </summary>
    private bool _isBroken;

    /// <summary>
    /// The base class stops being busy before it calls OnBought, so _isBroken must keep the window
    /// open through the animation.
    /// </summary>
    protected override bool IsBusy => _isBroken || base.IsBusy;

    /// <summary>The player is out of coins, the bank holds many, and he was not told so lately.</summary>
    public static bool ShouldShowPiggyBankOnCreditButtonClick()
    {
        var hasWindow = GameSettings.instance._footprint?.piggyBankWindow.IsNotEmpty() == true;
        if (!hasWindow || !PiggyBankModel.IsHighlighted || WasShownInVainLately)
            return false;
        var machine = SlotMachine.instance;
        return machine?.IsLive == true && machine.CheckForOutOfCoins(showDialog: false, processOutOfCoinsEvent: false);
    }

    private static bool WasShownInVainLately
    {
        get
        {
            // With no log, or a break counted since the last pop-up, nothing holds the next one
            // back.
            if (DataPersister.instance._log is not { } log || log.piggyBankBreaksSincePopup != 0)
                return false;
            // After a pop-up at 10:00, 10:40 is too early (0.67 hours) and 11:00 is not.
            return (WallClock.UtcNow - log.piggyBankLastPopupTime).TotalHours < HOURS_BETWEEN_POP_UPS;
        }
    }

    /// <summary>Shows the bank as it is now.</summary>
    public void Refresh()
    {
        // The model's savings would overwrite the amount that Break is counting down.
        if (_isBroken)
            return;
        _buy.Package = IAPManager.FixedPackage(PiggyBankModel.Sku, PiggyBankModel.Savings);
        _buy._price.Text = "OPEN " + Store.GetPriceForSku(PiggyBankModel.Sku);
        var isFull = PiggyBankModel.Share >= 1;
        _hint.Text = isFull ? "Not one more coin fits in!" : "Every spin drops coins in.";
        _leave.Text = isFull ? "LATER" : "KEEP SAVING";
        _capacity.SetNumber(PiggyBankModel.Capacity, "Full at ", ".");
        ShowSavings(PiggyBankModel.Savings);
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (_onCloseCallback is { } closed)
            AddOnCloseCallback(closed);
        // The field is static, so the next window would run the same callback if it stayed.
        _onCloseCallback = null;
        // Only a showing on the way to the coin store starts the hour; opening the bank by its
        // button does not.
        if (UiManager.instance._wayToCoinStore.IsUnderWay && DataPersister.instance._log is { } log)
        {
            log.piggyBankLastPopupTime = WallClock.UtcNow;
            log.piggyBankBreaksSincePopup = 0;
        }
        Offers.Add(_buy);
        _buy._button.Clicked += () => Buy(_buy);
        Refresh();
        DoneLoading();
    }

    protected override void Pay(BuyButton offer, Action<PurchaseResult?> done)
    {
        var refer = UiManager.instance._wayToCoinStore.IsUnderWay ? "out_of_coins" : "button";
        Brain.instance._piggyBankModel!.Buy(offer.Package.sku!, refer, done);
    }

    protected override void OnBought(PurchaseResult result)
    {
        _isBroken = true;
        UiManager.instance._wayToCoinStore.NotePurchase();
        StartRoutine(Break(result));
    }

    private IEnumerator Break(PurchaseResult result)
    {
        _animator.Play("break");
        GlobalSounds.Play(sounds => sounds._textWooshIn);
        yield return Wait.Seconds(MALLET_TIME);
        GlobalSounds.Play(sounds => sounds._unlockKeyHit);
        GlobalSounds.Play(sounds => sounds._coinBurstSound);
        _coinShower.Play();
        // Counts down from the coins bought, not from the model's savings; rounding keeps the
        // label to whole coins.
        yield return Tweens.Number(this, result._coinsAmount, 0, EMPTYING_TIME,
            (double left) => ShowSavings(Math.Round(left)));
        yield return Wait.Seconds(0.4);
        UiManager.instance.ShowIAPPostPurchase(result);
        // The override is needed because IsBusy is still true here.
        Hide(overrideAdvance: true);
    }

    private void ShowSavings(double coins)
    {
        // With 300 of 400 coins the share is 0.75, the label says 75 and the heap sits at -29. A
        // capacity of 0 divides by 1 instead, and savings above capacity count as full.
        var share = (float)Math.Min(1, coins / Math.Max(1, PiggyBankModel.Capacity));
        _savings.SetNumber(coins);
        // Rounded down, so 399 of 400 reads 99% and not yet 100%.
        _share.SetNumber(Math.Floor(share * 100), "", "% full");
        _bar.SetValue(share, immediate: true);
        _heap.Box!.AnchoredPosition = new Vector2(0, (share - 1) * COINS_TRAVEL);
    }
}
