namespace Quillmarsh.Game.Tests;

/// <summary>What a win earns is decided before a reel turns, so that it makes no difference who watches.</summary>
public sealed class CutOffTests
{
    /// <summary>The disk has a spin after so many seconds.</summary>
    private const double SAVE_TIME = 0.3;

    /// <summary>What the record and the tournament's server have of a player.</summary>
    private sealed record Earnings(double Coins, double CoinsEver, double Experience, double BestWin, int Stars, double WinnerBonus, (int Wins, int BigWins, int Scatters, int BonusGames) Counts, object? Score);

    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void A_win_earns_the_same_watched_to_its_end_and_cut_off_at_any_moment(string machine)
    {
        var whim = new Random(Steady.Luck);
        foreach (var (outcome, needs) in new[] { (ForcedWinType.BigWin, SymbolValue.None), (ForcedWinType.Scatter, SymbolValue.Hi_Scatter), (ForcedWinType.Bonus, SymbolValue.Hi_Bonus) })
        {
            var (watched, seconds) = Play(machine, outcome, needs, (game, _) => game.TapUntil(() => game.IsMachineAtRest));
            if (watched == null)
                continue;
            foreach (var end in (Action<PlayedGame>[])[game => game.Quit(), game => game.Kill()])
            {
                var moment = SAVE_TIME + whim.NextDouble() * (seconds - SAVE_TIME);
                var (cutOff, _) = Play(machine, outcome, needs, (game, start) =>
                {
                    game.TapUntil(() => Engine.Time.Now >= start + moment);
                    end(game);
                    game.Start();
                    GiveEachSpinItsLuck(game);
                    game.EnterByCard(machine);
                    game.TapUntil(() => game.IsMachineAtRest);
                });
                Assert.True(watched == cutOff, $"{outcome}, cut off after {moment:N1} of {seconds:N1} s:\n{watched}\n{cutOff}");
            }
        }
    }

    // Free spins bring the same in whichever run they are played. Bags that outlast a spin begin anew with each.
    private static void GiveEachSpinItsLuck(PlayedGame game)
    {
        var model = game.Machine._model!;
        model._onSlotMachineSpin += spin =>
        {
            Brain.instance._secureRnd = new MersenneTwister(spin);
            foreach (var rule in model._customMechanics.Where(rule => rule is CustomSymbolReplacement or PreExpandingSymbols))
            {
                rule.Unload();
                rule.Init(model);
            }
        };
    }

    // Answers what a win has earned by the next start, and how long its show took.
    private static (Earnings? Earned, double Seconds) Play(string machine, ForcedWinType outcome, SymbolValue needs, Action<PlayedGame, double> play)
    {
        using var game = new PlayedGame();
        game.AnnounceTournaments($"{machine}, 30, 1x, 1000000, 500, 1, 0, 0, 0, no, Regatta");
        game.StartAsRegular();
        GiveEachSpinItsLuck(game);
        game.EnterTournament(machine);
        if (machine == "vesko" && outcome == ForcedWinType.Bonus)
            VeskoFeatures.FillBoxes(game);
        else if (needs == SymbolValue.None || Array.Exists(game.Machine._themeConfig!._symbols, symbol => symbol._value == needs))
            game.Force(outcome);
        else
            return default;
        game.PressSpin();
        var start = Engine.Time.Now;
        play(game, start);
        var seconds = Engine.Time.Now - start;
        game.Wait(5);
        game.AssertNoErrors();
        game.Quit();
        game.Start();
        game.Wait(5);
        var record = game.Record;
        return (new(record.numCoins, record.numCoinsEver, record.xpAmount, MasteryStarsModel.GetHighestWin(machine), MasteryStarsModel.GetStars(machine),
            record.winnerBonusCoinsWon, (record.wins, record.bigWins, record.scatterMatches, record.bonusGamesPlayed),
            game.OnServer($"SELECT score FROM scores WHERE key LIKE 't-{machine}-%'")), seconds);
    }
}
