namespace Quillmarsh.Game;

/// <summary>What one asking part wants to hear of a download; it replaces the callbacks that it needs.</summary>
public class DownloadRequestCallbackGroup
{
    public Action<DownloadRequest> _startedDownloadCb = _ => { };

    /// <summary>The file is there; false rejects it, and it is fetched again.</summary>
    public Func<DownloadRequest, bool> _successCb = _ => true;

    public Action<DownloadRequest> _assetBundleLoadedCb = _ => { };

    /// <summary>The file was given up for good.</summary>
    public Action<DownloadRequest> _errorCb = _ => { };

    /// <summary>Progress in percent.</summary>
    public Action<int> _statusCb = _ => { };
}
