using System.Text.Json;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>What the server reads of a player's record; the rest is the game's business.</summary>
internal sealed record SavedRecord(string Guid, string DeviceId, long Version, int RequestId, int Level)
{
    /// <summary>The record's guid before a login, until the server has moved what waits under it; else empty.</summary>
    public string FormerGuid { get; private init; } = "";

    /// <summary>The machines that the player has unlocked.</summary>
    public string?[] Machines { get; private init; } = [];

    /// <summary>Reads an uploaded record; a damaged one is refused.</summary>
    public static SavedRecord Read(SaveUpload upload)
    {
        if (SimpleHash.HashConstantLength(upload.record) != upload.checksum)
            throw new BadHttpRequestException("the record does not fit its checksum");
        try
        {
            using var json = JsonDocument.Parse(upload.record);
            var sent = json.RootElement;
            var record = new SavedRecord(
                Guid: Text(sent, "guid"),
                DeviceId: Text(sent, "deviceId"),
                Version: VersionOf(sent),
                RequestId: Number(sent, "rid", usual: 0),
                Level: Number(sent, "xpLevel", usual: 1))
            {
                FormerGuid = Text(sent, "formerGuid"),
                Machines = Texts(sent, "unlockedMachines"),
            };
            if (record.DeviceId.Length == 0)
                throw new BadHttpRequestException("the record names no device");
            return record;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            throw new BadHttpRequestException("the record cannot be read");
        }
    }

    private static long VersionOf(JsonElement record) =>
        record.TryGetProperty("versionNumber", out var value) && value.TryGetInt64(out var number) ? number : -1;

    private static int Number(JsonElement record, string name, int usual) =>
        record.TryGetProperty(name, out var value) && value.TryGetInt32(out var number) ? number : usual;

    private static string Text(JsonElement record, string name) =>
        record.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";

    private static string?[] Texts(JsonElement record, string name)
    {
        if (!record.TryGetProperty(name, out var value) || value.ValueKind != JsonValueKind.Array)
            return [];
        return [.. value.EnumerateArray().Select(text => text.GetString())];
    }
}
