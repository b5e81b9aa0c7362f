/*
 * Checks how experience is earned, shown and turned into levels. Game.Record holds the booked
 * amount and Bar the one on screen, so the tests change the first and then watch the second catch
 * up. Tables come from the server's tuning, altered through Tune or GotTuningData, or are fed to a
 * LevelTable that needs no running game. The last test walks the shipped tables level by level, to
 * hold the pace and the prizes within bounds.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests.Progress;

public class ExperienceTests : ProgressTest
{
    [Fact]
    public void A_bet_brings_experience_by_its_place_times_the_VIP_bonus()
    {
        // The four bets bring 30 + 10 + 60 + 66 = 166, well below 1000, so no level-up takes
        // experience away between them.
        EnterAt(30, missing: 1000);
        Tune(tuning =>
        {
            tuning.xpPerBet = "10,20,30,40,50,60";
            tuning.vipXpMultiplier![1] = 1.1f;
        });
        // The steps move the bet from place to place: it begins at 2, counted from 0, which pays
        // 30, goes down to 0 for 10, then up to 5 for 60. The last round stays at 5 with the
        // points of VIP level 1, and 60 times 1.1 is 66.
        var bets = new[] { (0, 0, 30.0), (-2, 0, 10), (5, 0, 60), (0, Vip._levels[1].Points, 66) };
        foreach (var (step, points, xp) in bets)
        {
            var before = Game.Record.xpAmount;
            Game.Record.vipPoints = points;
            Game.Machine.ChangeBetIndex(step, dropToLowestIfOutOfRange: false);
            Spin();
            Assert.Equal(before + xp, Game.Record.xpAmount, 6);
            Assert.Equal($"{before + xp:N0} / {Xp._nextExpAmount:N0}", Bar._expText.Text);
        }
    }

    // 100 has half the zeros of 10,000, and a half to the power of 2 is a quarter.
    [Theory]
    [InlineData(10_000, 10_000)]
    [InlineData(100, 2500)]
    [InlineData(0, 0)]
    public void Without_a_table_experience_goes_by_the_bets_size(double bet, double xp)
    {
        var table = new LevelTable();
        // Without xpPerBet the table falls back on the bet's size, and xpPowerMod is the power.
        // The share is taken of the largest bet: a quarter of 10,000 is 2500. A bet of 0, which
        // has no logarithm, must still give 0.
        table.Take(new TuningData { xpLevels = "1,100", xpPowerMod = 2 });
        Assert.Equal(xp, table.ForBet(betIndex: 0, bet, maxBet: 10_000));
    }

    [Fact]
    public void Stars_bring_all_their_experience_and_tell_of_the_end_once_whatever_happens_on_the_way()
    {
        Game.Start();
        Game.Record.xpLevel = 30;
        Bar.ResetBar(immediately: true);
        // What can go wrong while the stars fly: nothing, their ending called early, their
        // starting point destroyed, and the bar reset under them.
        Action<Node>[] mishaps =
        [
            _ => { },
            _ => UiManager.instance._pendingExpManagerStars!(),
            start => start.Destroy(),
            _ => Bar.ResetBar(immediately: true),
        ];
        foreach (var mishap in mishaps)
        {
            var start = new Node("start");
            var ends = 0;
            // The record gets its experience first and unseen; the stars then only bring the view
            // up to it. An odd 101 for two stars would show a share lost in halving.
            Xp.AddExperienceRaw(101, addToView: false);
            Bar.AddFakeExperienceWithSpewingStars(101, start, starAmount: 2, onLastHitCB: () => ends++);
            Assert.True(Bar._expAmountView < Game.Record.xpAmount);
            mishap(start);
            Game.Wait(4);

            // One ending, not none or two, and a view that has caught up even where the stars were
            // cut short.
            Assert.Equal((1, Game.Record.xpAmount), (ends, Bar._expAmountView));
            Assert.Null(UiManager.instance._pendingExpManagerStars);
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_games_own_tables_serve_without_a_server_and_where_the_servers_are_unreadable()
    {
        Game.StopServer();
        Game.Launch();
        Game.Until(() => ExpManager._init);
        var builtIn = Tables();
        Assert.Equal(("0 / 140", 8, 2, 5), (Bar._expText.Text, builtIn.VipLevels, builtIn.Prizes, builtIn.Stars));

        // Each table is unusable in its own way: not a number, a negative amount, a plain word, a
        // ladder of a single name, a wrong separator. All must be turned down, leaving the tables
        // that were there.
        TuningDataManager.instance!.GotTuningData(new()
        {
            xpLevels = "1,NaN\n2,-5\nx",
            jackpotPrizesPick2 = "coins",
            vipNames = ["Alone"],
            _masteryStarsData = "1;2",
        });

        Assert.Equal(builtIn, Tables());

        static (double Xp, int VipLevels, int Prizes, int Stars) Tables()
        {
            // Prizes are drawn afresh, or the count would still tell of the table before.
            Brain.instance._levelUpModel!.GeneratePrizes();
            return (Xp._nextExpAmount, Vip._levels.Count, Brain.instance._levelUpModel._prizes.Count,
                MasteryStarsModel.Goals.Count);
        }
    }

    // A player who always makes the default bet, from the first level to the last.
    [Fact]
    public void Levels_come_quickly_at_first_then_ever_slower_and_their_prizes_stay_modest()
    {
        EnterAt(1, missing: 1);
        var table = new LevelTable();
        var prizes = Brain.instance._levelUpModel!;
        var place = Game.Machine._model!._currentBetAmountIndex;
        table.Take(TuningDataManager._data!);
        var spinsBefore = 0.0;
        // The cap itself is left out, since no level follows it.
        for (var level = 1; level < table.Cap; level++)
        {
            Game.Record.xpLevel = level;
            var bets = BetsAt(level);
            var nextBets = BetsAt(level + 1);
            // Spins needed are the level's experience divided by what one default bet brings;
            // bets[^1] is the highest bet of the level.
            var spins = table.Requirement(level) / table.ForBet(place, bets[place], bets[^1]);
            // The first level takes 5 to 10 spins. Each later one takes no fewer than the one
            // before, and at most 10 more.
            Assert.InRange(spins, level == 1 ? 5 : spinsBefore, level == 1 ? 10 : spinsBefore + 10);
            spinsBefore = spins;

            prizes.GeneratePrizes();
            var coins = prizes._prizes.Where(prize => prize._type == TreasurePrizeType.CoinVariableAmount)
                .Sum(prize => prize._quantity);
            // A higher limit is among the two prizes exactly when the next level's top bet is
            // higher. The level is compared with itself only to name it when this fails.
            Assert.Equal((level, 2, nextBets[^1] > bets[^1]),
                (level, prizes._prizes.Count, prizes.CheckForPrizeType(TreasurePrizeType.MaxBet)));
            var mostOfBets = level switch
            {
                < 5 => 0.5,
                < 10 => 0.15,
                _ => 0.1,
            };
            // Coins are held to a share of what the level's bets cost: at level 7, 20 spins of 300
            // would cost 6000 and allow 900 coins.
            Assert.True(coins <= spins * bets[place] * mostOfBets,
                $"level {level} gives {coins} for {spins} bets of {bets[place]}");
        }

        static double[] BetsAt(int level) =>
            BetAmountManager.GetBetAmountsForLevelAndTheme(level, "halvenrun", forLevelUp: false)!;
    }
}
