namespace Quillmarsh.Engine;

/// <summary>What routines yield to wait; yielding null waits for the next frame.</summary>
public static class Wait
{
    /// <summary>Resumes after the frame has been drawn.</summary>
    public static object EndOfFrame { get; } = new();

    /// <summary>Seconds of game time; 0 still waits for a later step.</summary>
    public static IWait Seconds(double seconds) => new Clock(Time.Now + seconds);

    public static IWait Frames(int count) => new FrameCount(Time.Frame + count);

    public static IWait Until(Func<bool> condition) => new Condition(condition, wanted: true);

    public static IWait While(Func<bool> condition) => new Condition(condition, wanted: false);

    private sealed class Clock(double due) : IWait
    {
        // Frame times add up to a hair less than the sum a person writes down.
        public bool IsDone => Time.Now >= due - 1e-5;
    }

    private sealed class FrameCount(int due) : IWait
    {
        public bool IsDone => Time.Frame >= due;
    }

    private sealed class Condition(Func<bool> condition, bool wanted) : IWait
    {
        public bool IsDone => condition() == wanted;
    }
}
