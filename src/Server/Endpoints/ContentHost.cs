using Microsoft.Extensions.FileProviders;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Serves the version file and what games download: bundles and pictures, by their path below one folder.</summary>
internal static class ContentHost
{
    public static void Map(WebApplication app, string? folder)
    {
        // required and offered version; games refuse more than eight characters
        app.MapGet("/version-android2-prod.txt", () => $"{DataVersion.CURRENT},{DataVersion.CURRENT}");
        if (!Directory.Exists(folder))
            return;
        app.UseStaticFiles(new StaticFileOptions
        {
            FileProvider = new PhysicalFileProvider(Path.GetFullPath(folder)),
            ServeUnknownFileTypes = true,
        });
    }
}
