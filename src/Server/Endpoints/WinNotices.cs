using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Tells players of other players' big wins; there are none to tell of yet.</summary>
internal sealed class WinNotices(Database database)
{
    public void Map(GameRoutes routes) =>
        routes.Post("/winNotification/WinNotifs", async http =>
        {
            var form = await Requests.Form(http);
            var isElsewhere = await database.Run(sql => Players.IsElsewhere(sql, form.guid, form.deviceId!));
            return new GuidResponse
            {
                guid = isElsewhere ? "-101" : form.guid,
                deviceId = form.deviceId,
                pdJson = Json.Write(Array.Empty<WinNotif>()),
            };
        });
}
