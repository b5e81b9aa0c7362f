using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadManager
{
    private const int MAX_RETRIES = 5;

    private IEnumerator Fail(DownloadRequest request, bool lineFailed)
    {
        Discard(request);
        // nobody waits for a background download, so nobody misses it
        if (request._callbacks.Count > 0 && MayRetry(request))
        {
            Logger.LogError($"DownloadManager: retrying. {request._filename}: {request._error}");
            if (!lineFailed && request._retryCount > 0)
                Brain.instance.ShowGenericErrorMessage(
                    "Error: Could not load a downloaded file. Please ensure you have a working internet connection and have free space on your device.", null, "Retry");
            yield return Wait.Seconds(5 + 10 * Dice.Shared.NextDouble());
            request._retryCount++;
            _queue.Enqueue(request);
        }
        else
        {
            Logger.LogError($"DownloadManager: failed dl and no more retries. {request._filename}: {request._error}");
            Tell(request, callbacks => callbacks._errorCb(request));
        }
        DownloadFileEnd();
    }

    /// <summary>Fetches a file anew that was in the cache but could not be opened; it counts as a failed try.</summary>
    internal void DownloadAgain(DownloadRequest request) => StartRoutine(RetryDownloadCor(request));

    private IEnumerator RetryDownloadCor(DownloadRequest request)
    {
        request._error = "the bundle cannot be opened";
        Discard(request);
        if (!MayRetry(request))
        {
            Logger.LogError($"DownloadManager: failed dl and no more retries. {request._filename}: {request._error}");
            Tell(request, callbacks => callbacks._errorCb(request));
            yield break;
        }
        if (request._retryCount > 0)
            Brain.instance.ShowGenericErrorMessage(
                "Error: asset bundle download failed. Please ensure you have a working internet connection, or try clearing the app data cache / local storage.", null, "Retry");
        yield return Wait.Seconds(3);
        request._retryCount++;
        _queue.Enqueue(request);
        ProcessQueue();
    }

    // an offer is not worth an error message, and its art is asked for again with the next check
    private static bool MayRetry(DownloadRequest request) => request._retryCount < MAX_RETRIES && !request.HasFlag(DownloadFlags.Promo);

    private void Discard(DownloadRequest request)
    {
        request._complete = false;
        request._unsaved = null;
        DeleteFile(request._filename);
    }
}
