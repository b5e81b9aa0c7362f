using Microsoft.Extensions.FileProviders;

namespace Quillmarsh.Server;

/// <summary>Pages that players open in a browser; nothing from their address gets into them.</summary>
internal static class Pages
{
    public static void Map(WebApplication app, string contentFolder)
    {
        var folder = Path.GetFullPath(Path.Combine(contentFolder, "pages"));
        app.MapGet("/friendInvite/invite", () => Page("invite.html"));
        app.MapGet("/store-link", () => Page("store.html"));
        app.UseStaticFiles(new StaticFileOptions
        {
            FileProvider = new PhysicalFileProvider(folder),
            RequestPath = "/pages",
        });

        IResult Page(string name) => Results.File(Path.Combine(folder, name), "text/html; charset=utf-8");
    }
}
