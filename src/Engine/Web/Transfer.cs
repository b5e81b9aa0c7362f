/*
 * Run reads a file or sends a request over HTTP, and reports the outcome through the request's
 * End, which keeps only the first one. The time-out measures silence: Send calls back for each
 * piece of the body, and that starts the waiting time anew. Reading a file has no such call, so it
 * must finish within one time-out.
 */
namespace Quillmarsh.Engine;

/// <summary>Carries out web requests in the background.</summary>
internal static class Transfer
{
    private static readonly HttpClient Internet = Connect(useProxy: true);

    // A proxy for the internet cannot reach a server on this machine.
    private static readonly HttpClient ThisMachine = Connect(useProxy: false);

    public static async Task Run(WebRequest request, Uri address, HttpContent? body, float timeout)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(request.GivenUp);
        var patience = timeout > 0 ? TimeSpan.FromSeconds(timeout) : Timeout.InfiniteTimeSpan;
        limit.CancelAfter(patience);
        try
        {
            if (address.IsFile)
                request.End(200, error: null,
                    await File.ReadAllBytesAsync(address.LocalPath, limit.Token).ConfigureAwait(false));
            else
                await Send(request, address, body, heard: () => limit.CancelAfter(patience), limit.Token)
                    .ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            // Cancel also leads here, but it has already set its own outcome, so this one is
            // ignored.
            request.End(0, "timed out", []);
        }
        catch (Exception e)
        {
            // Nobody awaits this task, so an exception that escaped would leave the request
            // waiting for ever.
            request.End(0, e.Message, []);
        }
    }

    private static HttpClient Connect(bool useProxy)
    {
        var handler = new SocketsHttpHandler
        {
            PooledConnectionLifetime = TimeSpan.FromMinutes(5),
            UseProxy = useProxy,
        };
        // The client's own limit would cut off long downloads that still make progress.
        return new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }

    private static async Task Send(WebRequest request, Uri address, HttpContent? body,
        Action heard, CancellationToken stop)
    {
        var method = body == null ? HttpMethod.Get : HttpMethod.Post;
        using var message = new HttpRequestMessage(method, address) { Content = body };
        var client = address.IsLoopback ? ThisMachine : Internet;
        // Returns once the headers are in, so that the loop below can report the body as it
        // arrives.
        using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop)
            .ConfigureAwait(false);
        var expected = answer.Content.Headers.ContentLength;
        // The announced length reserves at most 1 MiB; the stream grows as bytes really come.
        using var received = new MemoryStream((int)Math.Min(expected ?? 0, 1 << 20));
        await using var stream = await answer.Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        var buffer = new byte[32 * 1024];
        while (true)
        {
            var count = await stream.ReadAsync(buffer, stop).ConfigureAwait(false);
            if (count == 0)
                break;
            heard();
            received.Write(buffer, 0, count);
            if (expected > 0)
                request.Progress = (float)received.Length / expected.Value;
        }
        var status = (int)answer.StatusCode;
        // An error status still hands over the body that came with it.
        request.End(status, status < 400 ? null : $"{status} {answer.ReasonPhrase}", received.ToArray());
    }
}
