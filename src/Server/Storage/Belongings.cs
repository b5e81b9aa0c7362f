namespace Quillmarsh.Server;

/// <summary>
/// What the server has for a guest. When he logs in to an account that has a save, and
/// keeps his own game, it goes on under the account's id.
/// </summary>
internal static class Belongings
{
    // $1 is the guest, $2 the account's player.
    // Where both have played the same round, it was one person who did: his best score counts, and his better prize.
    private static readonly string[] Moves =
    [
        """
        INSERT INTO scores (key, guid, score, bet, closed) SELECT key, $2, score, bet, closed FROM scores WHERE guid = $1
        ON CONFLICT (key, guid) DO UPDATE
            SET score = MAX(score, excluded.score), bet = MAX(bet, excluded.bet), closed = MIN(closed, excluded.closed)
        """,
        "DELETE FROM scores WHERE guid = $1",
        "UPDATE OR IGNORE results SET guid = $2, json = json_set(json, '$.guid', $2) WHERE guid = $1",
        "UPDATE OR IGNORE gifts SET guid = $2, json = json_set(json, '$.guid', $2) WHERE guid = $1",
        // The guest's game goes on, and the server counts by how much the bets that it posts exceed this stake.
        "UPDATE OR REPLACE stakes SET guid = $2 WHERE guid = $1",
        "UPDATE jackpots SET guid = $2 WHERE guid = $1",
        "UPDATE OR IGNORE orders SET guid = $2 WHERE guid = $1",
    ];

    /// <summary>
    /// Brings along what waits for the guest that a record names; false when he was none, or played on another device.
    /// </summary>
    public static bool Move(Sql sql, SavedRecord record, Gifts gifts, Prizes prizes)
    {
        if (record.FormerGuid.Length == 0)
            return false;
        var guests = sql.Rows("SELECT 1 FROM players WHERE guid = $1 AND device_id = $2 AND sn_id IS NULL",
            record.FormerGuid, record.DeviceId);
        if (guests.Count == 0)
            return false;
        // Gifts of the server's list are not in the table yet, and only what is there moves along.
        foreach (var gift in gifts.Waiting(sql, record.FormerGuid).freeGifts!)
            Gifts.Give(sql, gift);
        prizes.KeepBetter(sql, record.FormerGuid, record.Guid);
        foreach (var move in Moves)
            sql.Run(move, record.FormerGuid, record.Guid);
        return true;
    }
}
