using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Keeps the gifts that wait for players; one that was claimed never comes again.</summary>
internal sealed class Gifts(Database database)
{
    public void Map(GameRoutes routes) =>
        routes.Post("/gifts/claimGift", async http =>
        {
            var form = await Requests.Form(http);
            if (string.IsNullOrEmpty(form.guid) || string.IsNullOrEmpty(form.giftGuid))
                throw new BadHttpRequestException("the form names no player or no gift");
            var isElsewhere = await database.Run(sql =>
            {
                if (Players.IsElsewhere(sql, form.guid, form.deviceId!))
                    return true;
                sql.Run("""
                    INSERT INTO gifts (guid, gift_guid, claimed) VALUES ($1, $2, 1)
                    ON CONFLICT (guid, gift_guid) DO UPDATE SET claimed = 1
                    """, form.guid, form.giftGuid);
                return false;
            });
            return new GuidResponse { guid = isElsewhere ? "-101" : form.giftGuid, deviceId = form.deviceId };
        });

    /// <summary>Puts a gift into a player's box, unless it was there before.</summary>
    public static void Give(Sql sql, FreeGifts gift) =>
        sql.Run("INSERT OR IGNORE INTO gifts (guid, gift_guid, json) VALUES ($1, $2, $3)", gift.guid, gift.giftGuid, Json.Write(gift));

    /// <summary>The gifts that the player has not claimed.</summary>
    public static FreeGiftResponse Waiting(Sql sql, string guid)
    {
        var waiting = new FreeGiftResponse { freeGifts = [] };
        foreach (var row in sql.Rows("SELECT json FROM gifts WHERE guid = $1 AND claimed = 0", guid))
            if (Json.TryRead<FreeGifts>((string?)row[0], out var gift))
                waiting.freeGifts.Add(gift!);
        return waiting;
    }
}
