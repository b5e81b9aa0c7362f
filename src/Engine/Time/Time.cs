using System.Diagnostics;

namespace Quillmarsh.Engine;

/// <summary>The run's clocks. Game time stops and slows with <see cref="Scale"/>; real time never does.</summary>
public static class Time
{
    private static long _startedAt = Stopwatch.GetTimestamp();

    /// <summary>Seconds of game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Game seconds that this frame covers.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds since the start, neither scaled nor capped.</summary>
    public static double Unscaled { get; private set; }

    /// <summary>Seconds that this frame covers, neither scaled nor capped.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary>
    /// Seconds on the wall since the start, also in the middle of a frame; on a stepped clock the same as
    /// <see cref="Unscaled"/>.
    /// </summary>
    public static double Real => Stepped ? Unscaled : Stopwatch.GetElapsedTime(_startedAt).TotalSeconds;

    public static int Frame { get; private set; }

    /// <summary>How fast game time runs: 1 like real time, 0 not at all.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The most game time that one frame may cover.</summary>
    public static float MaxDelta { get; set; } = 1 / 3f;

    /// <summary>Seconds of one step of physics. The game and its console set it; nothing here runs by it.</summary>
    public static float FixedStep { get; set; } = 0.02f;

    /// <summary>Frames a second that the window aims at.</summary>
    public static int TargetRate { get; set; } = 60;

    /// <summary>True while a test or tool moves the clock by hand; the window's loop turns it off.</summary>
    public static bool Stepped { get; set; } = true;

    internal static void Advance(float seconds)
    {
        Frame++;
        UnscaledDelta = seconds;
        Unscaled += seconds;
        Delta = Math.Min(seconds, MaxDelta) * Scale;
        Now += Delta;
    }
}
