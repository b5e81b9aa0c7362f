namespace Quillmarsh.Server;

/// <summary>Stands before every handler: refuses damaged requests and reports what went wrong.</summary>
internal static class Guard
{
    public static async Task Handle(HttpContext http, RequestDelegate next, GameServerOptions options, CancellationToken stopping)
    {
        try
        {
            if (options.Faults.Delay > TimeSpan.Zero && http.Request.Path.StartsWithSegments(options.Faults.Path.TrimEnd('/')))
                await Task.Delay(options.Faults.Delay, stopping);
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

    private static void Refuse(HttpContext http, int status, string reason, GameServerOptions options)
    {
        options.Log?.Invoke($"game server: {http.Request.Method} {http.Request.Path}: {status}: {reason}");
        if (!http.Response.HasStarted)
            http.Response.StatusCode = status;
    }
}
