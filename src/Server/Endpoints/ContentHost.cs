using Microsoft.Extensions.FileProviders;

namespace Quillmarsh.Server;

/// <summary>Serves the version file and what games download: bundles and pictures, by their path below one folder.</summary>
internal static class ContentHost
{
    public static void Map(WebApplication app, GameServerOptions options)
    {
        var folder = options.HostedFolder;
        // required and offered version; games refuse more than eight characters
        app.MapGet("/version-android2-prod.txt", () => File.ReadAllText(options.VersionFile ?? Path.Combine(options.ContentFolder, "version.txt")).Trim());
        if (!Directory.Exists(folder))
            return;
        app.UseStaticFiles(new StaticFileOptions
        {
            FileProvider = new PhysicalFileProvider(Path.GetFullPath(folder)),
            ServeUnknownFileTypes = true,
        });
    }
}
