namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>Changes the content host's version file, and lets the game look at it.</summary>
    public void PublishVersions(string requiredAndOffered)
    {
        // A folder of this game's own, since other tests read the shared one.
        ServerOptions.VersionFile = Path.Combine(_folder, "version.txt");
        File.WriteAllText(ServerOptions.VersionFile, requiredAndOffered);
        // The game looks at most every four seconds.
        Wait(4.2);
        RemoteSaves.instance!.CheckConnection();
        Wait(1);
    }
}
