using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadManager
{
    private const int MAX_RETRIES = 5;

    /// <summary>Tries again after a pause, or gives the file up, and goes on with the queue.</summary>
    private IEnumerator Fail(DownloadRequest request, bool lineFailed)
    {
        // A failed line has its own dialog, which the check of the connection opens.
        var message = lineFailed
            ? null
            : "Error: Could not load a downloaded file. "
                + "Please ensure you have a working internet connection and have free space on your device.";
        var pauseSeconds = 5 + 10 * Dice.Shared.NextDouble();
        yield return TryAgain(request, pauseSeconds, message);
        DownloadFileEnd();
    }

    /// <summary>Fetches a file anew that was in the cache but could not be opened; it counts as a failed try.</summary>
    internal void DownloadAgain(DownloadRequest request) => StartRoutine(RetryDownloadCor(request));

    private IEnumerator RetryDownloadCor(DownloadRequest request)
    {
        request._error = "the bundle cannot be opened";
        yield return TryAgain(request, pauseSeconds: 3,
            "Error: asset bundle download failed. Please ensure you have a working internet connection, "
                + "or try clearing the app data cache / local storage.");
        ProcessQueue();
    }

    private IEnumerator TryAgain(DownloadRequest request, double pauseSeconds, string? message)
    {
        request._complete = false;
        request._unsaved = null;
        DeleteFile(request._filename);
        // a player who waits for an offer's window is let go on without it
        if (request._callbacks.Remove(DownloadRequestSource.PromoShow, out var offer))
            offer._errorCb.Raise(request);
        // nobody waits for a background download, so nobody misses it
        if (request._callbacks.Count == 0 || request._retryCount >= MAX_RETRIES)
        {
            Logger.LogError($"DownloadManager: failed dl and no more retries. {request._filename}: {request._error}");
            request._isGivenUp = true;
            Tell(request, callbacks => callbacks._errorCb(request));
            yield break;
        }
        Logger.LogError($"DownloadManager: retrying. {request._filename}: {request._error}");
        // an offer is not worth an error message
        if (message != null && request._retryCount > 0 && !request.HasFlag(DownloadFlags.Promo))
            Brain.instance.ShowGenericErrorMessage(message, cb: null, "Retry");
        yield return Wait.Seconds(pauseSeconds);
        request._retryCount++;
        _queue.Enqueue(request);
    }
}
