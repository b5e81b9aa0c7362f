/*
 * Plays at random with one account that moves between two computers, while the line to the server
 * fails and recovers. Each turn of the loop may change the line or the computer, lets the player
 * do something, and then calls LookForChange, which fails the test when nothing has changed for
 * PATIENCE seconds on a good line. All chances come from one seeded generator, so an added or
 * removed draw changes the whole course of a seed.
 */
using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

// RANDOM_PLAY=1-20 ./test --filter RandomPlayAtTwo plays half an hour with each of those seeds.
public sealed class RandomPlayAtTwoComputersTests : PlayedTest
{
    private const double PATIENCE = 60;

    /// <summary>
    /// "/" stands here twice and so is drawn in two of six cases, each other path in one.
    /// </summary>
    private static readonly string[] PATHS = ["/", "/", "/saves", "/tuning", "/leaderboard", "/shop"];

    private string _computer = "second";
    /// <summary>
    /// Null until the first look, which therefore counts as a change and starts the clock.
    /// </summary>
    private object? _seen;
    private double _seenSince;

    private Faults Faults => Game.ServerOptions.Faults;

    private bool IsLineBad => Faults.Unavailable || Faults.Delay > TimeSpan.Zero;

    [Theory]
    [MemberData(nameof(RandomPlayTests.Runs), MemberType = typeof(RandomPlayTests))]
    public void On_a_bad_line_no_player_is_left_for_a_minute_without_a_way_on(int seed, int minutes)
    {
        var random = new Random(seed);
        var editions = Enum.GetValues<GameGeneration>();
        Game.ChooseEdition(editions[seed % editions.Length]);
        Game.StartAsRegular();
        Game.Quit();
        Game.ServerOptions.SendsPromotions = true;
        Game.HasBonuses = true;
        Game.AnnounceTournaments();
        Game.ComeBackAfter(TimeSpan.FromDays(1));
        Game.LogInAtOnce("Puddlewick");
        Game.SitDownAt(_computer);
        Game.Start();
        Game.LogInAtOnce("Puddlewick");

        var player = new RandomPlayer(Game, random);
        var end = Game.UtcNow.AddMinutes(minutes);
        while (Game.UtcNow < end)
        {
            if (random.Next(25) == 0)
                ChangeLine(random.Next(5), PATHS[random.Next(PATHS.Length)]);
            if (random.Next(60) == 0)
                ChangeComputer(startsAnew: random.Next(2) == 0);
            if (Game.IsInLobby && random.Next(5) == 0)
                Game.Lobby.SelectTheme("halvenrun", startPlaying: true, time: 0.3f, fromPromo: true, fromBuild: false);
            player.DoAnything();
            Game.Wait(random.NextDouble());
            LookForChange();
        }
    }

    private void ChangeLine(int fault, string path)
    {
        Faults.Path = path;
        // Of the five faults drawn, 0 makes the server unavailable and 1 holds answers back for an
        // hour. The other three clear both, so a bad line heals more often than it breaks.
        Faults.Unavailable = fault == 0;
        Faults.Delay = fault == 1 ? TimeSpan.FromHours(1) : TimeSpan.Zero;
    }

    private void ChangeComputer(bool startsAnew)
    {
        _computer = _computer == "first" ? "second" : "first";
        Game.SitDownAt(_computer);
        if (startsAnew)
        {
            Game.Quit();
            Game.Launch();
            Game.Until(() => Brain._fullyLoaded && LoadingBackgroundController._instance == null);
        }
        DataPersister.instance.SaveData(forceUploadSave: true);
        // Moving and loading take time that must not count as standing still.
        _seenSince = Time.Now;
    }

    private void LookForChange()
    {
        var frame = UiManager.instance;
        // What opens over a window may lead no further than back to it.
        var window = FullScreenWindow._windows.FirstOrDefault();
        var seen = (window, frame._state, Game.Record.numSpins, frame.GetCurrentGameStateTheme());
        // A bad line keeps pushing the start forward, so the player has the full minute from the
        // moment it is good again.
        if (!seen.Equals(_seen) || IsLineBad)
            _seenSince = Time.Now;
        _seen = seen;
        Assert.True(Time.Now < _seenSince + PATIENCE,
            $"{_computer} stands still: {seen}\n{string.Join('\n', Game.Log.TakeLast(60))}");
    }
}
