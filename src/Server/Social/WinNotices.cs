using System.Globalization;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Tells players of others' great wins: those that games have reported, and the house's guests'.</summary>
internal sealed class WinNotices(Database database, HouseWinners house, Func<DateTime> utcNow)
{
    private const int MostKept = 200, MostTold = 5, MostBets = 100_000;

    public const string Tables = """
        CREATE TABLE IF NOT EXISTS wins (
            guid TEXT NOT NULL,
            reported TEXT NOT NULL,
            machine TEXT NOT NULL,
            coins INTEGER NOT NULL,
            kind INTEGER NOT NULL,
            second INTEGER NOT NULL,
            UNIQUE (guid, reported, coins)
        ) STRICT;
        """;

    public void Map(GameRoutes routes) =>
        routes.Post("/winNotification/WinNotifs", async http =>
        {
            var form = await Requests.Form(http);
            // The time of the newest win that the player knows comes in the place of a social account.
            _ = DateTime.TryParse(form.snId, CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var since);
            var reported = await database.Run(sql => Players.IsElsewhere(sql, form.guid, form.deviceId!)
                ? null
                : Reported(sql, form.guid, since));
            var told = reported?.Concat(house.Between(since, utcNow())).Take(MostTold).ToArray();
            // The wins go out in the place of a save.
            return new GuidResponse
            {
                guid = told == null ? Players.Elsewhere : form.guid,
                deviceId = form.deviceId,
                pdJson = Json.Write(told ?? []),
            };
        });

    /// <summary>Keeps the great wins among a batch of events.</summary>
    public async Task Record(byte[] batch)
    {
        if (!Json.TryRead<Report[]>(System.Text.Encoding.UTF8.GetString(batch), out var reports) || reports == null)
            return;
        foreach (var report in reports)
        {
            if (report?.IsGreatWin == true)
                await database.Run(sql => Keep(sql, report));
        }
    }

    private int Keep(Sql sql, Report report)
    {
        sql.Run("""
            INSERT OR IGNORE INTO wins SELECT guid, $3, $4, $5, $6, $7 FROM players WHERE guid = $1 AND device_id = $2
            """,
            report.playerGuid, report.deviceId, report.date, report.machine, report.Coins, (int)report.Kind,
            utcNow().Ticks / TimeSpan.TicksPerSecond);
        return sql.Run("DELETE FROM wins WHERE rowid <= (SELECT MAX(rowid) FROM wins) - $1", MostKept);
    }

    private static List<WinNotif> Reported(Sql sql, string? reader, DateTime since)
    {
        List<WinNotif> notices = [];
        var wins = sql.Rows("""
            SELECT guid, machine, coins, kind, second FROM wins WHERE guid IS NOT $1 AND second > $2
            ORDER BY rowid DESC LIMIT $3
            """, reader, since.Ticks / TimeSpan.TicksPerSecond, MostTold);
        foreach (var row in wins)
        {
            var winner = (string)row[0]!;
            var (name, socialId) = Players.Face(sql, winner);
            notices.Add(new()
            {
                fbId = socialId == "" ? PublicId.Of(winner) : socialId,
                name = name,
                machine = (string)row[1]!,
                win = (ulong)(long)row[2]!,
                type = (NotifType)(long)row[3]!,
                timestamp = new DateTime((long)row[4]! * TimeSpan.TicksPerSecond, DateTimeKind.Utc),
            });
        }
        return notices;
    }

    /// <summary>What matters here of an event.</summary>
    private sealed class Report
    {
        public string? evt { get; set; }
        public string? playerGuid { get; set; }
        public string? deviceId { get; set; }
        public string? machine { get; set; }
        public string? date { get; set; }
        public double bet { get; set; }
        public double win { get; set; }
        public double coin_source { get; set; }

        /// <summary>Whether others shall hear of it; a game may send anything in place of names and dates.</summary>
        public bool IsGreatWin => Kind != NotifType.None && machine?.Length is > 0 and < 32 && date?.Length < 64;

        /// <summary>The coins of a spin's win, or those of free spins or a bonus game.</summary>
        public long Coins => (long)(evt switch
        {
            "win_freq" => win,
            "feature_win" => coin_source,
            _ => 0,
        });

        public NotifType Kind => (Coins / bet) switch
        {
            > MostBets or < 10 or double.NaN => NotifType.None,
            >= 50 => NotifType.Epic,
            >= 25 => NotifType.Mega,
            _ => NotifType.Big,
        };
    }
}
