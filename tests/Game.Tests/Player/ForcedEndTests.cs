using System.Diagnostics;
using System.Globalization;

namespace Quillmarsh.Game.Tests;

public class ForcedEndTests
{
    private const int ENDS = 200;
    private const int LANES = 4;

    [Fact]
    public Task A_forced_end_never_costs_more_than_the_save_that_it_cut_off() =>
        Task.WhenAll(Enumerable.Range(0, LANES)
            .Select(_ => Task.Factory.StartNew(SaveAndEnd, TaskCreationOptions.LongRunning)));

    private static void SaveAndEnd()
    {
        var folder = Directory.CreateTempSubdirectory("quillmarsh-forced-end-").FullName;
        var found = 0;
        for (var i = 0; i < ENDS / LANES; i++)
        {
            var confirmed = EndWhileSaving(folder);
            var data = new SaveFiles(folder).Load(out var log, out _);

            Assert.NotNull(data);
            Assert.InRange(data.numActions, confirmed, confirmed + 1);
            Assert.True(data.numActions > found);
            // All parts of the record are from the same save: SavingProcess sets them by its number of actions.
            Assert.Equal(data.numActions, data.numCoins);
            Assert.Equal(data.numActions % 500, data.completedObjectives.Count);
            Assert.Equal(SavingProcess.MACHINE, log.lastSlotMachine);
            found = data.numActions;
        }
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Ends the process at a random moment after its first save; answers the last that it called done.
    /// </summary>
    private static int EndWhileSaving(string folder)
    {
        var dotnet = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        using var process = Process.Start(new ProcessStartInfo(dotnet)
        {
            ArgumentList = { typeof(SavingProcess).Assembly.Location, folder },
            // it has to start quickly, and leaves no channel for debuggers behind when it is killed
            Environment = { ["DOTNET_TieredCompilation"] = "1", ["DOTNET_EnableDiagnostics"] = "0" },
            RedirectStandardOutput = true,
        })!;
        var output = process.StandardOutput;
        var confirmed = Number(output.ReadLine());
        Thread.Sleep(TimeSpan.FromMilliseconds(20 * Random.Shared.NextDouble()));
        process.Kill();
        for (var line = output.ReadLine(); !string.IsNullOrEmpty(line); line = output.ReadLine())
            confirmed = Math.Max(confirmed, Number(line));
        process.WaitForExit();
        return confirmed;
    }

    private static int Number(string? line) => int.Parse(line ?? "", CultureInfo.InvariantCulture);
}
