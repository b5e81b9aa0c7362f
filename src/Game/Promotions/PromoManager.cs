using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The server's promotions.</summary>
public partial class PromoManager : Component
{
    public static PromoManager? instance;

    /// <summary>A reply with or without promotions has arrived.</summary>
    public bool _checkedPromos;

    public event Action? _onCheckedForActivePromos;

    public void OnCheckedForActivePromos() => _onCheckedForActivePromos.Raise();

    public static bool _allPromosDownloaded => DownloadManager.instance.SourceIsReady(DownloadRequestSource.PromoDownload);

    protected override void OnCreated() => instance = this;

    /// <summary>Asks the server for promotions at once.</summary>
    public static void RefreshPromos()
    {
        Logger.Log("Grabbing new promos from the server with our current promo save");
        ResetCheckTime();
        DataPersister.instance.SaveData(true);
    }
}
