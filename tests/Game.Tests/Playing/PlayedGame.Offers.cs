namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>Starts as a player who was here before and gets the promotions; with names, only those.</summary>
    public void StartWithOffers(params string[] only)
    {
        Start();
        Record.numSessions = 2;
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
        SkipTime(time);
        Start();
    }

    /// <summary>Waits for the window of the promotion with that id.</summary>
    public FullScreenPromo Offer(string id)
    {
        var window = Window<FullScreenPromo>();
        Assert.Equal(id, window._promo._info._id);
        return window;
    }

    /// <summary>Lets the server forget all promotions but those.</summary>
    public void KeepOffers(string[] ids)
    {
        StopServer();
        var content = ServerOptions.CopyContentTo(Path.Combine(_folder, "server", "offers"));
        foreach (var file in Directory.GetFiles(Path.Combine(content, "promos")))
            if (!ids.Contains(Path.GetFileNameWithoutExtension(file)))
                File.Delete(file);
        StartServer();
    }
}
