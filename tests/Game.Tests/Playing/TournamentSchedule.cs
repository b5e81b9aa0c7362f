using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

internal static class TournamentSchedule
{
    /// <summary>Gives a server that is yet to start a copy of its content, in a folder of the test's, that announces these tournaments.</summary>
    public static void Announce(this GameServerOptions options, string folder, string tournaments)
    {
        var content = Path.Combine(folder, "content");
        foreach (var file in Directory.GetFiles(options.ContentFolder, "*", SearchOption.AllDirectories))
        {
            var copy = file.Replace(options.ContentFolder, content);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, true);
        }
        File.WriteAllText(Path.Combine(content, "tournaments", "tournaments.txt"), tournaments);
        (options.ContentFolder, options.HasTournaments) = (content, true);
    }
}
