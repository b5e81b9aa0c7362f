/*
 * Measures throughput with a real server on a temporary database and many HTTP clients at once.
 * SavesPerSecond runs one Play for each game; Play sends its saves one after another through Send,
 * then asks for the kept one and compares it with what Record makes for the last version.
 */
using System.Diagnostics;
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Measures how many saves a server takes while many games send at once.</summary>
public static class SaveMeasurement
{
    /// <summary>Saves a second, each safely on disk; throws when one was lost.</summary>
    public static async Task<double> SavesPerSecond(int games = 50, int savesOfEach = 100, int recordSize = 20_000)
    {
        var folder = Directory.CreateTempSubdirectory("quillmarsh-measure-");
        // No port is given, so a free one is taken and a running server is not disturbed.
        var server = await GameServer.Start(new GameServerOptions { DataFile = Path.Combine(folder.FullName, "server.db") });
        try
        {
            var watch = Stopwatch.StartNew();
            await Task.WhenAll(Enumerable.Range(0, games).Select(game => Play(server.Address, game, savesOfEach, recordSize)));
            // The final check of each game is timed but not counted: by default 5050 requests are
            // sent, and 5000 saves in 2.5 seconds give 2000.
            return games * savesOfEach / watch.Elapsed.TotalSeconds;
        }
        finally
        {
            // The database file must be closed first, as Windows does not delete open files.
            await server.StopAsync();
            folder.Delete(true);
        }
    }

    private static async Task Play(string address, int game, int saves, int recordSize)
    {
        using var http = new HttpClient { BaseAddress = new Uri(address) };
        for (var save = 1; save <= saves; save++)
            await Send(http, Record(game, "g" + game, save, recordSize));
        var kept = await Send(http, Record(game, "", 0, 0));
        // A missing answer part makes this null, which also counts as lost.
        if (kept.gr?.pdJson?.EndsWith(Record(game, "g" + game, saves, recordSize), StringComparison.Ordinal) != true)
            throw new InvalidDataException($"the last save of game {game} was lost");
    }

    private static async Task<SaveResponse> Send(HttpClient http, string record)
    {
        var upload = new SaveUpload { checksum = SimpleHash.Checksum(record), record = Encoding.UTF8.GetBytes(record) };
        using var answer = await http.PostAsync("/saves/put2", new ByteArrayContent(upload.ToBytes()));
        return EncryptedMessage.DecryptMessageV2<SaveResponse>(await answer.Content.ReadAsStringAsync())
            ?? throw new InvalidDataException("a save was refused");
    }

    /// <summary>
    /// Equal arguments must give equal text, or the final comparison fails. The size covers only
    /// the filling.
    /// </summary>
    private static string Record(int game, string guid, int version, int size) =>
        $$"""{"hash":null,"guid":"{{guid}}","deviceId":"d{{game}}","versionNumber":{{version}},"filling":"{{new string('x', size)}}"}""";
}
