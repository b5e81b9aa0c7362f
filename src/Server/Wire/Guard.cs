using System.Diagnostics;

namespace Quillmarsh.Server;

/// <summary>Stands before every handler: refuses foreign and damaged requests and reports what went wrong.</summary>
internal static class Guard
{
    public static async Task Handle(
        HttpContext http, RequestDelegate next, GameServerOptions options, CancellationToken stopping)
    {
        try
        {
            if (IsFromAWebPage(http.Request))
                throw new BadHttpRequestException("web pages have no business here", StatusCodes.Status403Forbidden);
            // A test or a developer may have told some addresses to be slow, or to be unavailable.
            var misbehaves = options.Faults.Cover(http.Request.Path);
            // in steps, so that a shorter delay also frees the requests that wait already
            var arrival = Stopwatch.GetTimestamp();
            while (misbehaves && Stopwatch.GetElapsedTime(arrival) < options.Faults.Delay)
                await Task.Delay(10, stopping);
            if (misbehaves && options.Faults.Unavailable)
                Refuse(http, StatusCodes.Status503ServiceUnavailable, "told to be unavailable", options);
            else
                await next(http);
        }
        catch (BadHttpRequestException e)
        {
            Refuse(http, e.StatusCode, e.Message, options);
        }
        catch (OperationCanceledException)
        {
            Refuse(http, StatusCodes.Status503ServiceUnavailable, "the caller or the server went away", options);
        }
        catch (Exception e)
        {
            Refuse(http, StatusCodes.Status500InternalServerError, e.ToString(), options);
        }
    }

    // A page in the player's browser reaches the loopback address too. What it posts carries its origin,
    // and it can read answers only under a host name of its own that it has pointed here.
    private static bool IsFromAWebPage(HttpRequest request) =>
        request.Headers.Origin.Count > 0 || request.Host.Host is not ("127.0.0.1" or "localhost");

    private static void Refuse(HttpContext http, int status, string reason, GameServerOptions options)
    {
        options.Log?.Invoke($"game server: {http.Request.Method} {http.Request.Path}: {status}: {reason}");
        if (!http.Response.HasStarted)
            http.Response.StatusCode = status;
    }
}
