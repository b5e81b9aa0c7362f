using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

/// <summary>A game that does nothing but save, as fast as it can, until it is ended by force.</summary>
public static class SavingProcess
{
    public const string MACHINE = "Ostrelay";

    public static void Main(string[] args)
    {
        var files = new SaveFiles(args[0]);
        var data = files.Load(out var log, out _) ?? new PersistedData { guid = "player" };
        log.version = DataVersion.CURRENT;
        log.lastSlotMachine = MACHINE;
        while (true)
        {
            data.numActions++;
            // Shows whether all of a record is from the same save.
            data.numCoins = data.numActions;
            // Records of many lengths.
            data.completedObjectives = [.. Enumerable.Range(0, data.numActions % 500)];
            var json = SaveFiles.Serialize(data);
            files.Write(data, json, SimpleHash.Checksum(json), log);
            Console.WriteLine(data.numActions);
        }
    }
}
