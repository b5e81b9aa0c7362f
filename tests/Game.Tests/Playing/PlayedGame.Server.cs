using System.Text.Json;
using Microsoft.Data.Sqlite;
using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>For the server's faults: where it checks the receipts of purchases.</summary>
    public const string RECEIPT_CHECK = "/rv";

    private string _address = "";

    /// <summary>
    /// Starts the server, and tells a running game where: its old port may be somebody else's by now.
    /// </summary>
    public void StartServer()
    {
        _server = Task.Run(() => GameServer.Start(ServerOptions)).Result;
        _address = _server.Address;
        if (IsRunning)
            GameHosts.MoveTo(_address);
    }

    public void StopServer()
    {
        if (_server != null) Task.Run(_server.StopAsync).Wait();
        _server = null;
    }

    /// <summary>Deletes all that the game has written; the server keeps its own.</summary>
    public void DeleteGameFiles()
    {
        if (Directory.Exists(Files))
            Directory.Delete(Files, recursive: true);
    }

    /// <summary>The record as it is now, in the form in which the server hands one over.</summary>
    public string RecordAsServerSendsIt()
    {
        var json = SaveFiles.Serialize(Record);
        return Protocol.SimpleHash.Checksum(json) + json;
    }

    /// <summary>The coins in the save that the server holds.</summary>
    public double? CoinsOnServer()
    {
        var saves = Ask("SELECT json FROM players WHERE json IS NOT NULL");
        return saves.Count == 1 ? saves[0].GetProperty("numCoins").GetDouble() : null;
    }

    /// <summary>Waits until the server has the events of this moment; they go out every half minute.</summary>
    public void WaitForEvents() => Wait(65);

    /// <summary>The analytics events that have reached the server, the oldest first.</summary>
    public List<JsonElement> EventsOnServer() =>
        [.. Ask("SELECT json FROM reports WHERE kind = 'events' ORDER BY number")
            .SelectMany(batch => batch.EnumerateArray())];

    /// <summary>The texts of the log dumps that have reached the server.</summary>
    public List<string> LogDumpsOnServer() => [.. Ask("SELECT json FROM reports WHERE kind = 'log' ORDER BY number")
        .Select(dump => dump.GetProperty("log").GetString()!)];

    /// <summary>Runs a statement on the server's database and answers its first value.</summary>
    public object? OnServer(string statement, params (string Name, object? Value)[] values)
    {
        using var database = OpenDatabase();
        using var command = new SqliteCommand(statement, database);
        foreach (var (name, value) in values) command.Parameters.AddWithValue(name, value);
        return command.ExecuteScalar();
    }

    private SqliteConnection OpenDatabase()
    {
        var database = new SqliteConnection($"Data Source={ServerOptions.DataFile};Mode=ReadWrite;Pooling=False");
        database.Open();
        return database;
    }

    /// <summary>Whether the server is to answer this late, so that the game runs on meanwhile.</summary>
    private bool IsHeldBack(WebRequest request)
    {
        var faults = ServerOptions.Faults;
        if (faults.Delay == TimeSpan.Zero || !request.Url.StartsWith(_address, StringComparison.Ordinal)
            || !faults.Cover(new Uri(request.Url).AbsolutePath))
            return false;
        _computer.HeldBack.Add(request);
        return true;
    }

    private void AwaitReleasedTransfers()
    {
        if (_computer.HeldBack.Count == 0 || ServerOptions.Faults.Delay > TimeSpan.Zero) return;
        Steady.Await(() => _computer.HeldBack.TrueForAll(request => request.IsDone));
        _computer.HeldBack.Clear();
    }

    private List<JsonElement> Ask(string query)
    {
        using var database = OpenDatabase();
        using var rows = new SqliteCommand(query, database).ExecuteReader();
        List<JsonElement> found = [];
        while (rows.Read()) found.Add(JsonElement.Parse(rows.GetFieldValue<byte[]>(0)));
        return found;
    }
}
