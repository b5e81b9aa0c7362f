/*
 * Builds a large record once and then saves it 50 times into the given folder, reporting the
 * median time. Each round covers the whole path, from the changed record over its text and
 * checksum to the written files.
 */
using System.Diagnostics;
using Quillmarsh.Game;
using Quillmarsh.Protocol;

namespace Quillmarsh.Bench;

/// <summary>Measures what the main thread pays for one save of somebody who has played for years.</summary>
internal static class LocalSaves
{
    private const int Machines = 300;
    private const int Saves = 50;

    public static void Measure(string folder)
    {
        var files = new SaveFiles(folder);
        var data = LongTimePlayer();
        // Gives each unlocked machine an entry, so the log grows with the record.
        var log = new PersistedDataLog { betAmounts = data.unlockedMachines.ToDictionary(id => id, _ => 4) };
        var times = new List<double>();
        for (var i = 0; i < Saves; i++)
        {
            var watch = Stopwatch.StartNew();
            // Changes the record each time, so that no two saves have the same text.
            data.numActions++;
            var json = SaveFiles.Serialize(data);
            // The checksum is taken from the very text that is written, so the text has to be made
            // first.
            files.Write(data, json, SimpleHash.Checksum(json), log);
            times.Add(watch.Elapsed.TotalMilliseconds);
        }
        Report.Line($"save of a player with {Machines} machines, from the record to the disk",
            Report.Median(times), "ms");
    }

    /// <summary>
    /// Fills the collections with one entry per machine, 300 in each, so that their size dominates
    /// the text.
    /// </summary>
    private static PersistedData LongTimePlayer()
    {
        var data = new PersistedData
        {
            guid = Guid.NewGuid().ToString("N"),
            numCoins = 1e12,
            numSpins = 2_000_000,
            xpLevel = 900,
        };
        for (var i = 0; i < Machines; i++)
        {
            var machine = "Machine" + i;
            data.unlockedMachines.Add(machine);
            // Thirds give long fractions, which take more text than round numbers would.
            data.highestWinForTheme[machine] = 1e9 + i / 3.0;
            // This is JSON within a string, so its quotes have to be escaped when the record is
            // written.
            data.persistentJackpot[machine] = "{\"level\":3,\"coins\":[1200000,4500000,90000000]}";
            data.genericKeyValueCollection[SlotMachineModel.NUM_FREE_SPINS_KEY_PREFIX + machine] = "12";
            data.claimedGifts.Add(Guid.NewGuid().ToString("N"));
            data.iapReceipts.Add(Guid.NewGuid().ToString("N"));
        }
        return data;
    }
}
