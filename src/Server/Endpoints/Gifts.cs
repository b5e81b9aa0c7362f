using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Keeps the gifts that wait for players; one that was claimed never comes again.</summary>
internal sealed class Gifts(Database database, GiftList list, Prizes prizes, Func<DateTime> utcNow)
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
                // The two gifts of a prize are paid together, and a game never claims one that holds nothing.
                var key = Tournament.GetTournamentKeyFromGift(new() { giftGuid = form.giftGuid });
                if (key != form.giftGuid)
                    sql.Run("""
                        UPDATE gifts SET claimed = 1 WHERE guid = $1 AND gift_guid IN ($2 || '-coin', $2 || '-xp')
                        """, form.guid, key);
                return false;
            });
            // The game looks for the gift's id in the player's place.
            return new GuidResponse
            {
                guid = isElsewhere ? Players.Elsewhere : form.giftGuid,
                deviceId = form.deviceId,
            };
        });

    /// <summary>Puts a gift into a player's box, unless it was there before.</summary>
    public static void Give(Sql sql, FreeGifts gift) =>
        sql.Run("INSERT OR IGNORE INTO gifts (guid, gift_guid, json) VALUES ($1, $2, $3)",
            gift.guid, gift.giftGuid, Json.Write(gift));

    /// <summary>One gift that the player has not claimed; null when there is none.</summary>
    public static FreeGifts? Find(Sql sql, string guid, string giftGuid)
    {
        var json = sql.One<string>(
            "SELECT json FROM gifts WHERE guid = $1 AND gift_guid = $2 AND claimed = 0", guid, giftGuid);
        return Json.TryRead<FreeGifts>(json, out var gift) ? gift : null;
    }

    /// <summary>The gifts that the player has not claimed, prizes of finished tournaments included.</summary>
    public FreeGiftResponse Waiting(Sql sql, string guid)
    {
        var results = prizes.Settle(sql, guid);
        var gifts = list.For(sql, guid).DistinctBy(gift => gift.giftGuid)
            .Where(gift => !IsKept(sql, guid, gift))
            .ToList();
        foreach (var row in sql.Rows("SELECT json FROM gifts WHERE guid = $1 AND claimed = 0", guid))
        {
            if (!Json.TryRead<FreeGifts>((string?)row[0], out var gift) || IsHeldBack(gift!))
                continue;
            var isDue = !gift!.isTournament || results.ContainsKey(Tournament.GetTournamentKeyFromGift(gift));
            if (isDue)
                gifts.Add(gift);
        }
        return new FreeGiftResponse { freeGifts = gifts, json = results.Count > 0 ? Json.Write(results) : null };
    }

    // A listed gift is kept only from its claim on, or once it has moved to an account with its player.
    private static bool IsKept(Sql sql, string guid, FreeGifts gift) =>
        sql.Rows("SELECT 1 FROM gifts WHERE guid = $1 AND gift_guid = $2", guid, gift.giftGuid).Count > 0;

    // a jackpot is first offered on the machine; from the box as well, it could be taken twice
    private bool IsHeldBack(FreeGifts gift) =>
        gift.isProgressive
            // a later date is from a clock that was ahead
            && gift.createdDate <= utcNow()
            && utcNow() < gift.createdDate.AddSeconds(Jackpots.SecondsToCollect);
}
