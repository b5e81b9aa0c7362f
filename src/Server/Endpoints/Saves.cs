using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Takes players' records and answers with all that the game asked for.</summary>
internal sealed class Saves(
    Database database, Tuning tuning, Promotions promotions, Gifts gifts, Prizes prizes, Scores scores, Listing listing,
    Func<DateTime> utcNow)
{
    /// <summary>No record can claim more, so that the versions after it still fit into the reply.</summary>
    private const long HighestVersion = 1_000_000_000;

    private const string EmptySave = "-3";

    public void Map(GameRoutes routes) =>
        routes.Post("/saves/put2", async http =>
        {
            var upload = SaveUpload.FromBytes(await Requests.Body(http))
                ?? throw new BadHttpRequestException("the upload is too short");
            if (upload.record.Length == 0)
                return EmptySave;
            var record = SavedRecord.Read(upload);
            var reply = await database.Run(sql => Exchange(sql, upload, record));
            if (reply == null)
                return Players.Elsewhere;
            if (upload.tuning)
                reply.t = tuning.For(record.DeviceId);
            var odds = reply.t?._dynamicTuningInfo;
            if (odds?.Length > 0)
                reply.dt = odds;
            if (upload.piggyBank)
                reply.b = tuning.PiggyBank(record.Level);
            if (upload.reelStops)
                reply.ri = tuning.ReelStops();
            return reply;
        });

    // null: the player's account lives on another device
    private SaveResponse? Exchange(Sql sql, SaveUpload upload, SavedRecord record)
    {
        var reply = new SaveResponse { deviceId = record.DeviceId, rid = record.RequestId };
        if (record.Guid.Length == 0)
        {
            reply.gr = Offer(sql, Players.OfDevice(sql, record.DeviceId), record.DeviceId);
            reply.saveVersion = (int)sql.One<long>("SELECT version FROM players WHERE guid = $1", reply.gr.guid);
            // A newcomer's next save is a minute away, and his welcome must not wait for it.
            if (upload.gifts && !reply.gr.hasData)
                reply.gi = gifts.Waiting(sql, reply.gr.guid!);
            return reply;
        }
        if (Players.IsElsewhere(sql, record.Guid, record.DeviceId))
            return null;
        // The player says which record counts when a run begins with older files than ours, and whenever another
        // device has saved since. That one's versions are a leap ahead, and failed uploads make up for less than half.
        var versions = upload.firstSave ? 1 : SaveResponse.VERSIONS_BETWEEN_DEVICES / 2;
        var isForced = Admin.TakeForcedSync(sql, record.Guid);
        if (isForced || IsBehind(sql, record, versions))
        {
            reply.saveVersion = SaveResponse.SERVER_HAS_NEWER_SAVE;
            reply.gr = Offer(sql, record.Guid, record.DeviceId);
            return reply;
        }
        reply.saveVersion = (int)Keep(sql, upload, record);
        var haveScoresMoved = Belongings.Move(sql, record, gifts, prizes);
        if (haveScoresMoved)
            scores.Forget();
        promotions.Meet(sql, record.Guid);
        if (upload.promotions > 0)
            reply.p = promotions.For(sql, record, upload.promotions);
        if (upload.tournaments)
            reply.tl = listing.For(sql, record.Guid, record.Level, joinedKeys: []);
        if (upload.gifts)
            reply.gi = gifts.Waiting(sql, record.Guid);
        return reply;
    }

    // Whether the player's record here is newer than the sent one by that many versions or more.
    private static bool IsBehind(Sql sql, SavedRecord record, int versions)
    {
        var newer = sql.Rows("SELECT 1 FROM players WHERE guid = $1 AND json IS NOT NULL AND record_version >= $2",
            record.Guid, record.Version + versions);
        return newer.Count > 0;
    }

    private GuidResponse Offer(Sql sql, string guid, string deviceId)
    {
        var saved = Players.Saved(sql, guid);
        return new GuidResponse
        {
            guid = guid,
            hasData = saved != null,
            deviceId = deviceId,
            pdJson = saved,
            date = utcNow(),
        };
    }

    private static long Keep(Sql sql, SaveUpload upload, SavedRecord record)
    {
        var row = sql.Rows("SELECT version, checksum FROM players WHERE guid = $1", record.Guid).FirstOrDefault();
        if (row == null)
            Players.Bind(sql, record.Guid, record.DeviceId);
        var version = Sql.Get<long>(row?[0]);
        var isCopy = (string?)row?[1] == upload.checksum;
        // a request that got lost on the way must not undo the saves that overtook it
        var isLate = IsBehind(sql, record, versions: 1);
        if (isCopy || isLate)
            return version;

        var sent = Math.Clamp(record.Version, -1, HighestVersion);
        version = Math.Max(version, sent) + 1;
        sql.Run("UPDATE players SET version = $2, record_version = $3, checksum = $4, json = $5 WHERE guid = $1",
            record.Guid, version, sent, upload.checksum, upload.record);
        return version;
    }
}
