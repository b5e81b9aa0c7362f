/*
 * Times the whole local save path in a given folder: a large made-up record is built once, then
 * serialized, checksummed and written fifty times through SaveFiles, and the median comes back.
 * The writes replace the slots and the log in that folder, so it must not hold a player's own
 * saves.
 */
using System.Diagnostics;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Measures what the main thread pays for one save of somebody who has played for years.</summary>
public static class LocalSaveMeasurement
{
    private const int MACHINES = 300;
    private const int SAVES = 50;

    /// <summary>The usual time of one save in milliseconds, from the record to the disk.</summary>
    public static double MillisecondsPerSave(string folder)
    {
        Directory.CreateDirectory(folder);
        var files = new SaveFiles(folder);
        var data = LongTimePlayer();
        var log = new PersistedDataLog { betAmounts = data.unlockedMachines.ToDictionary(id => id, _ => 4) };
        var times = new double[SAVES];
        for (var i = 0; i < SAVES; i++)
        {
            var watch = Stopwatch.StartNew();
            // Write takes the slot from numActions - 1, so raising it each round moves on through
            // the five slots.
            data.numActions++;
            var json = SaveFiles.Serialize(data);
            files.Write(data, json, SimpleHash.Checksum(json), log);
            times[i] = watch.Elapsed.TotalMilliseconds;
        }
        Array.Sort(times);
        // Index 25 of the 50 sorted times: a few slow flushes to disk cannot pull it up.
        return times[SAVES / 2];
    }

    private static PersistedData LongTimePlayer()
    {
        var data = new PersistedData { guid = Guid.NewGuid().ToString("N"), numCoins = 1e12, numSpins = 2_000_000, xpLevel = 900 };
        for (var i = 0; i < MACHINES; i++)
        {
            var machine = "Machine" + i;
            data.unlockedMachines.Add(machine);
            // Dividing by three gives two amounts in three a long fraction to serialize.
            data.highestWinForTheme[machine] = 1e9 + i / 3.0;
            data.persistentJackpot[machine] = "{\"level\":3,\"coins\":[1200000,4500000,90000000]}";
            data.genericKeyValueCollection[SlotMachineModel.NUM_FREE_SPINS_KEY_PREFIX + machine] = "12";
            data.claimedGifts.Add(Guid.NewGuid().ToString("N"));
            data.iapReceipts.Add(Guid.NewGuid().ToString("N"));
        }
        return data;
    }
}
