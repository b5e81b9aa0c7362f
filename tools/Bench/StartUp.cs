/*
 * Launches the desktop program that lies beside the bench, then polls its log until a line tells
 * that loading is done. It reports two times: the one that the game wrote in that line, and the
 * one measured here from just before the launch. Whether the game loads, exits early or takes too
 * long, its process is ended before Measure returns.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmarsh.Bench;

/// <summary>Starts the real program as a new player and reads in its log when the game was fully loaded.</summary>
internal static partial class StartUp
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    public static void Measure(string folder)
    {
        var watch = Stopwatch.StartNew();
        var program = Path.Combine(AppContext.BaseDirectory,
            OperatingSystem.IsWindows() ? "Quillmarsh.Desktop.exe" : "Quillmarsh.Desktop");
        var start = new ProcessStartInfo(program, ["--data", folder]) { RedirectStandardOutput = true };
        using var game = Process.Start(start)!;
        try
        {
            // Nobody uses these lines, but a redirected pipe that is not drained can fill up and
            // block the game.
            game.BeginOutputReadLine();
            var log = Path.Combine(folder, "game", "app.log");
            var loaded = FullyLoaded().Match(Read(log));
            while (!loaded.Success)
            {
                if (game.HasExited || watch.Elapsed > Patience)
                    throw new InvalidOperationException("The game did not load:\n" + Read(log));
                Thread.Sleep(10);
                loaded = FullyLoaded().Match(Read(log));
            }
            Report.Line("start, from the window's opening to fully loaded",
                double.Parse(loaded.Groups[1].Value, CultureInfo.InvariantCulture), "s");
            Report.Line("start, from the command to fully loaded", watch.Elapsed.TotalSeconds, "s");
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    private static string Read(string log)
    {
        if (!File.Exists(log)) return "";
        // The game may still have the log open for writing, so the reader must allow that.
        using var reader = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    /// <summary>
    /// A line that ends in realTime(3.25) yields 3.25 as group 1.
    /// </summary>
    [GeneratedRegex(@"FULLY LOADED: .*realTime\(([\d.]+)\)")]
    private static partial Regex FullyLoaded();
}
