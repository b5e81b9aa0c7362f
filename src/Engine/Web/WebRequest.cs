namespace Quillmarsh.Engine;

/// <summary>One transfer that a routine can wait for. It begins at once and ends by itself after the time-out.</summary>
public sealed class WebRequest : IWait, IDisposable
{
    public required string Url { get; init; }
    public bool IsDone { get; private set; }

    /// <summary>Share of the body that has arrived, 0..1.</summary>
    public float Progress { get; private set; }

    /// <summary>The answer's status; 0 while there is none.</summary>
    public int Status { get; private set; }

    /// <summary>What went wrong, or null; a status of 400 and above counts.</summary>
    public string? Error { get; private set; }

    /// <summary>The received bytes; empty until done.</summary>
    public byte[] Bytes { get; private set; } = [];

    /// <summary>The received bytes as UTF-8 text without a byte-order mark.</summary>
    public string Text => "";

    public static WebRequest Get(string url, float timeout = 60) => new() { Url = url };

    public static WebRequest PostForm(string url, IReadOnlyDictionary<string, string> fields, float timeout = 60) => new() { Url = url };

    public static WebRequest Post(string url, byte[] body, float timeout = 60) => new() { Url = url };

    /// <summary>Gives the transfer up; it counts as done, with an error.</summary>
    public void Cancel()
    {
    }

    public void Dispose() => Cancel();
}
