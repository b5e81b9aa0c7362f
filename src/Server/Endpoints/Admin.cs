using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>
/// What the developer tools ask for. Only the token makes an administrator, never what a game says of itself.
/// </summary>
internal sealed class Admin(Database database, Jackpots jackpots, GameServerOptions options)
{
    public void Map(GameRoutes routes)
    {
        Map(routes, "forceCloudSync", "the server has no record of this player", ForceCloudSync);
        Map(routes, "forceJackpot", "the player was at no machine with a jackpot", jackpots.Force);
        Map(routes, "reset", "the server does not know this player", Reset);
        Map(routes, "forgetRecord", "the server does not know this player", ForgetRecord);
    }

    /// <summary>True once after an administrator has asked that the player be offered the server's record.</summary>
    public static bool TakeForcedSync(Sql sql, string guid)
    {
        var isAskedFor = sql.Run("DELETE FROM forced_syncs WHERE guid = $1", guid) > 0;
        return isAskedFor && Players.Saved(sql, guid) != null;
    }

    private void Map(GameRoutes routes, string name, string refusal, Func<Sql, string, bool> act) =>
        routes.Get("/admin/" + name, async http =>
        {
            if (!AdminToken.Fits(options.AdminToken, http.Request.Query["token"]))
                throw new BadHttpRequestException(
                    "that is not the administrator's token", StatusCodes.Status403Forbidden);
            var guid = http.Request.Query["guid"].ToString();
            return await database.Run(sql => act(sql, guid)) ? "0" : refusal;
        });

    private static bool ForceCloudSync(Sql sql, string guid)
    {
        if (Players.Saved(sql, guid) == null)
            return false;
        sql.Run("INSERT OR REPLACE INTO forced_syncs (guid) VALUES ($1)", guid);
        return true;
    }

    // The player stays, since a developer may have put his game aside to load it later; only his device is forgotten.
    private static bool Reset(Sql sql, string guid)
    {
        var device = sql.One<string>("SELECT device_id FROM players WHERE guid = $1", guid);
        sql.Run("DELETE FROM devices WHERE device_id = $1", device);
        return device != null;
    }

    private static bool ForgetRecord(Sql sql, string guid) =>
        sql.Run("UPDATE players SET record_version = -1, checksum = NULL, json = NULL WHERE guid = $1", guid) > 0;
}
