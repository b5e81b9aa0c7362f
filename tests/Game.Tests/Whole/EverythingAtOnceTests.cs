using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>All that a spin can bring falls on the same one.</summary>
public sealed class EverythingAtOnceTests : PlayedTest
{
    // So far apart that a step of the balance tells which prize it was. The gift is the one for level 5.
    private const double MYSTERY_GIFT = 15_000;
    private const double WINNER_BONUS = 7_000_000;
    private const double TOURNAMENT_PRIZE = 200_000_000;
    private const double JACKPOT = 10_000_000_000;

    private readonly List<Type> _windows = [];
    private readonly List<double> _payments = [];
    private Type? _open;
    private double _coins;

    private static TournamentDataManager State => TournamentDataManager.instance!;

    private static TimeSpan LeftOfRound => State._tournaments.Min(round => round.endTime) - WallClock.UtcNow;

    private bool InBonusGame => Machine._state == SlotMachine.State.MinigGame;

    // No machine has both a jackpot and tournaments. So for Kettlemere, the round that ends is one on Dunescope, which
    // the player joined before.
    [Theory]
    [InlineData("kettlemere", false)]
    [InlineData("kettlemere", true)]
    [InlineData("dunescope", true)]
    public void The_great_moments_come_one_after_the_other_and_each_pays_once(string machine, bool intoBonusGame)
    {
        var hasJackpot = machine == "kettlemere";
        Arrive(hasJackpot);
        BringAllToTheBrink(hasJackpot);
        Game.Force(spin => spin._totalPayout > 1 && spin._freeSpins == 0
            && (spin._minigamePlays > 0) == intoBonusGame);

        Game.PressSpin();
        _coins = Game.Record.numCoins;
        if (intoBonusGame)
            Game.TapUntil(() =>
            {
                Watch();
                return InBonusGame;
            }, 60);
        Game.SkipTime(LeftOfRound);
        var lastBusy = Time.Now;
        Game.TapUntil(() =>
        {
            Watch();
            if (!Game.IsMachineAtRest)
                lastBusy = Time.Now;
            return Time.Now > lastBusy + 20;
        }, 300);

        Type[] due =
        [
            typeof(LevelUpAnimationBase), typeof(WinnerBonusRewardScreen), typeof(MysteryGiftWindow),
            typeof(NewGameUnlockedScreen), typeof(TournamentResultsScreen), typeof(FullScreenPromo),
        ];
        // A tap may hit the button that leads from the results to the ranking.
        Assert.Equal(hasJackpot ? [typeof(JackpotWinnerDialog), .. due] : due,
            _windows.Where(window => window != typeof(TournamentRankingScreen)));
        // A hundredth of each bet goes into the pools, so that they pay a little more.
        Assert.All([MYSTERY_GIFT, WINNER_BONUS, TOURNAMENT_PRIZE],
            prize => Assert.Single(_payments, paid => paid >= prize && paid < prize * 1.001));
        Assert.Equal(hasJackpot ? 1 : 0, _payments.Count(paid => paid >= JACKPOT));
        // Beside these, only the level has paid.
        Assert.True(_payments.Count == (hasJackpot ? 5 : 4), string.Join(", ", _payments));
        Assert.Equal((5, true, Game.Record.numCoins),
            (Game.Record.xpLevel, Game.Record.IsMachineUnlocked("luckylantern"), ShownCoins));
        NothingIsLeftOver();
    }

    private void Arrive(bool atJackpot)
    {
        Game.HasBonuses = true;
        // The columns are explained in tournaments.txt. The player gets a fifth of the first pool.
        Game.AnnounceTournaments($"""
            dunescope, 30, 1x, {5 * TOURNAMENT_PRIZE}, 0, 1, 0, 0, 0, no, Chase
            kettlemere, 52560000, 1x, {JACKPOT}, 0, 1, 0, 0, 0, yes, Kettle
            """);
        Game.StartWithOffers("offer-winners-deal");
        Game.Record.xpLevel = 4;
        Brain.instance._keyManager!.UnlockTheme("kettlemere", null);
        Game.EnterTournament("dunescope");
        Spin(ForcedWinType.Win);
        Game.Until(() => State._currentWinnings > 0);
        if (!atJackpot)
            return;
        Game.Type(Key.Escape);
        Game.Click("LOBBY");
        Game.Until(() => Game.IsInLobby);
        Game.EnterTournament("kettlemere");
        Spin(ForcedWinType.NoWin);
        // The server hears of the bet, without which nobody can win the jackpot.
        Game.Wait(4);
    }

    private void BringAllToTheBrink(bool withJackpot)
    {
        Game.SkipTime(LeftOfRound - TimeSpan.FromSeconds(90));
        if (withJackpot)
        {
            Assert.True(Game.ForceJackpot());
            Game.Until(State.IsProgressiveWinner);
        }
        // The machine's stars pay for great wins, too; here they have been earned before.
        Game.Record.highestWinForTheme[Machine._themeId!] = JACKPOT;
        Game.Record.xpAmount = Brain.instance._xp!._nextExpAmount - 1;
        // More than one coin, won in a round of two spins, brings the bonus.
        TuningDataManager._data!._winnerBonusData = $"1,{WINNER_BONUS},2";
        Game.Record.winnerBonusSpins = 1;
        Game.Record.winnerBonusCoinsWon = 0;
        // Any win is now great enough for the winner's offer.
        Model._bigWinMultiple = 0;
        ReelSpinManager.instance!._reelSpinList!._epicWinAmount = 0;
    }

    // Notes each payment and each window, and fails when two great moments share the screen.
    private void Watch()
    {
        // A bonus game pays each prize as it is decided.
        if (Game.Record.numCoins != _coins && !InBonusGame)
            _payments.Add(Game.Record.numCoins - _coins);
        _coins = Game.Record.numCoins;
        var shown = World.Root.GetAllBelow<FullScreenWindow>().Where(window => window.Shown())
            .Select(window => window.GetType()).ToList();
        if (LevelUpAnimationBase._shown)
            shown.Add(typeof(LevelUpAnimationBase));
        Assert.True(shown.Count + (InBonusGame ? 1 : 0) <= 1,
            $"at once in {Machine._state}: {string.Join(", ", shown)}");
        if (shown.Count == 0 || shown[0] == _open)
            return;
        _open = shown[0];
        _windows.Add(_open);
    }

    private void NothingIsLeftOver()
    {
        Spin(ForcedWinType.NoWin);
        var coins = _coins - Model._lastBetAmount;
        Assert.Equal(coins, Game.Record.numCoins);
        Game.AssertNoErrors();
        Game.ComeBackAfter(TimeSpan.FromMinutes(20));
        Game.Wait(12);
        Assert.Equal((true, coins), (Game.IsInLobby, Game.Record.numCoins));
    }

    private void Spin(ForcedWinType outcome)
    {
        Game.Force(outcome);
        Game.PlaySpin();
    }
}
