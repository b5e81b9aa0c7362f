/*
 * Tests the bonus wheel: that it pays the slice it stops on, that a won tournament jackpot takes
 * the place of its prize, and what becomes of a jackpot whose wheel is missed or doesn't come.
 * SpinWheel presses spin once for the reels and once for the wheel, and hands back the slice to
 * compare payments with. A bonus must be forced or a jackpot won before it is called, or it waits
 * for a wheel that doesn't come.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests.BonusGames;

public sealed class WheelGameTests : PlayedTest
{
    private const string THEME = "luckylantern";

    /// <summary>
    /// Null as long as no wheel game is in the world, so it can be polled while the reels still
    /// turn.
    /// </summary>
    private static BonusWheelGame? Running => World.Root.GetBelow<BonusWheelGame>();

    [Fact]
    public void The_game_pays_the_slice_under_the_pointer()
    {
        Game.StartAsRegular();
        Game.Enter(THEME);
        var ledger = new Ledger(Game);
        for (var round = 0; round < 4; round++)
        {
            Game.Force(ForcedWinType.Bonus);
            // The amount is read as soon as the wheel stands, before the taps below carry the game
            // to its end.
            var shown = SpinWheel()._amount!.Text;
            Game.TapUntil(() => Game.IsMachineAtRest);
            Assert.Equal(shown, $"{Machine._bonusGameWinnings:N0}");
            // The last win joins both parts: a wheel prize of 500 after reels that paid 20 must
            // show 520.
            Assert.Equal(Machine._bonusGameWinnings + Machine._lastSpinResultSummary!._totalPayout,
                CreditBalance.instanceLastWin!.GetCredits());
            ledger.Check(shown);
        }
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData(THEME, ForcedWinType.Bonus, "luckylantern-drum-roll")]
    [InlineData("emberloaf", ForcedWinType.Scatter, "emberloaf-pie-spin")]
    public void The_space_key_spins_and_hurries_a_wheel_whose_sound_ends_with_the_turning(string theme,
        ForcedWinType win, string sound)
    {
        Game.StartAsRegular();
        Game.Enter(theme);
        Game.Force(win);
        Game.PressSpin();
        Game.Until(() => World.Root.GetBelow<BonusWheel>()?.CanSpin == true);
        var stands = false;
        // Listens before the first key press, so that the end of the turning can't be missed.
        World.Root.GetBelow<BonusWheel>()!.OnAllSpinsComplete += _ => stands = true;

        Game.Type(Key.Space);
        Game.Wait(1);
        Assert.True(IsHeard());
        // The second press hurries the turning wheel, which must then stand within the short
        // limit. The wait after it leaves the sound a moment to stop.
        Game.Type(Key.Space);
        Game.Until(() => stands, 3);
        Game.Wait(0.4);
        Assert.False(IsHeard());

        // A source may still hold the clip after it has stopped, so both the name and the playing
        // state count.
        bool IsHeard() => AudioPlayer.instance!.Node.GetAllBelow<AudioSource>()
            .Exists(source => source.Clip?.Name == sound && source.IsPlaying);
    }

    [Fact]
    public void A_jackpot_on_the_wheel_is_never_drawn_and_changes_no_odds()
    {
        Game.StartAsRegular();
        Game.Enter(THEME);
        // Taken from the template without opening the game, so the draws can be tested with no
        // reels or wheel in motion.
        var game = Machine._themeConfig!._genericMiniGamePrefab!.Get<BonusWheelGame>()!;
        var plain = Draw(firstIsJackpot: false);
        var withJackpot = Draw(firstIsJackpot: true);

        // A thousand draws must hit each slice at least once, which shows that slice 0 can come up
        // when no jackpot covers it.
        Assert.Equal(game._prizes.Length, plain.Distinct().Count());
        // The jackpot covers the first slice, whose prize another slice has too.
        Assert.DoesNotContain(0, withJackpot);
        // Both runs use the same random numbers, so prizes are compared draw by draw. Where the
        // plain run has slice 0, the other must have a different slice worth as many bets.
        Assert.Equal(plain.Select(slice => game._prizes[slice]._bets),
            withJackpot.Select(slice => game._prizes[slice]._bets));

        int[] Draw(bool firstIsJackpot)
        {
            // Both runs start from the same seed. The results go into an array at once, since a
            // lazy sequence would draw after the next call had set a new generator.
            Brain.instance._secureRnd = new MersenneTwister(5);
            return [.. Enumerable.Range(0, 1000).SelectMany(_ => game.DrawSlices(Model, plays: 1, firstIsJackpot))];
        }
    }

    [Fact]
    public void A_won_jackpot_brings_the_wheel_and_is_paid_once_in_place_of_its_prize()
    {
        Game.AnnounceTournaments();
        Game.StartAsRegular();
        Game.EnterTournament(THEME);
        var pot = ShownPot();
        Game.WinJackpot();
        Game.TapUntil(() => Game.IsMachineAtRest);
        // On this cabinet the caption's own colour would drown.
        Assert.Equal(Color.White, Machine.Node.GetBelow<JackpotCounter>()!._description!.color);

        // This machine pays a jackpot by its wheel, which the next spin brings.
        var coins = Game.Record.numCoins - Model._lastBetAmount;
        // The bet that is lowered meanwhile counts only for the spin after it.
        Assert.True(SpinWheel(Machine.BetDecrease).IsJackpot);
        Assert.True(ShownPot() >= pot);
        // Counters show what was won until the player has seen it.
        var jackpot = Assert.Single(JackpotCounterManager.instance!._blockUpdateKeys).Value;
        Game.Window<JackpotWinnerDialog>();
        // From here the next regular list is 15 seconds away, but the next pot is shown at once.
        TournamentDataManager.instance!.LoadTournaments(resetFirstLoad: false);
        Game.TapUntil(() => Game.IsMachineAtRest);
        Assert.True(ShownPot() > 0);

        // Raises the bet again after it was lowered during the spin, so that the sign checked
        // below shows its condition as met.
        Machine.BetIncrease();
        Assert.True(jackpot > 0);
        // The jackpot counts once and the wheel adds no prize of its own: 9,900 coins after the
        // bet, 50 from the reels and a jackpot of 5,000 make 14,950.
        Assert.Equal(coins + Model._currentSpinResultSummary!._totalPayout + jackpot, Game.Record.numCoins);
        // The balance on show may be rounded to whole coins, which puts it up to half a coin off.
        Assert.Equal(Game.Record.numCoins, ShownCoins, 0.51);
        Assert.Equal(jackpot + Model._currentSpinResultSummary._totalPayout,
            CreditBalance.instanceLastWin!.GetCredits());
        Assert.Empty(JackpotCounterManager.instance._blockUpdateKeys);
        var sign = Machine.Node.GetBelow<JackpotCondition>()!;
        Assert.True(sign._met.Active && !Array.Exists(sign._unmet, node => node.Active));
        Game.AssertNoErrors();

        static double ShownPot() =>
            JackpotCounterManager.instance!.GetCounterShowAmount(TournamentDataManager._data!.key!);
    }

    [Fact]
    public void A_bet_that_counts_only_for_the_next_spin_brings_no_jackpot_onto_the_wheel()
    {
        Game.AnnounceTournaments();
        Game.StartAsRegular();
        Game.EnterTournament(THEME);
        // The bet is lowered before the spin and raised while the reels turn. The spin was made at
        // the lower bet, so none of its slices may be a jackpot.
        Machine.BetDecrease();
        Game.Force(ForcedWinType.Bonus);
        var slice = SpinWheel(Machine.BetIncrease);

        Assert.False(Array.Exists([.. Running!._wheel!.Slices], each => each.IsJackpot));
        Game.TapUntil(() => Game.IsMachineAtRest);
        // With no jackpot in play, the slice's own value is all that the bonus game may pay.
        Assert.Equal(slice.Value, Machine._bonusGameWinnings);
    }

    [Fact]
    public void A_jackpot_whose_wheel_was_not_seen_is_told_of_at_the_next_visit()
    {
        Game.AnnounceTournaments();
        Game.StartAsRegular();
        Game.EnterTournament(THEME);
        Game.WinJackpot();
        Game.TapUntil(() => Game.IsMachineAtRest);
        // This spin would bring the wheel, but the game is left after half a second, before the
        // wheel is played.
        Game.PressSpin();
        Game.Wait(0.5);
        // Kept before leaving, to be compared with the sum that the next visit shows.
        var jackpot = Model._currentSpinResultSummary!._bonusGame!.Jackpot;
        Game.ComeBackAfter(TimeSpan.Zero);

        Game.Enter(THEME);
        // The sum must also be above zero, or a jackpot of 0 would match a text that shows nothing
        // yet.
        Game.Until(() => BigWinText.IsRunning
            && BigWinText.instance!._currentTextAmount > 0
            && BigWinText.instance._currentTextAmount == jackpot);
    }

    [Fact]
    public void Where_the_server_sends_the_stops_a_won_jackpot_comes_without_the_wheel()
    {
        Game.ChooseEdition(GameGeneration.Vendrick);
        Game.AnnounceTournaments();
        Game.StartAsRegular();
        Game.EnterTournament(THEME);
        Game.WinJackpot();
        Game.Window<JackpotWinnerDialog>();
        // Read once the winner's window is up, when the jackpot is already paid. The next spin may
        // then take its bet and nothing more, so neither a wheel nor a second payment follows.
        var coins = Game.Record.numCoins;
        Game.TapUntil(() => Game.IsMachineAtRest);
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();

        Assert.Equal(coins - Model._lastBetAmount, Game.Record.numCoins);
        Game.AssertNoErrors();
    }

    private BonusWheelSlice SpinWheel(Action? whileReelsTurn = null)
    {
        Game.PressSpin();
        // Runs after the spin has begun, so a bet changed here must not count for that spin.
        whileReelsTurn?.Invoke();
        Game.Until(() => Running?._wheel!.CanSpin == true);
        var wheel = Running!._wheel!;
        var stands = false;
        // Listens before the second press, which starts the wheel.
        wheel.OnAllSpinsComplete += _ => stands = true;
        Game.Wait(0.5);
        Game.PressSpin();
        Game.Until(() => stands);
        // The slice under the pointer is the result only once the wheel stands, hence the wait
        // before it is read.
        return wheel.Slices[wheel.SliceAtPointer];
    }
}
