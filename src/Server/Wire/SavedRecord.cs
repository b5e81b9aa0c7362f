using System.Text.Json;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>What the server reads of a player's record; the rest is the game's business.</summary>
internal sealed record SavedRecord(string Guid, string DeviceId, long Version, int RequestId, int Level)
{
    /// <summary>The guest who has kept this game when he logged in; empty when the server knows of that, or there was none.</summary>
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
            var version = json.RootElement.TryGetProperty("versionNumber", out var value)
                && value.TryGetInt64(out var number)
                ? number
                : -1;
            var requestId = json.RootElement.TryGetProperty("rid", out value) && value.TryGetInt32(out var rid)
                ? rid
                : 0;
            var level = json.RootElement.TryGetProperty("xpLevel", out value) && value.TryGetInt32(out var reached)
                ? reached
                : 1;
            var record = new SavedRecord(Text(json.RootElement, "guid"), Text(json.RootElement, "deviceId"), version, requestId, level)
            {
                FormerGuid = Text(json.RootElement, "formerGuid"),
                Machines = json.RootElement.TryGetProperty("unlockedMachines", out value) && value.ValueKind == JsonValueKind.Array
                    ? [.. value.EnumerateArray().Select(machine => machine.GetString())]
                    : [],
            };
            return record.DeviceId.Length > 0
                ? record
                : throw new BadHttpRequestException("the record names no device");
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            throw new BadHttpRequestException("the record cannot be read");
        }
    }

    private static string Text(JsonElement record, string name) =>
        record.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
}
