using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

internal static class TournamentSchedule
{
    /// <summary>
    /// Lets a server that is yet to start announce these tournaments, from a copy of its content. Their first rank gets
    /// a fifth of the pool.
    /// </summary>
    public static void Announce(this GameServerOptions options, string folder, string tournaments)
    {
        var content = options.CopyContentTo(folder);
        File.WriteAllText(options.TournamentsFile, tournaments);
        File.WriteAllText(Path.Combine(content, "tournaments", "payouts.txt"), "1, 20\n2, 12\n3-30, 2");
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
