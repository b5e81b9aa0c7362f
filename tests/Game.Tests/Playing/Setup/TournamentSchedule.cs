using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

internal static class TournamentSchedule
{
    /// <summary>Lets a server that is yet to start announce these tournaments, from a copy of its content.</summary>
    public static void Announce(this GameServerOptions options, string folder, string tournaments)
    {
        options.CopyContentTo(folder);
        File.WriteAllText(options.TournamentsFile, tournaments);
        options.HasTournaments = true;
    }

    /// <summary>Lets the server read a copy of its files, and answers where that is.</summary>
    public static string CopyContentTo(this GameServerOptions options, string folder)
    {
        var content = Path.Combine(folder, "content");
        foreach (var file in Directory.GetFiles(options.ContentFolder, "*", SearchOption.AllDirectories))
        {
            var copy = file.Replace(options.ContentFolder, content);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, true);
        }
        options.ContentFolder = content;
        return content;
    }
}
