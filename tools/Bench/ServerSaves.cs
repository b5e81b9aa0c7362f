/*
 * Starts a server on a data file in the given folder and lets 50 simulated games send 100 saves
 * each, the games in parallel but the saves of one game in turn. Afterwards each game asks for its
 * record as a device that lost it would, and compares the answer with its last save. One failed
 * game fails the whole measurement, so a speed is printed only when every game got its last save
 * back.
 */
using System.Diagnostics;
using System.Text;
using Quillmarsh.Protocol;
using Quillmarsh.Server;

namespace Quillmarsh.Bench;

/// <summary>
/// Measures how many saves a server takes while many games send at once; it throws when one was lost.
/// </summary>
internal static class ServerSaves
{
    private const int Games = 50, SavesOfEach = 100, RecordSize = 20_000;

    public static async Task Measure(string folder)
    {
        var server = await GameServer.Start(new GameServerOptions { DataFile = Path.Combine(folder, "server.db") });
        var watch = Stopwatch.StartNew();
        await Task.WhenAll(Enumerable.Range(0, Games).Select(game => Play(server.Address, game)));
        // The time also covers the closing request of each game, while only the 5,000 saves are
        // counted.
        Report.Line($"server, saves from {Games} games at once, none lost",
            Math.Round(Games * SavesOfEach / watch.Elapsed.TotalSeconds), "a second");
        await server.StopAsync();
    }

    private static async Task Play(string address, int game)
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new Uri(address) };
        for (var save = 1; save <= SavesOfEach; save++)
            await Send(http, Record(game, "g" + game, save, RecordSize));
        // To a device that has lost its record, the server answers with the one that it keeps, behind its checksum.
        var kept = await Send(http, Record(game, guid: "", version: 0, size: 0));
        // Record builds the same text from the same arguments, so the last save need not be kept
        // for the comparison.
        var last = Record(game, "g" + game, SavesOfEach, RecordSize);
        if (kept.gr?.pdJson?.EndsWith(last, StringComparison.Ordinal) != true)
            throw new InvalidDataException($"the last save of game {game} was lost");
    }

    private static async Task<SaveResponse> Send(HttpClient http, string record)
    {
        var upload = new SaveUpload { checksum = SimpleHash.Checksum(record), record = Encoding.UTF8.GetBytes(record) };
        using var answer = await http.PostAsync("/saves/put2", new ByteArrayContent(upload.ToBytes()));
        return EncryptedMessage.DecryptMessageV2<SaveResponse>(await answer.Content.ReadAsStringAsync())
            ?? throw new InvalidDataException("a save was refused");
    }

    private static string Record(int game, string guid, int version, int size)
    {
        var filling = new string('x', size);
        return $$"""
            {"hash":null,"guid":"{{guid}}","deviceId":"d{{game}}","versionNumber":{{version}},"filling":"{{filling}}"}
            """;
    }
}
