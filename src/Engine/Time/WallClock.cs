namespace Quillmarsh.Engine;

/// <summary>
/// The device's date and time. Unlike <see cref="Time"/>, it goes on while the computer sleeps, and the player can set
/// it.
/// </summary>
public static class WallClock
{
    /// <summary>Tells the universal time; who steps the run by hand can put in a date that keeps step.</summary>
    public static Func<DateTime> Source { get; set; } = () => DateTime.UtcNow;

    public static DateTime UtcNow => Source();

    /// <summary>The time in the player's time zone.</summary>
    public static DateTime Now => UtcNow.ToLocalTime();

    public static DateTime Today => Now.Date;
}
