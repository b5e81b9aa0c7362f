using System.Globalization;
using Microsoft.Extensions.FileProviders;

namespace Quillmarsh.Server;

/// <summary>Serves the version file, and what games download from one folder: bundles and pictures.</summary>
internal static class ContentHost
{
    public static void Map(WebApplication app, GameServerOptions options)
    {
        var folder = options.HostedFolder;
        app.MapGet("/version-android2-prod.txt", () => Version(options));
        if (!Directory.Exists(folder))
            return;
        app.UseStaticFiles(new StaticFileOptions
        {
            FileProvider = new PhysicalFileProvider(Path.GetFullPath(folder)),
            ServeUnknownFileTypes = true,
        });
    }

    // The required version and the one on offer. A game that can't read them takes itself for offline.
    private static string Version(GameServerOptions options)
    {
        var file = options.VersionFile ?? Path.Combine(options.ContentFolder, "version.txt");
        return TuningFiles.Rows(file, ReadVersions, options.Log).FirstOrDefault("0,0");
    }

    private static string ReadVersions(string line)
    {
        var versions = Array.ConvertAll(line.Split(','), number => byte.Parse(number, CultureInfo.InvariantCulture));
        if (versions.Length != 2)
            throw new FormatException("two numbers were expected");
        return $"{versions[0]},{versions[1]}";
    }
}
