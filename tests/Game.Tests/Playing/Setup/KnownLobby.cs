using System.Text.RegularExpressions;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

/// <summary>
/// The server's files with only those machines in the lobby that tests count on; a new one upsets none.
/// </summary>
internal static partial class KnownLobby
{
    public static readonly string[] Machines =
        ["halvenrun", "ostrelay", "dunescope", "luckylantern", "kettlemere", "rimerail", "emberloaf", "millwend",
            "motharia", "whalewick", "vesko"];

    /// <summary>One copy for all tests of a run.</summary>
    public static string Folder { get; } = Make();

    private static string Make()
    {
        var copy = Directory.CreateTempSubdirectory("quillmarsh-lobby-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(copy, recursive: true);
        // Only its content is wanted, and no server runs.
        var content = new GameServerOptions { DataFile = "" }.CopyContentTo(copy);
        var list = Path.Combine(content, "tuning", "_gameSettingsThemeData.txt");
        var known = Entry().Replace(File.ReadAllText(list),
            entry => Machines.Contains(entry.Groups["id"].Value) ? entry.Value : "");
        File.WriteAllText(list, known);
        // Tests play a new machine too, and where the server draws the stops it must know the number of its reels.
        File.AppendAllLines(Path.Combine(content, "reels.txt"),
            MachineFeatures.Ids.Except(Machines).Select(id => $"{id}, 5"));
        return content;
    }

    [GeneratedRegex(@"^(?<id>\w+).*\nbetOverrides:.*\ndefaultbet:.*\nunlock:.*\n?", RegexOptions.Multiline)]
    private static partial Regex Entry();
}
