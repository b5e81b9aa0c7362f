/*
 * Takes command lines over HTTP from a browser or curl, passes them to a delegate and sends its
 * text back. Open starts the listener and leaves Listen looping on the thread pool; a request then
 * goes through Serve, which asks Answer for status, type and text and writes them out. Token and
 * origin are set at construction and only read afterwards, so requests can overlap without a lock.
 * Dispose closes the listener, and the exception this raises in the pending wait ends the loop.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The console's door: its page and "POST /run", on the loopback address and with the token.</summary>
internal sealed class ConsoleServer : IDisposable
{
    private const int LONGEST_COMMAND = 4096;

    private readonly HttpListener _listener = new();
    private readonly string _token = AdminToken.Make();
    private readonly string _origin;
    private readonly Func<string, Task<string>> _run;

    private ConsoleServer(int port, Func<string, Task<string>> run)
    {
        // Stands without a final slash, as browsers send it in the Origin header; Open adds the
        // slash that HttpListener demands of a prefix.
        _origin = $"http://{IPAddress.Loopback}:{port}";
        _run = run;
    }

    /// <summary>The page's address with the token; it belongs into no log.</summary>
    public string Address => $"{_origin}/?token={_token}";

    /// <summary>Opens the door at a port; null when that is taken. Commands are handed over on other threads.</summary>
    public static ConsoleServer? Open(int port, Func<string, Task<string>> run)
    {
        var server = new ConsoleServer(port, run);
        try
        {
            server._listener.Prefixes.Add(server._origin + "/");
            server._listener.Start();
        }
        catch (Exception e) when (e is HttpListenerException or SocketException)
        {
            return null;
        }
        _ = Task.Run(server.Listen);
        return server;
    }

    public void Dispose() => _listener.Close();

    /// <summary>
    /// ObjectDisposedException, which a closed listener can raise, is an InvalidOperationException
    /// and so counts here too.
    /// </summary>
    private static bool IsHangUp(Exception e) => e is HttpListenerException or IOException or InvalidOperationException;

    private async Task Listen()
    {
        try
        {
            // Serve is not awaited, so a command that still waits for its answer does not hold up
            // the next request.
            while (true)
                _ = Serve(await _listener.GetContextAsync());
        }
        catch (Exception e) when (IsHangUp(e))
        {
        }
    }

    private async Task Serve(HttpListenerContext http)
    {
        try
        {
            var (status, type, text) = await Answer(http.Request);
            http.Response.StatusCode = (int)status;
            http.Response.ContentType = $"text/{type}; charset=utf-8";
            http.Response.Headers["Cache-Control"] = "no-store";
            http.Response.Headers["X-Content-Type-Options"] = "nosniff";
            http.Response.Headers["X-Frame-Options"] = "DENY";
            http.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: false);
        }
        catch (Exception e) when (IsHangUp(e))
        {
            http.Response.Abort();
        }
    }

    /// <summary>
    /// A request without an Origin header, as curl sends it, counts as coming from the console's
    /// own page, but still needs the token.
    /// </summary>
    private async Task<(HttpStatusCode, string Type, string Text)> Answer(HttpListenerRequest request)
    {
        // any page in the developer's browser can post to the loopback address, but not under this origin
        if (!AdminToken.Fits(_token, request.QueryString["token"]) || (request.Headers["Origin"] ?? _origin) != _origin)
            return (HttpStatusCode.Forbidden, "plain", "That takes the token, and no other page may ask.\n");
        switch (request.HttpMethod, request.Url?.AbsolutePath)
        {
            case ("GET", "/"):
                return (HttpStatusCode.OK, "html",
                    await Read(typeof(ConsoleServer).Assembly.GetManifestResourceStream("console.html")!));
            // The length is -1 when the client declares none, which the lower bound refuses; 4096
            // bytes pass, 4097 get the usage text.
            case ("POST", "/run") when request.ContentLength64 is >= 0 and <= LONGEST_COMMAND:
                return (HttpStatusCode.OK, "plain", await _run(await Read(request.InputStream)));
            default:
                return (HttpStatusCode.BadRequest, "plain", "POST /run?token=… with one command as the body.\n");
        }
    }

    private static async Task<string> Read(Stream stream)
    {
        using var reader = new StreamReader(stream);
        return await reader.ReadToEndAsync();
    }
}
