using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class PausingTests : IDisposable
{
    private readonly PlayedGame _game = new();
    private DateTime _now = Steady.Noon;

    public PausingTests()
    {
        _game.Launch(() => WallClock.Source = () => _now);
        _game.Until(() => Brain._fullyLoaded && TuningDataManager.instance!._tuningDataDownloaded);
        _game.Wait(3);
    }

    public void Dispose() => _game.Dispose();

    private List<double> SessionMinutes() =>
        [.. _game.EventsOnServer().Where(report => report.ToString().Contains("session_complete"))
            .Select(report => report.GetProperty("val").GetDouble())];

    private void Away(double playedMinutes, double awayMinutes)
    {
        _now = _now.AddMinutes(playedMinutes);
        World.Pause(true);
        _now = _now.AddMinutes(awayMinutes);
    }

    [Fact]
    public void Half_an_hour_away_ends_the_session_and_only_minutes_played_count()
    {
        // sessions count from the first spin on
        _game.Record.numSpins = 1;
        var sessions = _game.Record.numSessions;
        Away(playedMinutes: 2, awayMinutes: 29);
        World.Pause(false);
        _game.Wait(2);
        Assert.Equal(sessions, _game.Record.numSessions);

        // A new session asks for offers anew; without test mode, this server sends none.
        PromoManager._testMode = true;
        Away(playedMinutes: 3, awayMinutes: 30);
        _game.Log.Clear();
        World.Pause(false);
        _game.Wait(2);
        Assert.Contains(_game.Log, line => line.Contains("Save success") && !line.Contains("numPromos(0)"));
        // Reports leave every half minute.
        _game.Wait(38);
        Assert.Equal(sessions + 1, _game.Record.numSessions);
        // Each pause drops the server's time, and the return asks for it again.
        Assert.True(ServerTimeManager.instance!._hasServerTime);

        Away(playedMinutes: 4, awayMinutes: 60);
        _game.Quit();
        Assert.Equal([5, 4], SessionMinutes());
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_system_that_runs_short_of_memory_is_noticed_once_for_each_shortage()
    {
        foreach (var (isShort, reports) in new[] { (true, 1), (true, 1), (false, 1), (true, 2) })
        {
            ((QuietDevice)Device.Current).IsShortOfMemory = isShort;
            // The system is asked every half minute.
            _game.Wait(31);
            Assert.Equal(reports, _game.Errors.Count(error => error.Contains("ReceivedMemoryWarning")));
        }
    }

    [Fact]
    public void Memory_warnings_are_all_counted_but_reported_once_in_half_a_minute()
    {
        Brain.instance.ReceivedMemoryWarning();
        _game.Wait(10);
        Brain.instance.ReceivedMemoryWarning();
        _game.Wait(29);
        Assert.Equal(2, DataPersister.instance._log!.memoryWarnings);
        Assert.Single(_game.Errors);
        // Half a minute after the last warning, the count begins anew.
        _game.Wait(2);
        Assert.Equal(0, DataPersister.instance._log.memoryWarnings);
    }
}
