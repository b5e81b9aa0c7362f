/*
 * Plays eight days in a row and checks the game's record against sums that the test works out for
 * itself. Arrive sets up the player and opens the ledger; each day then restarts the game with at
 * most one offer, takes the windows that come, collects the timed bonus and, on some days, carries
 * out a plan of its own. Whatever should pay is entered through Book at the moment it is taken,
 * and Audit compares the totals at the end of the day. Because the ledger is never refreshed from
 * the record, an error shows on the day it arises and does not get lost.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

/// <summary>
/// A player comes back for eight days and takes all there is; a ledger kept beside the game accounts for every coin,
/// key and point.
/// </summary>
public sealed class EightDaysTests : IDisposable
{
    private const int POINTS_FOR_COPPER = 100;

    /// <summary>
    /// Plain prizes in the wheel's slice order, so that the slice at the pointer serves as the
    /// index.
    /// </summary>
    private static readonly double[] SLICES = [100_000, 5_000, 30_000, 10_000, 50_000, 5_000, 20_000, 8_000];

    // What the offer that is bought on the first day pays on the six days after it.
    private static readonly (double Coins, int Keys, int Points)[] STREAK = [(250_000, 0, 0), (300_000, 0, 0),
        (400_000, 0, 0), (500_000, 0, 20), (600_000, 0, 0), (1_500_000, 1, 0)];

    private readonly PlayedGame _game = new() { HasBonuses = true, HasDailyBonus = true };
    /// <summary>
    /// What has happened so far: the ids of the offers shown and the label of each booking, which
    /// is empty where nobody counts it. Count reads it, also to find the next entry of STREAK.
    /// </summary>
    private readonly List<string> _met = [];
    private (double Coins, double Keys, double Points) _ledger;
    private int _day;

    private static double Buff => PromoAction.GetPassiveBuffMod(PromoAction.GiftType.Coins) - 1;

    /// <summary>
    /// Goes by the ledger's points, not the record's, so it must be read before the booking that it
    /// affects. The callers do so, as arguments are worked out before Book runs.
    /// </summary>
    private double VipFactor => _ledger.Points >= POINTS_FOR_COPPER ? 1.25 : 1;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_coin_key_and_point_is_accounted_for()
    {
        Arrive();
        var shipped = _game.ServerOptions.ContentFolder;
        for (_day = 1; _day <= 8; _day++)
        {
            _game.Quit();
            // KeepOffers leaves the server a copy without the other days' offers.
            _game.ServerOptions.ContentFolder = shipped;
            var offer = _day switch
            {
                1 => "offer-seven-days",
                5 => "offer-lantern-sale",
                7 => "offer-golden-hour",
                _ => "none",
            };
            _game.KeepOffers([offer]);
            _game.ComeBackAfter(TimeSpan.FromDays(1));
            // A buff lit on one day must have run out by the next, or it would upset the sums.
            Assert.Equal(0, Buff);
            TakeWhatComes();
            _game.Click(Bonus.instance!.Node);
            var returnFactor = _day > 1 ? 1.5 : 1;
            // Pays 5,000 on the first day, 7,500 on later ones and 9,375 once 100 points are
            // reached.
            Book(5_000 * returnFactor * VipFactor);
            _game.Wait(4);
            Action? plan = _day switch
            {
                2 => PlayARound,
                3 => ReachALevel,
                4 => OpenThePiggyBank,
                6 => Rate,
                _ => null,
            };
            plan?.Invoke();
            _game.Wait(4);
            Audit();
            _game.AssertNoErrors();
        }
        Assert.Equal(["offer-golden-hour", "offer-lantern-sale", "offer-seven-days"],
            _met.Where(what => what.StartsWith("offer")).Distinct().Order());
        // Days in a row are counted from 0.
        Assert.Equal((8, 1, STREAK.Length, 7),
            (Count("wheel"), Count("gifts"), Count("streak"), _game.Record.daysPlayedInARow));
    }

    // The evening before, a player of level 39 signs up with the server.
    private void Arrive()
    {
        _game.Start();
        var record = _game.Record;
        record.xpLevel = 39;
        // Counts the mystery gift as given up to this level, so that the next one comes with the
        // level gained on day 3.
        record.lastMysteryGiftLevel = 39;
        // Offers and the daily wheel wait for a second session.
        record.numSessions = 2;
        // Taken after the changes to the record and before the gifts are laid out, which are
        // booked when they are collected.
        _ledger = (record.numCoins, record.keyCount, record.vipPoints);
        _game.LayOutGift("keys", TreasurePrizeType.Key, 2);
        _game.LayOutGift("points", TreasurePrizeType.VIPPoints, 40);
        _game.ServerOptions.SendsPromotions = true;
        _game.ServerOptions.GivesListedGifts = true;
    }

    private void TakeWhatComes()
    {
        _game.Wait(3);
        // Handles one window per pass, whatever their order, until the lobby is free. A window
        // that no case knows fails the test, since its payment would be missing from the ledger.
        while (!_game.IsInLobby)
        {
            switch (_game.Window<FullScreenWindow>())
            {
                case DailyWheelWindow wheel:
                    SpinTheWheel(wheel);
                    break;
                case GiftBoxWindow:
                    _game.Click("TAKE ALL");
                    // The coins are the welcome gift.
                    Book(25_000, keys: 2, points: 40, "gifts");
                    break;
                case DailyStreakReward:
                    // Read before Book adds its own entry, so the first payment finds index 0.
                    var (coins, keys, points) = STREAK[Count("streak")];
                    _game.Click("COLLECT");
                    Book(coins, keys, points, "streak");
                    break;
                case FullScreenPromo offer:
                    Consider(offer);
                    break;
                case var other:
                    Assert.Fail($"{other.Name} came on day {_day}");
                    break;
            }
            _game.Wait(4);
        }
    }

    private void SpinTheWheel(DailyWheelWindow window)
    {
        _game.Until(() => window._wheel.CanSpin);
        // Asked to close, the window spins the wheel first.
        _game.Type(Key.Escape);
        _game.See("COLLECT");
        var returnFactor = _day > 1 ? 2 : 1;
        // Read only after COLLECT has appeared, when the wheel stands still. Slice 2 on a later
        // day gives 30,000 times 2, or 60,000, and 75,000 with the VIP factor.
        Book(SLICES[window._wheel.SliceAtPointer] * returnFactor * VipFactor, what: "wheel");
        _game.Wait(0.6);
        _game.Click("COLLECT");
    }

    private void Consider(FullScreenPromo offer)
    {
        var id = offer._promo._info._id!;
        _met.Add(id);
        switch (id)
        {
            case "offer-seven-days":
                Buy("$2.99", 200_000, 15);
                break;
            case "offer-lantern-sale":
                Buy("$4.99", 5_400_000, 50);
                break;
            // This offer gives no coins but a buff on them, so nothing is booked. An unexpected id
            // would also land here, and the list of offers checked at the end would give it away.
            default:
                _game.Click("LIGHT THE LANTERN");
                _game.Until(() => Buff > 0, 3);
                break;
        }
    }

    private void Buy(string button, double coins, int points)
    {
        _game.Click(button);
        _game.Click("PLAY ON");
        Book(coins, points: points);
    }

    // The spin passes the first goal. The round then has the 80 spins of the second, and this was the last of them.
    private void PlayARound()
    {
        _game.EnterByCard("halvenrun");
        _game.Record.winnerBonusCoinsWon = 15_000;
        _game.Record.winnerBonusSpins = 79;
        Spin(IsSmallWin);
        _game.See("WINNER BONUS");
        _game.Click("COLLECT");
        Book(5_000);
        Leave();
    }

    private void ReachALevel()
    {
        _game.EnterByCard("halvenrun");
        // Puts the experience right at the next level's threshold, so that one spin is enough to
        // rise.
        _game.Record.xpAmount = Brain.instance._xp!._nextExpAmount;
        Spin(IsSmallWin);
        _game.Until(() => LevelUpAnimationBase._shown);
        // The prizes are taken from the game's own model, so this checks that they are paid in
        // full, not how large they should be.
        double Won(TreasurePrizeType kind) =>
            Brain.instance._levelUpModel!._prizes.Where(prize => prize._type == kind).Sum(prize => prize._quantity);
        Book(Won(TreasurePrizeType.CoinVariableAmount), Won(TreasurePrizeType.Key), Won(TreasurePrizeType.VIPPoints));
        _game.TapUntil(() => MysteryGiftWindow.instance.Exists(), 60);
        _game.Click("COLLECT");
        Book(350_000);
        Leave();
    }

    private void OpenThePiggyBank()
    {
        _game.Record.piggyBankTotal = 15_000_000;
        _game.Click(LobbyBottomBar.instance!.Node.GetBelow<PiggyBankView>()!.Node);
        _game.See("100% full");
        Buy("OPEN $4.99", 15_000_000, 25);
    }

    private void Rate()
    {
        _game.EnterByCard("halvenrun");
        UiManager.instance.ShowReviewScreen(popUpReview: true, delay: 0);
        _game.Window<ReviewScreen>().StarClick(5);
        _game.Click("SEND");
        _game.Wait(1);
        _game.Click("LATER");
        Book(25_000);
        Leave();
    }

    /// <summary>
    /// Free spins are ruled out because Spin books the payout of a single result, and theirs would
    /// come later.
    /// </summary>
    private static bool IsSmallWin(SpinResultSummary spin) =>
        spin._totalPayout is > 0 and < 4_000 && spin._freeSpins == 0;

    private void Spin(Func<SpinResultSummary, bool> outcome)
    {
        var model = _game.Machine._model!;
        _game.Force(outcome);
        _game.PressSpin();
        _game.Until(() => _game.Machine._state == SlotMachine.State.HandlingResults);
        // Books the net change: a win of 1,200 on a bet of 500 adds 700. The wait before it
        // ensures that the summary belongs to this spin.
        Book(model._currentSpinResultSummary!._totalPayout - model._lastBetAmount);
    }

    private void Leave()
    {
        _game.Until(() => _game.IsMachineAtRest);
        _game.GoBack();
    }

    private void Book(double coins, double keys = 0, double points = 0, string what = "")
    {
        // Crossing 100 points brings one extra key. From 90 points, 15 more earn it; the next
        // booking starts at 105 and does not, so it is counted once.
        var reachesCopper = _ledger.Points < POINTS_FOR_COPPER && _ledger.Points + points >= POINTS_FOR_COPPER;
        if (reachesCopper)
            keys++;
        _ledger = (_ledger.Coins + coins, _ledger.Keys + keys, _ledger.Points + points);
        _met.Add(what);
    }

    private void Audit()
    {
        var record = _game.Record;
        // The day is on both sides, so that a failure names it.
        Assert.Equal((_day, _ledger), (_day, (record.numCoins, record.keyCount, (double)record.vipPoints)));
        // The balance on screen is checked apart from the record, as it could lag behind or miss a
        // payment.
        Assert.Equal((_day, _ledger.Coins), (_day, CreditBalance.instanceTotalCredits!._displayedCredits));
    }

    private int Count(string what) => _met.Count(met => met == what);
}
