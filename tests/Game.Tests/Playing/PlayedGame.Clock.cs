using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    private TimeSpan _serverLead;

    /// <summary>The true time, which moves with the frames and stands still between two runs.</summary>
    public DateTime UtcNow => _computer.LaunchDate.AddSeconds(IsRunning ? Time.Unscaled : 0);

    /// <summary>False counts each day's bonus as taken, so that its window stays out of the way.</summary>
    public bool HasDailyBonus { get; set; }

    /// <summary>Sets the server's clock forward; a running game learns of it.</summary>
    public void PassTime(TimeSpan time)
    {
        _serverLead += time;
        if (!IsRunning) return;
        ServerTimeManager.instance!.RefreshServerTime();
        // As long as the game hasn't heard of it, the two clocks differ by all of that time.
        Until(() => (ServerTimeManager.GetServerTimeUtcNow() - ServerOptions.UtcNow()).Duration() < time / 2);
        Wait();
    }

    /// <summary>Sets the server's clock forward and tells the game nothing.</summary>
    public void PassTimeUnnoticed(TimeSpan time) => _serverLead += time;

    private void SkipDailyBonus()
    {
        if (!HasDailyBonus && ServerTimeManager.instance?._hasServerTime == true)
            DataPersister.Existing?._data?.lastDayPlayed = ServerTimeManager.GetServerTimeLocal().Date;
    }
}
