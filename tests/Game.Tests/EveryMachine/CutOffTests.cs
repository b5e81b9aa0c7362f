namespace Quillmarsh.Game.Tests;

/// <summary>What a win earns is decided before a reel turns, so that it makes no difference who watches.</summary>
public sealed class CutOffTests
{
    /// <summary>The disk has a spin after so many seconds.</summary>
    private const double SAVE_TIME = 0.3;

    private static readonly (SymbolValue Needs, Func<SpinResultSummary, bool> IsWanted)[] OUTCOMES =
    [
        (SymbolValue.None,
            spin => MachineFeature.IsPlain(spin) && spin._totalPayout >= SlotMachineModel.Current!.bigWinAmount),
        (SymbolValue.Hi_Scatter,
            spin => spin._freeSpins > 0 && spin._minigamePlays == 0 && spin._specialSpins == 0),
        (SymbolValue.Hi_Bonus,
            spin => spin._freeSpins == 0 && spin._minigamePlays > 0 && spin._specialSpins == 0),
    ];

    /// <summary>What the record and the tournament's server have of a player.</summary>
    private sealed record Earnings(double Coins, double CoinsEver, double Experience, double BestWin, int Stars,
        double WinnerBonus, (int Wins, int BigWins, int Scatters, int BonusGames) Counts, object? Score);

    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void A_win_earns_the_same_watched_to_its_end_and_cut_off_at_any_moment(string machine)
    {
        var whim = new Random(Steady.Luck * 100 + PlaceOf(machine));
        foreach (var outcome in OUTCOMES)
        {
            var (watched, seconds) = Play(machine, outcome, (game, _, shown) => WatchAndChangeTheBet(game, shown));
            if (watched == null)
                continue;
            foreach (var end in (Action<PlayedGame>[])[game => game.Quit(), game => game.Kill()])
            {
                var moment = SAVE_TIME + whim.NextDouble() * (seconds - SAVE_TIME);
                var (cutOff, _) = Play(machine, outcome, (game, start, _) =>
                {
                    game.TapUntil(() => Engine.Time.Now >= start + moment);
                    end(game);
                    game.Start();
                    GiveEachSpinItsLuck(game);
                    game.EnterByCard(machine);
                    game.TapUntil(() => game.IsMachineAtRest);
                });
                Assert.True(watched == cutOff,
                    $"{outcome.Needs}, cut off after {moment:N1} of {seconds:N1} s:\n{watched}\n{cutOff}");
            }
        }
    }

    // What has been won must not follow the bet of the next spin.
    private static void WatchAndChangeTheBet(PlayedGame game, ShownWins shown)
    {
        game.Wait(0.2);
        Assert.True(game.Machine._isSpinning);
        game.Machine.BetDecrease();
        shown.Watch();
    }

    private static int PlaceOf(string machine) => MachineFeatures.Ids.ToList().IndexOf(machine);

    // Free spins bring the same in whichever run they are played. Re-spins, which a machine forgets, and bags that
    // outlast a spin would spoil that.
    private static void GiveEachSpinItsLuck(PlayedGame game, Func<SpinResultSummary, bool>? first = null)
    {
        // What a win adds to the winner's bonus counts too, and tests usually have none.
        GameSettings.instance._footprint!.winnerBonusWindow = "winner-bonus";
        GameSettings.instance._asset._useWinnerBonus._value = true;
        var model = game.Machine._model!;
        model._onSlotMachineSpin += spin =>
        {
            Brain.instance._secureRnd = new MersenneTwister(spin);
            Engine.Dice.Seed(spin);
            foreach (var rule in model._customMechanics
                .Where(rule => rule is CustomSymbolReplacement or PreExpandingSymbols))
            {
                rule.Unload();
                rule.Init(model);
            }
        };
        Func<SpinResultSummary, bool> any = spin => spin._specialSpins == 0;
        game.ForceInTurn([first ?? any, .. Enumerable.Repeat(any, 99)]);
    }

    // What a win has earned by the next start, and how long its show took; nothing where the machine has no such win.
    private static (Earnings? Earned, double Seconds) Play(string machine,
        (SymbolValue Needs, Func<SpinResultSummary, bool> IsWanted) outcome, Action<PlayedGame, double, ShownWins> play)
    {
        using var game = new PlayedGame();
        // The lobby that tests usually have (KnownLobby) leaves out new machines: no card, and no tournament.
        game.ServerOptions.ContentFolder = new Server.GameServerOptions { DataFile = "" }.ContentFolder;
        // Each machine in another edition, since those show wins in ways of their own, and every other in a tournament
        // that pays diamonds.
        game.ChooseEdition((GameGeneration)(PlaceOf(machine) % Enum.GetValues<GameGeneration>().Length));
        var paysDiamonds = (PlaceOf(machine) + 1) % 2;
        game.AnnounceTournaments($"{machine}, 30, 1x, 1000000, 500, 1, 0, 0, {paysDiamonds}, no, Regatta");
        game.StartAsRegular();
        game.EnterTournament(machine);
        if (machine == "vesko" && outcome.Needs == SymbolValue.Hi_Bonus)
            VeskoFeatures.FillBoxes(game);
        else if (outcome.Needs == SymbolValue.None
            || Array.Exists(game.Machine._themeConfig!._symbols, symbol => symbol._value == outcome.Needs))
            GiveEachSpinItsLuck(game, outcome.IsWanted);
        else
            return default;
        var shown = new ShownWins(game);
        game.PressSpin();
        var start = Engine.Time.Now;
        play(game, start, shown);
        var seconds = Engine.Time.Now - start;
        game.Wait(5);
        game.AssertNoErrors();
        game.Quit();
        game.Start();
        game.Wait(5);
        var record = game.Record;
        var earned = new Earnings(record.numCoins, record.numCoinsEver, record.xpAmount,
            MasteryStarsModel.GetHighestWin(machine), MasteryStarsModel.GetStars(machine),
            WinnerBonusModel.CalculateTotalCoinsWon(),
            (record.wins, record.bigWins, record.scatterMatches, record.bonusGamesPlayed),
            game.OnServer($"SELECT score FROM scores WHERE key LIKE 't-{machine}-%'"));
        return (earned, seconds);
    }
}
