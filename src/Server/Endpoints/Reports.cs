/*
 * Stores reports in one table and trims their kind after each insert. Profiles arrive in a form
 * and go straight to Keep; events and logs are raw bodies that KeepChecked compares with the
 * checksum in front of them, and events go on to the win notices as well.
 */
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Keeps what games report about themselves: profiles, events and log dumps, the newest of each.</summary>
internal sealed class Reports(Database database, WinNotices wins)
{
    private const int MostOfAKind = 1000, MostBytesOfAKind = 4 * Requests.LargestBody;

    public void Map(GameRoutes routes)
    {
        routes.Post("/utd/user", async http =>
        {
            var form = await Requests.Form(http);
            await Keep("profile", Encoding.UTF8.GetBytes(form.json ?? ""));
            return "0";
        });

        // version, administrator flag, checksum, events
        routes.Post("/utd/event3", http => KeepChecked(http, "events", start: 2));

        // version, checksum, log
        routes.Post("/logs/postLog2", http => KeepChecked(http, "log", start: 1));
    }

    private async Task<object> KeepChecked(HttpContext http, string kind, int start)
    {
        var body = await Requests.Body(http);
        // The checksum fills the bytes from start to end - 1 and the report the rest, so a body
        // that stops after its checksum is refused too.
        var end = start + ValidatingMessage.CONST_CHECKSUM_LENGTH;
        if (body.Length <= end
            || SimpleHash.HashConstantLength(body.AsSpan(end)) != Encoding.UTF8.GetString(body, start, end - start))
            throw new BadHttpRequestException("the report does not fit its checksum");
        var json = body[end..];
        await Keep(kind, json);
        if (kind == "events")
            await wins.Record(json);
        return "0";
    }

    /// <summary>
    /// Gives the number of reports deleted. Counts and sizes add up from the newest down, so with
    /// 1001 small profiles the count passes 1000 at the oldest and only that one goes; when neither
    /// limit is passed, MAX is NULL and nothing is deleted.
    /// </summary>
    private Task<int> Keep(string kind, byte[] json) => database.Run(sql =>
    {
        sql.Run("INSERT OR IGNORE INTO reports (kind, checksum, json) VALUES ($1, $2, $3)",
            kind, SimpleHash.HashConstantLength(json), json);
        // The newest report that is one too many, or too much, goes with all before it.
        return sql.Run("""
            DELETE FROM reports WHERE kind = $1 AND number <= (
                SELECT MAX(number) FROM (
                    SELECT number, COUNT(*) OVER newest AS reports, SUM(LENGTH(json)) OVER newest AS bytes
                    FROM reports WHERE kind = $1 WINDOW newest AS (ORDER BY number DESC))
                WHERE reports > $2 OR bytes > $3)
            """, kind, MostOfAKind, MostBytesOfAKind);
    });
}
