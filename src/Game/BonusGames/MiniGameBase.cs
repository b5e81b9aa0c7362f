using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The base of the games that a spin can win: it starts them,
/// celebrates what they have brought and hands back to the machine.
/// </summary>
public abstract class MiniGameBase : Component, IBonusGame
{
    /// <summary>The game waits behind its start screen.</summary>
    public static bool _blockMinigame;

    /// <summary>How many of the tournament's symbols fly with the points, as a share of the most.</summary>
    private const float SHARE_OF_SYMBOLS = 0.6f;

    /// <summary>What players know the game by.</summary>
    public string _name = "";

    private bool _hasEnded;

    /// <summary>What the game shows, as <see cref="Decide"/> has answered it.</summary>
    public IBonusGameResult Result { protected get; set; } = null!;

    private static BigWinText? BlockingBanner
    {
        get
        {
            var banner = BigWinText.instance.OrNull();
            return banner?._isBlockingFlow == true ? banner : null;
        }
    }

    /// <summary>Two figures of the played game, such as picks and rounds, for the report of its win.</summary>
    protected virtual (double Val, double Val2) TrackingValues => default;

    /// <summary>The player has tapped.</summary>
    [Bindable]
    public virtual void Advance() => BlockingBanner?.CustomBigWinOnClick();

    /// <summary>Draws one whole game for so many plays; asked of the template, without a screen.</summary>
    public abstract IBonusGameResult Decide(SlotMachineModel model, int plays);

    /// <summary>What prizes are multiples of: the last bet, or its points where they are diamonds.</summary>
    protected static double PrizeUnit(SlotMachineModel model) =>
        model.PaysDiamonds
            ? TournamentDataManagerModel.GetBonusGameBasePointsForBet(model._lastBetAmount)
            : model._lastBetAmount;

    /// <summary>
    /// A burst of coins from the spot that has paid.
    /// Points are no coins, and fly to their own place when the game ends.
    /// </summary>
    protected static void ThrowCoins(Node from, Node? to)
    {
        if (to == null || SlotMachine.instance!._model!.PaysDiamonds
            || SpewManager.instance.OrNull()?._pile.OrNull() is not { } pile)
            return;
        pile.SetTarget(to.Position);
        pile.Explode(power: 1, from.Position, layer: "FSW");
    }

    /// <summary>Uncovers the machine after the total has been shown.</summary>
    protected virtual IEnumerator? Leave() => null;

    /// <summary>Runs once nothing covers the game any more; the game ends itself with <see cref="EndGame"/>.</summary>
    protected abstract void StartGame();

    /// <summary>Celebrates what the game has brought, and takes it away. Only the first call counts.</summary>
    protected void EndGame()
    {
        if (_hasEnded)
            return;
        _hasEnded = true;
        var machine = SlotMachine.instance!;
        var model = machine._model!;
        machine._bonusGameWinnings = Result.Total;
        model.UnseenBonusGame = 0;
        ShowAndReportPrizes(machine, model, Result.Total);
        var total = new SpinResultSummary(Result.Total) { _paysDiamonds = model.PaysDiamonds };
        StartRoutine(Close(machine, total));
    }

    protected override void OnCreated() => SlotMachine.instance?.OnBeforeDisable += Vanish;

    protected override void OnStart() => StartRoutine(StartWhenFree());

    protected override void OnDestroyed() => SlotMachine.instance?.OnBeforeDisable -= Vanish;

    private void Vanish() => Node.Destroy();

    private IEnumerator StartWhenFree()
    {
        while (_blockMinigame)
            yield return null;
        StartGame();
    }

    private void ShowAndReportPrizes(SlotMachine machine, SlotMachineModel model, double won)
    {
        if (model.PaysDiamonds)
            FlyAsPoints(won);
        else
            CreditBalance.instanceTotalCredits.OrNull()?.AddCredits(won, immediately: false,
                giver: CreditBalanceModel.Giver.SlotMachineWin);
        // Of free spins only their own sum is reported, at their end.
        if (model._IsFreeSpinningOrWonFreeSpins)
            return;
        machine._spinTracking.AddFeatureWin(new(TrackingEventCategory.play, TrackingEventType.feature_win)
        {
            feature = _name,
            val = TrackingValues.Val,
            val2 = TrackingValues.Val2,
            coin_source = (ulong)won,
            tournament_gems_source = (ulong)(model._currentSpinResultSummary?._bonusGamePoints ?? 0),
        });
    }

    // The score has them since the spin. The tournament only notes how many came from bonus games, and its panel counts
    // the score up as they arrive.
    private static void FlyAsPoints(double points)
    {
        TournamentDataManager.instance?.AddBonusGameDiamonds(points);
        SpewManager.instance.OrNull()?.SpewTournamentPoints(points, amount: SHARE_OF_SYMBOLS,
            CreditBalance.instanceLastWin.OrNull()?._coinTarget, end: null, onHitCb: null,
            creditBalance: null, oppositeCurve: GameLoadingManager._tabletSlotMachine);
    }

    private IEnumerator Close(SlotMachine machine, SpinResultSummary total)
    {
        var coins = total._totalPayout;
        // Before the banner, since its fanfare starts with this.
        machine.OnEndMinigame.Raise(this, new TreasurePrize(TreasurePrizeType.CoinVariableAmount, coins));
        UiManagerBrisbow.instance.OrNull()?.AnimateCredits(coins > 0, force: true);
        if (coins > 0)
            BigWinText.instance.OrNull()?.ShowFreeSpinsSummary(total, fromMinigame: true);
        while (BlockingBanner is { } banner)
        {
            if (banner._interrupted)
                SpewManager.instance.OrNull()?.StopCoinsLoop();
            yield return null;
        }
        UiManagerBrisbow.instance.OrNull()?.AnimateCredits(false, force: true);
        if (Leave() is { } leaving)
            yield return Hooks.KeepGoing(leaving);
        Node.Destroy();
    }
}
