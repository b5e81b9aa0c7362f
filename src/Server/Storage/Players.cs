using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Who plays on which device, and the records that they have sent.</summary>
internal static class Players
{
    /// <summary>Tells a game, in place of an answer, that its player's account lives on another device.</summary>
    public const string Elsewhere = "-101";

    /// <summary>Tells the same as <see cref="Elsewhere"/> where a number is expected.</summary>
    public const int ElsewhereNumber = -101;

    /// <summary>Whether the player's account lives on another device.</summary>
    public static bool IsElsewhere(Sql sql, string? guid, string deviceId) =>
        sql.One<string>("SELECT device_id FROM players WHERE guid = $1", guid) is { } owner && owner != deviceId;

    /// <summary>What a reader may know a player by: only its owner gets the guid.</summary>
    public static string NameFor(string? reader, string guid) => guid == reader ? guid : PublicId.Of(guid);

    /// <summary>What others see of a player: a name, and the id of a picture on the social network, if any.</summary>
    public static (string Name, string SocialId) Face(Sql sql, string guid) =>
        Accounts.OfPlayer(sql, guid) is { } account ? (account.Name, account.Id) : (Guests.Name(guid), "");

    /// <summary>The player of a device; a device without one gets a new one.</summary>
    public static string OfDevice(Sql sql, string deviceId)
    {
        if (sql.One<string>("SELECT guid FROM devices WHERE device_id = $1", deviceId) is { } known
            && !IsElsewhere(sql, known, deviceId))
            return known;
        var guid = Guid.NewGuid().ToString("N");
        Bind(sql, guid, deviceId);
        return guid;
    }

    /// <summary>Makes this the player's device, and the player the device's.</summary>
    public static void Bind(Sql sql, string guid, string deviceId)
    {
        // The comparison counts as 1 when the player comes from another device.
        sql.Run("""
            INSERT INTO players (guid, device_id) VALUES ($1, $2)
            ON CONFLICT (guid) DO UPDATE SET device_id = $2, version = version + $3 * (device_id IS NOT $2)
            """, guid, deviceId, SaveResponse.VERSIONS_BETWEEN_DEVICES);
        sql.Run("INSERT INTO devices (device_id, guid) VALUES ($2, $1) ON CONFLICT (device_id) DO UPDATE SET guid = $1",
            guid, deviceId);
    }

    /// <summary>The player's last record behind its checksum, byte for byte; null without one.</summary>
    public static string? Saved(Sql sql, string guid)
    {
        var row = sql.Rows("SELECT checksum, json FROM players WHERE guid = $1 AND json IS NOT NULL", guid)
            .FirstOrDefault();
        return row == null ? null : (string)row[0]! + Encoding.UTF8.GetString((byte[])row[1]!);
    }
}
