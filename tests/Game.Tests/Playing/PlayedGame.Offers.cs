namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>Starts as a player who has been here before and whom the server sends its promotions; with names, only those.</summary>
    public void StartWithOffers(params string[] only)
    {
        Start();
        Quit();
        if (only.Length > 0)
            KeepOffers(only);
        ServerOptions.SendsPromotions = true;
        ComeBackAfter(TimeSpan.FromHours(1));
    }

    /// <summary>Ends the run, lets time pass on every clock, and starts again.</summary>
    public void ComeBackAfter(TimeSpan time)
    {
        Quit();
        _launchDate += time;
        Start();
    }

    /// <summary>Lets time pass on every clock while the game runs.</summary>
    public void Linger(TimeSpan time) => _launchDate += time;

    /// <summary>Waits for the window of the promotion with that id.</summary>
    public FullScreenPromo Offer(string id)
    {
        var window = Window<FullScreenPromo>();
        Assert.Equal(id, window._promo._info._id);
        return window;
    }

    /// <summary>Gives the server a copy of its files, which a test may change.</summary>
    public string OwnServerFiles()
    {
        var (shipped, own) = (ServerOptions.ContentFolder, Path.Combine(_folder, "server", "own"));
        foreach (var file in Directory.GetFiles(shipped, "*", SearchOption.AllDirectories))
            File.Copy(file, Path.Combine(Directory.CreateDirectory(Path.GetDirectoryName(file)!.Replace(shipped, own)).FullName, Path.GetFileName(file)));
        StopServer();
        ServerOptions.ContentFolder = own;
        StartServer();
        return own;
    }

    private void KeepOffers(string[] ids)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(OwnServerFiles(), "promos")).Where(file => !ids.Contains(Path.GetFileNameWithoutExtension(file))))
            File.Delete(file);
    }
}
