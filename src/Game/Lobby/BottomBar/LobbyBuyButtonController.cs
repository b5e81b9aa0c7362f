using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A coin-store button that shows a sale, and now and then stirs after a lost spin: the more often, the fewer bets are left.</summary>
public class LobbyBuyButtonController : Component
{
    private const float PAUSE = 1;

    public Node? _normalBuyButtonParent;
    public BuyCreditsSaleButton? _saleBuyButtonParent;

    /// <summary>Shown while the button leads past an offer.</summary>
    public Node? _saleBadge;

    /// <summary>Plays the attention clips, and finds its own way back to rest.</summary>
    public Animator? _animator;
    public string[] _buyButtonAnimations = [];

    private bool _buyButtonAnimationIsPlaying;

    private bool IsOnSale => _saleBuyButtonParent?.Node.Active == true;

    /// <summary>How likely a lost spin makes it stir.</summary>
    public static double AttentionChance(double betsLeft) => betsLeft switch { >= 100 => 0.05, >= 50 => 0.1, >= 10 => 0.25, _ => 0.5 };

    /// <summary>Stirs once after a short pause.</summary>
    [Bindable]
    public void StartNextAnimation()
    {
        if (IsLive && !_buyButtonAnimationIsPlaying)
            StartRoutine(Stir());
    }

    protected override void OnCreated()
    {
        HelperMethods.CallAfterCondition(() => PromoManager.instance!._onCheckedForActivePromos += OnCheckedForActivePromos, () => PromoManager.instance.Exists());
        HelperMethods.CallAfterCondition(() => SlotMachine.instance!.OnPayout += OnMachinePayout, () => SlotMachine.instance.Exists());
    }

    protected override void OnDisabled() => _buyButtonAnimationIsPlaying = false;

    private void OnCheckedForActivePromos()
    {
        _saleBadge?.Active = PromoManager.instance!.GetSalePromo() != null;
        if (_saleBuyButtonParent == null)
            return;
        var sale = PromoManager.instance!.GetCoinStorePromo()?._info is { _saleType: not PromoInfo.SaleType.Default } info ? info : null;
        ToggleSale(sale != null);
        if (sale != null)
            _saleBuyButtonParent.SetSaleInfo(sale);
    }

    private void ToggleSale(bool sale)
    {
        _normalBuyButtonParent?.Active = !sale;
        _saleBuyButtonParent!.Node.Active = sale;
    }

    private void OnMachinePayout()
    {
        if (SlotMachine.instance!._model is { _currentSpinResultSummary._totalPayout: 0 } model
            && Dice.Shared.NextDouble() <= AttentionChance(CreditBalance.instanceTotalCredits!.GetCredits() / model.GetBetAmount(false)))
            StartNextAnimation();
    }

    private IEnumerator Stir()
    {
        _buyButtonAnimationIsPlaying = true;
        yield return Wait.Seconds(PAUSE);
        if (IsOnSale)
            _saleBuyButtonParent!.Node.Shake(12, PAUSE);
        else if (_buyButtonAnimations.Length > 0)
            _animator?.Play(_buyButtonAnimations[Dice.Shared.Next(_buyButtonAnimations.Length)]);
        yield return Wait.Seconds(PAUSE);
        _buyButtonAnimationIsPlaying = false;
    }
}
