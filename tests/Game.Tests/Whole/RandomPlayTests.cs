/*
 * Plays whole sessions at random and checks that the game logs no errors of its own, always leads
 * back, and keeps its coins. The test goes round the shuffled machines: Settle brings the player
 * back and waits for the balance to be right, Visit plays for a while with faults and helped luck,
 * and Restart sometimes quits and launches again. Settle must come before each visit and at the
 * end, since it is where errors and coins are checked at rest. The field _balanceWasRight is
 * shared by Settle and WatchTheBalance.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

// RANDOM_PLAY=1-20 ./test --filter RandomPlay plays half an hour with each of those seeds, which take the editions in
// turn.
public class RandomPlayTests : PlayedTest
{
    // An outcome is asked for only where the machine has that symbol. Every machine has Low7, and big wins.
    private static readonly (ForcedWinType Outcome, SymbolValue Needs)[] LUCK =
    [
        (ForcedWinType.Scatter, SymbolValue.Hi_Scatter),
        (ForcedWinType.Bonus, SymbolValue.Hi_Bonus),
        (ForcedWinType.BigWin, SymbolValue.Low7),
        (ForcedWinType.BigWinOver50, SymbolValue.Low7),
    ];

    /// <summary>Seeds, and for how many minutes each is played.</summary>
    public static TheoryData<int, int> Runs
    {
        get
        {
            var seeds = Environment.GetEnvironmentVariable("RANDOM_PLAY")?.Split('-') ?? [];
            // Without the variable, or with anything but two parts such as "7", five short runs
            // are played. "1-20" gives twenty runs of 30 minutes, the last seed included.
            if (seeds.Length != 2)
                return new() { { 0, 4 }, { 1, 4 }, { 2, 4 }, { 3, 4 }, { 4, 4 } };
            var runs = new TheoryData<int, int>();
            var last = int.Parse(seeds[1]);
            for (var seed = int.Parse(seeds[0]); seed <= last; seed++)
                runs.Add(seed, 30);
            return runs;
        }
    }

    /// <summary>
    /// When the balance was last right or had an excuse to be wrong, in the game's own time.
    /// </summary>
    private double _balanceWasRight;

    [Theory]
    [MemberData(nameof(Runs))]
    public void A_player_without_a_plan_meets_no_error_and_no_dead_screen_and_keeps_every_coin(int seed, int minutes)
    {
        var random = new Random(seed);
        var player = new RandomPlayer(Game, random);
        var editions = Enum.GetValues<GameGeneration>();
        Game.ChooseEdition(editions[seed % editions.Length]);
        Game.StartAsRegular();
        Game.Quit();
        Game.ServerOptions.GivesListedGifts = true;
        Game.ServerOptions.SendsPromotions = true;
        Game.HasBonuses = true;
        Game.HasHelp = true;
        Game.HasDailyBonus = true;
        Game.AnnounceTournaments();
        Game.ComeBackAfter(TimeSpan.FromDays(1));
        var machines = MachineFeatures.Ids.ToArray();
        random.Shuffle(machines);

        var played = 0.0;
        // Only whole visits are played, so the last one may run past the limit. Restarts don't
        // count towards it.
        for (var visit = 0; played < minutes * 60; visit++)
        {
            var began = Time.Now;
            Settle(player);
            Visit(machines[visit % machines.Length], player, random);
            played += Time.Now - began;
            if (random.Next(4) == 0)
                Restart(TimeSpan.FromMinutes(random.Next(3) * random.Next(1000)));
        }
        Settle(player);
    }

    private void Visit(string machine, RandomPlayer player, Random random)
    {
        Game.Lobby.SelectTheme(machine, startPlaying: true, time: 0.3f, fromPromo: true, fromBuild: false);
        var faults = Game.ServerOptions.Faults;
        var end = Time.Now + random.Next(40, 120);
        while (Time.Now < end)
        {
            player.DoAnything();
            // The product of two draws favours short waits: 0.375 seconds on average, and always
            // under 1.5.
            Game.Wait(random.NextDouble() * random.NextDouble() * 1.5);
            WatchTheBalance();
            if (random.Next(60) == 0)
                faults.Unavailable = !faults.Unavailable;
            if (random.Next(8) == 0 && Game.IsInMachine && Game.IsMachineAtRest)
                HelpLuck(random);
        }
        // The server must be back before Settle and Restart, which wait for things to come right.
        faults.Unavailable = false;
    }

    // Coins may still fly for a while after a win, and no longer.
    private void WatchTheBalance()
    {
        var isAtRest = Game.IsInLobby || (Game.IsInMachine && Game.IsMachineAtRest);
        // After a launch the clock may start again. With 500 stored and a clock at 3, the limit of
        // 545 would be far off and a wrong balance would go unnoticed for minutes.
        var isNewRun = Time.Now < _balanceWasRight;
        if (isNewRun || ShowsEveryCoin || !isAtRest)
            _balanceWasRight = Time.Now;
        Assert.True(Time.Now < _balanceWasRight + 45, WrongBalance());
    }

    /// <summary>
    /// Allows for a balance rounded to whole coins, such as 101 for 100.5, but not for one missing
    /// coin.
    /// </summary>
    private bool ShowsEveryCoin => Math.Abs(Game.Record.numCoins - ShownCoins) < 0.51;

    private string WrongBalance()
    {
        // Min keeps the range valid when the log has fewer than 60 lines.
        var lastLines = Game.Log[^Math.Min(60, Game.Log.Count)..];
        return $"the record has {Game.Record.numCoins}, the balance shows {ShownCoins}\n{string.Join('\n', lastLines)}";
    }

    // Left to chance, the great moments would hardly ever fall on one spin.
    private void HelpLuck(Random random)
    {
        var (wanted, symbol) = LUCK[random.Next(LUCK.Length)];
        if (Machine._themeConfig!._symbols.Any(known => known._value == symbol))
            Model._nextSpinForcedWinOverride = new() { _toWin = wanted };
        // One point short of the next level. Max keeps a player who is already further from losing
        // any.
        if (random.Next(3) == 0)
            Game.Record.xpAmount = Math.Max(Game.Record.xpAmount, Brain.instance._xp!._nextExpAmount - 1);
        if (random.Next(3) == 0)
            Game.ForceJackpot();
    }

    private void Settle(RandomPlayer player)
    {
        player.FindTheWayBack();
        AssertNoErrorsOfItsOwn();
        // A tournament's prize may have come just now.
        var end = Time.Now + 45;
        while (!ShowsEveryCoin && Time.Now < end)
            Game.Wait(0.5);
        Assert.True(Game.Record.numCoins >= 0 && ShowsEveryCoin, WrongBalance());
        _balanceWasRight = Time.Now;
    }

    // That the server is away, the log may well tell.
    private void AssertNoErrorsOfItsOwn()
    {
        // Timeouts are forgiven only if the log shows that the server was away; otherwise they
        // remain errors.
        if (Game.Log.Exists(line => line.Contains("503 Service Unavailable")))
            Game.Errors.RemoveAll(line => line.Contains("503 Service Unavailable") || line.Contains("emergencyTimeout")
                || line.Contains("Purchase timeout."));
        Game.AssertNoErrors();
    }

    private void Restart(TimeSpan pause)
    {
        AssertNoErrorsOfItsOwn();
        var record = Game.Record;
        Game.Quit();
        Game.SkipTime(pause);
        Game.Launch();
        Game.Until(() => DataPersister.Existing?._data != null);
        // Compared as soon as the data is loaded and before the start is complete, so that what
        // the game may give on arrival doesn't blur the comparison.
        Assert.Equal((record.numCoins, record.xpLevel, record.keyCount),
            (Game.Record.numCoins, Game.Record.xpLevel, Game.Record.keyCount));
        Game.Until(() => Brain._fullyLoaded && LoadingBackgroundController._instance == null);
    }
}
