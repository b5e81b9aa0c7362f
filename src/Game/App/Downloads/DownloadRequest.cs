using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One file that is being fetched or has been, who asked for it, and what was made of it.</summary>
public partial class DownloadRequest
{
    public WebRequest? _www;
    public string _filename = "";

    /// <summary>Where the file lies in the cache.</summary>
    public string _path = "";

    public string? _error;
    public string _theme = "";

    /// <summary>The asker's own tag.</summary>
    public string _userData = "";

    public DownloadFlags _flags;
    public bool _externalHosted;

    /// <summary>The file came with the game.</summary>
    public bool _isLocal;

    /// <summary>The file is in the cache and whole.</summary>
    public bool _complete;

    public bool _isDownloading;

    /// <summary>No further try will be made; whoever still wants the file asks anew.</summary>
    public bool _isGivenUp;

    public int _retryCount;

    /// <summary>What each part wants to hear, in the order in which the parts first asked.</summary>
    public readonly OrderedDictionary<DownloadRequestSource, DownloadRequestCallbackGroup> _callbacks = [];

    /// <summary>The picture is ready; each subscriber hears of it once.</summary>
    private event Action<DownloadRequest>? _cbLoaded;

    /// <summary>The picture leaves the memory.</summary>
    private event Action<DownloadRequest>? _cbUnloaded;

    /// <summary>Names the file in log lines.</summary>
    public string _What
    {
        get
        {
            if (_theme.IsNotEmpty()) return _theme;
            if (_userData.IsNotEmpty()) return _userData;
            return _path.IsNotEmpty() ? _path : "NULL";
        }
    }

    public bool HasFlag(DownloadFlags flag) => (_flags & flag) == flag;

    public bool HasSourceCallback(DownloadRequestSource source) => _callbacks.ContainsKey(source);

    public string GetDownloadUrl() => _externalHosted ? _filename : $"{RemoteSaves.VERSION_HOST}/{_filename}";

    /// <summary>Begins the transfer. Content is never taken over an open line, except from this very machine.</summary>
    public WebRequest Fetch(float timeout)
    {
        var url = GetDownloadUrl();
        var isSafe = Uri.TryCreate(url, UriKind.Absolute, out var address)
            && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback);
        if (isSafe) return WebRequest.Get(url, timeout);
        Logger.LogError("not an https address: " + url);
        // without an address it fails like any other transfer
        return WebRequest.Get("", timeout);
    }

    /// <summary>Whether anybody still waits for the picture.</summary>
    public bool HasListeners => _cbLoaded != null;

    /// <summary>Adds callbacks, each at most once.</summary>
    public void Listen(Action<DownloadRequest>? loaded, Action<DownloadRequest>? unloaded)
    {
        Ignore(loaded, unloaded);
        _cbLoaded += loaded;
        _cbUnloaded += unloaded;
    }

    public void Ignore(Action<DownloadRequest>? loaded, Action<DownloadRequest>? unloaded)
    {
        _cbLoaded -= loaded;
        _cbUnloaded -= unloaded;
    }

    public void RunCbLoaded()
    {
        var loaded = _cbLoaded;
        _cbLoaded = null;
        loaded.Raise(this);
    }

    public void RunCbUnloaded() => _cbUnloaded.Raise(this);
}
