using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A coin-store button that shows a sale, and now and then stirs after a lost spin: the more often, the fewer bets the
/// coins still cover.
/// </summary>
public class LobbyBuyButtonController : Component
{
    private const float PAUSE = 1, SHAKE_WIDTH = 50, SHAKE_TIME = 1;

    public Node? _normalBuyButtonParent;
    public BuyCreditsSaleButton? _saleBuyButtonParent;

    /// <summary>Shown while an offer comes up on the way to the store.</summary>
    public Node? _saleBadge;

    /// <summary>Plays the attention clips, and finds its own way back to rest.</summary>
    public Animator? _animator;
    public string[] _buyButtonAnimations = [];

    private bool _buyButtonAnimationIsPlaying;

    private bool IsOnSale => _saleBuyButtonParent?.Node.Active == true;

    /// <summary>Stirs once after a short pause.</summary>
    [Bindable]
    public void StartNextAnimation()
    {
        if (IsLive && !_buyButtonAnimationIsPlaying)
            StartRoutine(Stir());
    }

    protected override void OnCreated()
    {
        HelperMethods.CallAfterCondition(
            () => PromoManager.instance!._onCheckedForActivePromos += OnCheckedForActivePromos,
            () => PromoManager.instance.Exists());
        HelperMethods.CallAfterCondition(
            () => SlotMachine.instance!.OnPayout += OnMachinePayout,
            () => SlotMachine.instance.Exists());
    }

    protected override void OnDestroyed()
    {
        PromoManager.instance?._onCheckedForActivePromos -= OnCheckedForActivePromos;
        SlotMachine.instance?.OnPayout -= OnMachinePayout;
    }

    protected override void OnDisabled() => _buyButtonAnimationIsPlaying = false;

    /// <summary>How likely a lost spin makes the button stir.</summary>
    private static double AttentionChance(double betsLeft) =>
        betsLeft switch { >= 100 => 0.05, >= 50 => 0.1, >= 10 => 0.25, _ => 0.5 };

    private void OnCheckedForActivePromos()
    {
        _saleBadge?.Active = PromoManager.instance!.GetSalePromo() != null;
        // A machine's controls choose between their two looks themselves.
        if (_normalBuyButtonParent == null || _saleBuyButtonParent == null)
            return;
        var sale = PromoManager.instance!.GetStoreSale()?._info;
        _normalBuyButtonParent.Active = sale == null;
        _saleBuyButtonParent.Node.Active = sale != null;
        if (sale != null)
            _saleBuyButtonParent.SetSaleInfo(sale);
    }

    private void OnMachinePayout()
    {
        var model = SlotMachine.instance!._model;
        if (model?._currentSpinResultSummary?._totalPayout != 0)
            return;
        var betsLeft = CreditBalance.instanceTotalCredits!.GetCredits()
            / model.GetBetAmount(dropToLowestIfOutOfRange: false);
        if (Dice.Shared.NextDouble() <= AttentionChance(betsLeft))
            StartNextAnimation();
    }

    private IEnumerator Stir()
    {
        _buyButtonAnimationIsPlaying = true;
        yield return Wait.Seconds(PAUSE);
        if (IsOnSale)
            _saleBuyButtonParent!.Node.Shake(new Vector3(SHAKE_WIDTH, 0, 0), SHAKE_TIME);
        else if (_buyButtonAnimations.Length > 0)
            _animator?.Play(_buyButtonAnimations[Dice.Shared.Next(_buyButtonAnimations.Length)]);
        yield return Wait.Seconds(PAUSE);
        _buyButtonAnimationIsPlaying = false;
    }
}
