using System.Text;

namespace Quillmarsh.Engine;

/// <summary>
/// One transfer that a routine can wait for. It begins at once and gives up when no byte of the answer has come for the
/// time-out.
/// </summary>
public sealed class WebRequest : IWait, IDisposable
{
    private readonly CancellationTokenSource _giveUp = new();
    private readonly Lock _ending = new();
    private volatile bool _done;

    private WebRequest()
    {
    }

    /// <summary>Tells of each transfer as it sets out; who steps the clock by hand can wait for it here.</summary>
    public static event Action<WebRequest>? Began;

    public required string Url { get; init; }
    public bool IsDone => _done;

    /// <summary>Share of the body that has arrived, 0..1.</summary>
    public float Progress { get; internal set; }

    /// <summary>The answer's status; 0 while there is none.</summary>
    public int Status { get; private set; }

    /// <summary>What went wrong, or null; a status of 400 and above counts.</summary>
    public string? Error { get; private set; }

    /// <summary>The received bytes; empty until done.</summary>
    public byte[] Bytes { get; private set; } = [];

    /// <summary>The received bytes as UTF-8 text without a byte-order mark.</summary>
    public string Text =>
        field ??= Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Bytes.AsSpan(3) : Bytes);

    /// <summary>Fetches an http, https or file address.</summary>
    public static WebRequest Get(string url, float timeout = 60) => Start(url, timeout, body: null);

    public static WebRequest PostForm(
        string url, IEnumerable<KeyValuePair<string, string>> fields, float timeout = 60) =>
        Start(url, timeout, new FormUrlEncodedContent(fields));

    public static WebRequest Post(string url, byte[] body, float timeout = 60) =>
        Start(url, timeout, new ByteArrayContent(body));

    /// <summary>Gives the transfer up; it counts as done, with an error.</summary>
    public void Cancel() => End(0, "cancelled", []);

    public void Dispose() => Cancel();

    internal CancellationToken GivenUp => _giveUp.Token;

    /// <summary>Sets the outcome; whatever comes later is too late.</summary>
    internal void End(int status, string? error, byte[] bytes)
    {
        lock (_ending)
        {
            if (_done)
                return;
            Status = status;
            Error = error;
            Bytes = bytes;
            if (error == null)
                Progress = 1;
            // Readers on the main thread see the rest complete once they see this.
            _done = true;
        }
        _giveUp.Cancel();
    }

    private static WebRequest Start(string url, float timeout, HttpContent? body)
    {
        var request = new WebRequest { Url = url };
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address))
            request.End(0, $"\"{url}\" is no address", []);
        else
            _ = Task.Run(() => Transfer.Run(request, address, body, timeout));
        Began?.Invoke(request);
        return request;
    }
}
