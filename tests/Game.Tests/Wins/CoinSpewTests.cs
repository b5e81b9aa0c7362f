/*
 * Tests the coins and stars that fly to a target: that their callbacks report whole amounts, that
 * the displayed balance follows the landings, and that a spew ends even when its start is
 * destroyed. Each test gets its own started game, which Dispose ends. The balance read in the
 * constructor is the base for the later comparisons, so it has to be taken before coins fly.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class CoinSpewTests : IDisposable
{
    private readonly PlayedGame _game = new();
    private readonly SpewManager _spew;
    private readonly CreditBalance _balance;
    private readonly Node _start;
    private readonly double _before;

    public CoinSpewTests()
    {
        _game.Start();
        _spew = SpewManager.instance!;
        _balance = CreditBalance.instanceTotalCredits!;
        // The coins and stars set out from this node, and two tests destroy it in mid-flight.
        _start = new Node("start") { Position = new Vector3(200, 100, 0) };
        _before = _balance.GetCredits();
    }

    /// <summary>
    /// Searches the tree at each read, so 0 means that no coin is left below the manager.
    /// </summary>
    private int Flying => _spew.Node.GetAllBelow<TreasureCoin>().Count;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Counted_coins_bring_the_whole_amount_and_end_even_when_they_carry_nothing()
    {
        // The rounds share one balance, so the expected display is the sum so far: 103 over
        // _before after the first three, and 80,000,002 more after the last.
        var paid = 0.0;
        // The last entry is two spews at once, and each wants all coins of the pool.
        foreach (var (amount, share, spews) in new[] { (100.0, 0.14f, 1), (0, 0, 1), (3, 1, 1), (40_000_001, 1, 2) })
        {
            var told = 0.0;
            var done = 0;
            // No time passes between the calls, so in the last round both spews compete for the
            // pool from the start.
            for (var i = 0; i < spews; i++)
                _spew.SpewFakeCoins(amount, share, _start, Vector3.Zero, _balance, allCoinsAtOnce: spews > 1,
                    onCoinSpewDone: () => done++, onCoinHit: coins => told += coins);
            Assert.True(_spew._coinsLoopRunning && Flying > 0);
            // The balance takes no coins that the record lacks, and would snap to its number if that were near.
            _game.Record.numCoins += amount * spews + 1000;
            _game.Until(() => !_spew._coinsLoopRunning, 8);
            paid += amount * spews;
            // The hits must add up to the exact amount, and the end must be reported once for each
            // spew, even for the one of 0 coins.
            Assert.Equal((amount * spews, spews, 0), (told, done, Flying));
            Assert.Equal(_before + paid, _balance._displayedCredits);
        }
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_balance_counts_from_the_first_landing_and_the_record_is_left_alone()
    {
        // The record gets its 5000 before the loop, and the last check finds it unchanged: the
        // loop moves the display only.
        _game.Record.numCoins += 5000;
        var record = _game.Record.numCoins;
        _spew.SpewCoinsLoop(animationTime: 2, _start, Vector3.Zero, _balance, Vector3.Zero, coinsToAddToView: 5000);
        _game.Wait(0.9);
        Assert.Equal(_before, _balance._displayedCredits);
        // One sets out every 0.13 seconds, and none has landed.
        Assert.InRange(Flying, 6, 8);
        _game.Wait(1.1);
        // Two seconds in, the count must be under way but unfinished, so both ends of the range
        // leave out the final values.
        Assert.InRange(_balance._displayedCredits, _before + 1, _before + 4999);
        _game.Until(() => !_spew._coinsLoopRunning, 1.2);
        _game.Wait(0.2);
        Assert.Equal((_before + 5000, record, 0), (_balance._displayedCredits, _game.Record.numCoins, Flying));
    }

    [Fact]
    public void A_loop_whose_start_vanishes_ends_and_takes_no_newer_loop_with_it()
    {
        _spew.SpewCoinsLoop(animationTime: 5, _start, Vector3.Zero, _balance, Vector3.Zero, coinsToAddToView: 0);
        _game.Wait(0.3);
        // The loop had 5 seconds to run but loses its start after 0.3, and must clear its running
        // flag soon after instead of waiting out its time.
        _start.Destroy();
        _game.Until(() => !_spew._coinsLoopRunning, 1.3);

        _spew.SpewCoinsLoop(animationTime: 0.2f, _spew.Node, Vector3.Zero, _balance, Vector3.Zero, coinsToAddToView: 0);
        _game.Wait(0.6);
        // The short loop before this one is over by now, though its last steps may still be due.
        // They must not stop this loop, which is checked 2 seconds into its 3.
        _spew.SpewCoinsLoop(animationTime: 3, _spew.Node, Vector3.Zero, _balance, Vector3.Zero, coinsToAddToView: 0);
        _game.Wait(2);
        Assert.True(_spew._coinsLoopRunning);

        _spew.StopCoinsLoop();
        Assert.False(_spew._coinsLoopRunning);
        // Stopping clears the flag at once, while coins already in the air may take about a second
        // to go.
        _game.Until(() => Flying == 0, 1.1);
    }

    [Fact]
    public void The_last_star_is_told_once_even_when_it_cannot_fly()
    {
        var first = 0;
        var last = 0;
        LaunchEightStars(() => first++, () => last++);
        _game.Wait(4);
        Assert.Equal((1, 1), (first, last));

        LaunchEightStars(null, () => last++);
        // Destroyed before time moves on, so the stars lose their start right after launch. The
        // last hit must still be reported, which takes the count from 1 to 2.
        _start.Destroy();
        _game.Wait(4);
        Assert.Equal((2, 0), (last, Flying));
    }

    private void LaunchEightStars(Action? onFirstHit, Action onLastHit) =>
        _spew.SpewFakeStars(starAmount: 1, _start, _balance.Node, onFirstHit, onLastHit, flowControl: null,
            fromBonusXpMsg: false, totalXp: 0, noCurve: false, minUp: 70, maxUp: 250, fromSpin: true, zOffsetStart: 0,
            zOffsetEnd: 0);
}
