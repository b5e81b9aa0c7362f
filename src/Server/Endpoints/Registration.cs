/*
 * Binds a player to the device that asks, and to a social account once its token is proved. The
 * long path is /saves/addSnId: the token must belong to the named account, then Join either hands
 * back the save of the account's earlier player or ties the asking player to the account. Only in
 * the second case does Greet add the welcome gift.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Ties players to devices and social accounts, and tells the time.</summary>
internal sealed class Registration(Database database, Func<DateTime> utcNow)
{
    public void Map(GameRoutes routes)
    {
        routes.Post("/tuning/registerGuid", async http =>
        {
            var form = await Requests.Form(http);
            // On any status but "0" the game asks again later.
            if (string.IsNullOrEmpty(form.guid))
                return "1";
            await database.Run(sql =>
            {
                Players.Bind(sql, form.guid, form.deviceId!);
                return true;
            });
            return "0";
        });

        routes.Post("/tuning/time", async http =>
        {
            var form = await Requests.Form(http);
            return new ServerTime { dt = utcNow(), d = form.deviceId, rid = form.rid };
        });

        routes.Post("/saves/addSnId", async http =>
        {
            var form = await Requests.Form(http);
            if (string.IsNullOrEmpty(form.snId) || string.IsNullOrEmpty(form.guid))
                throw new BadHttpRequestException("the form names no player or no social account");
            var field = await Requests.Fields(http);
            var token = field("access_token");
            return await database.Run(sql =>
            {
                // When no account is found, the null differs from snId, which was checked above,
                // and the request is refused.
                if (Accounts.OfToken(sql, token)?.Id != form.snId)
                    throw new BadHttpRequestException(
                        "the token is not that account's", StatusCodes.Status403Forbidden);
                return Join(sql, form.guid, form.deviceId!, form.snId);
            });
        });
    }

    private GuidResponse Join(Sql sql, string guid, string deviceId, string snId)
    {
        var reply = new GuidResponse { guid = guid, deviceId = deviceId, date = utcNow() };
        var known = sql.One<string>("SELECT guid FROM players WHERE sn_id = $1", snId);
        // The account's earlier player wins only if he has a save. The device is then bound to
        // him, and the asking guid is not tied to the account.
        if (known != null && known != guid && Players.Saved(sql, known) is { } saved)
        {
            reply.guid = known;
            reply.hasData = true;
            reply.pdJson = saved;
            Players.Bind(sql, known, deviceId);
            return reply;
        }
        if (Accounts.OfPlayer(sql, guid) is { } owner && owner.Id != snId)
            throw new BadHttpRequestException("the save belongs to another account", StatusCodes.Status403Forbidden);
        // The UPDATE below changes nothing for a player without a row, so he is bound first.
        if (sql.One<string>("SELECT guid FROM players WHERE guid = $1", guid) == null)
            Players.Bind(sql, guid, deviceId);
        // Clear first, then set: this leaves the account with one player, and in the other order
        // it would wipe the new tie too.
        sql.Run("UPDATE players SET sn_id = NULL WHERE sn_id = $1", snId);
        sql.Run("UPDATE players SET sn_id = $2 WHERE guid = $1", guid, snId);
        Greet(sql, guid, snId);
        return reply;
    }

    // Once for each account, and once for each player.
    private void Greet(Sql sql, string guid, string snId)
    {
        // Tests and sets the flag in one statement; no changed row means that the account was
        // greeted before.
        var wasGreeted = sql.Run("UPDATE accounts SET greeted = 1 WHERE id = $1 AND greeted = 0", snId) == 0;
        if (wasGreeted)
            return;
        // The fixed giftGuid, with the INSERT OR IGNORE in Give, keeps a player's box from holding
        // this gift twice.
        Gifts.Give(sql, new FreeGifts
        {
            guid = guid,
            giftGuid = AccountRules.CONNECTION_GIFT,
            prizeId = Prizes.Coins,
            quantity = AccountRules.CONNECTION_BONUS,
            giftDescription = "For joining Marsh Friends",
            isAdmin = true,
            createdDate = utcNow(),
        });
    }
}
