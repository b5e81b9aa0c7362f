/*
 * Serves a small social network over HTTP: login and logout work on accounts, while profile,
 * permission and people requests pass through one token check before any answer is built. Those
 * answers carry picture addresses that lead back to this server, where portraits are read from the
 * hosted folder. Account lookups go through the database's queue.
 */
using System.Text.Json;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>
/// Plays the social network: logins, profiles and portraits. Tokens travel in forms, never in an address.
/// </summary>
internal sealed class PracticeNetwork(Database database, Accounts accounts, string? hostedFolder)
{
    public void Map(WebApplication app, GameRoutes routes)
    {
        routes.Post("/social/login", async http =>
        {
            var field = await Requests.Fields(http);
            // A missing, non-numeric or out-of-range portrait becomes null instead of failing the
            // login; with N portraits, N itself is already too high.
            var hasPortrait = int.TryParse(field("portrait"), out var chosen)
                && chosen is >= 0 and < AccountRules.PORTRAITS;
            int? portrait = hasPortrait ? chosen : null;
            return await accounts.LogIn(field("name") ?? "", field("password") ?? "", portrait, field("guid"));
        });
        routes.Post("/social/logout", async http =>
        {
            var field = await Requests.Fields(http);
            var token = field("access_token");
            await database.Run(sql => Accounts.LogOut(sql, token));
            return "0";
        });
        routes.Post("/social/me",
            http => Answer(http, me => new { id = me.Id, first_name = me.Name, picture = PictureOf(http, me.Id) }));
        string[] permissions = ["public_profile", "email"];
        var granted = Array.ConvertAll(permissions, permission => new { permission, status = "granted" });
        routes.Post("/social/me/permissions",
            http => Answer(http, _ => new { data = granted }));
        // The id is echoed into the picture address without a lookup, so an unknown one gets an
        // answer too.
        routes.Post("/social/people/{id}",
            http => Answer(http, _ => new { picture = PictureOf(http, (string)http.Request.RouteValues["id"]!) }));
        app.MapGet("/social/picture", Portrait);
    }

    private static object PictureOf(HttpContext http, string id)
    {
        // The address repeats the scheme and host that the caller used, so it leads back the same
        // way.
        var server = $"{http.Request.Scheme}://{http.Request.Host}";
        return new { data = new { url = $"{server}/social/picture?id={Uri.EscapeDataString(id)}" } };
    }

    private async Task<object> Answer(HttpContext http, Func<Account, object> answer)
    {
        var field = await Requests.Fields(http);
        var token = field("access_token");
        // An unknown token ends the request with status 401 before the answer is built.
        var me = await database.Run(sql => Accounts.OfToken(sql, token))
            ?? throw new BadHttpRequestException("no login gave out this token", StatusCodes.Status401Unauthorized);
        return JsonSerializer.Serialize(answer(me));
    }

    // Whoever has no account looks like the guest that the game would show.
    private async Task<IResult> Portrait(string id)
    {
        var name = await database.Run(sql => Accounts.Find(sql, id)) is { } account
            ? $"guest-{account.Portrait}"
            : Guests.PictureName(id);
        // The path must be absolute, since Results.File looks up a relative one under the web
        // root.
        var file = Path.GetFullPath(Path.Combine(hostedFolder ?? "", "portraits", name + ".png"));
        return File.Exists(file) ? Results.File(file, "image/png") : Results.NotFound();
    }
}
