/*
 * Runs one transfer at a time and hands its result to the callers. Begin makes a request current
 * and starts DownloadFileCor, which fetches, checks and stores the bytes and then asks each
 * source's success callback. A fault at any of these steps leads to Fail, which retries or gives
 * up. Both outcomes reach DownloadFileEnd, which frees the current slot and lets ProcessQueue
 * begin the next request or announce an empty queue.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadManager
{
    private const float SECONDS_BETWEEN_REPORTS = 0.1f;

    private const float SECONDS_OF_SILENCE = 30;

    /// <summary>
    /// Kept so that DropCurrent can stop the routine in the middle of a transfer.
    /// </summary>
    private Routine? _transfer;

    private void Begin(DownloadRequest request)
    {
        _currentDownload = request;
        // an entry whose file was lost must not keep the file from coming back
        _downloads[request._filename] = request;
        _transfer = StartRoutine(DownloadFileCor(request));
    }

    private IEnumerator DownloadFileCor(DownloadRequest request)
    {
        yield return WaitForAssetBundleUnloaded();
        request._isDownloading = true;
        request._error = null;
        Tell(request, callbacks => callbacks._startedDownloadCb(request));
        var url = request.GetDownloadUrl();
        var started = Time.Now;
        var transfer = request.Fetch(SECONDS_OF_SILENCE);
        request._www = transfer;
        Logger.Log("DownloadFile: started download. " + url);
        // even a transfer that fails at once ends later: who asked for it must have its request first
        do
        {
            // A progress of 0.374 is reported as 37.
            var percent = (int)Math.Round(transfer.Progress * 100);
            Tell(request, callbacks => callbacks._statusCb(percent));
            _globalDownloadStatus.Raise(request, percent);
            yield return Wait.Seconds(SECONDS_BETWEEN_REPORTS);
        }
        while (!transfer.IsDone);
        Tell(request, callbacks => callbacks._statusCb(100));
        request._isDownloading = false;
        request._www = null;

        request._error = transfer.Error;
        if (request._error != null)
        {
            Logger.Log($"DownloadFile: error! file({url}) error({request._error})");
            RemoteSaves.instance?.CheckConnection();
            // Fail calls DownloadFileEnd itself, so the routine must break off afterwards. The
            // request stays current during the pause before a retry, which holds back the queue.
            yield return Fail(request, lineFailed: true);
            yield break;
        }
        // The check opens whole bundles, so it runs in the background while this routine yields
        // frame by frame.
        var check = Background.Run(() => FaultOf(request, transfer.Bytes));
        while (!check.IsCompleted) yield return null;
        request._error = check.Result;
        // The texture is read here, outside the background check. An error that the check already
        // found is kept, as ??= fills only a null.
        if (request.IsPicture && !request.ReadTexture(transfer.Bytes)) request._error ??= "texture is invalid";
        if (request._error == null)
        {
            ReportTime(request, RemoteSaves._s3Server.ToString(), Time.Now - started);
            yield return Keep(request, transfer.Bytes);
            yield return null;
            // Callbacks are asked only after the file is stored and marked complete, so they can
            // open it from the cache.
            request._error = Refusal(request);
        }
        if (request._error != null)
        {
            yield return Fail(request, lineFailed: false);
            yield break;
        }
        DownloadFileEnd();
    }

    /// <summary>
    /// Returns null for good bytes. A bundle is opened only to compare it with its name and the
    /// result is discarded; InvalidDataException becomes the error text, while other exceptions are
    /// not caught here.
    /// </summary>
    private static string? FaultOf(DownloadRequest request, byte[] bytes)
    {
        if (bytes.Length == 0) return "download bytes is null or 0 length";
        try
        {
            if (request.HasFlag(DownloadFlags.AssetBundle)) AssetBundleUtility.Open(request._filename, bytes);
            return null;
        }
        catch (InvalidDataException e)
        {
            return e.Message;
        }
    }

    /// <summary>
    /// The old folder must be deleted before the write, or the new file would go with it. If the
    /// disk does not take the file, the bytes stay in _unsaved and the request still counts as
    /// complete.
    /// </summary>
    private IEnumerator Keep(DownloadRequest request, byte[] bytes)
    {
        // older versions of a machine lie in the same folder
        if (request.HasFlag(DownloadFlags.Theme)) _disk.DeleteDirectory(GetThemePackageDirectory(request._theme));
        yield return _disk.AddInBackground(request._filename, bytes);
        request._unsaved = _disk.GetFullPathIfExists(request._filename) == null ? bytes : null;
        request._complete = true;
    }

    // Hands the file to every part that asked. The first one that cannot use it makes the error; null when all can.
    private static string? Refusal(DownloadRequest request)
    {
        // Sources after the refusing one are not asked in this round, and those before it may be
        // asked again after a retry.
        foreach (var (source, callbacks) in request._callbacks.ToArray())
            if (!AskSuccess(request, source, callbacks))
                return "couldn't load downloaded image. " + source;
        return null;
    }

    /// <summary>
    /// Needs a current download. It tells no callbacks and does not go on with the queue, because
    /// DownloadFile begins the urgent request right after it.
    /// </summary>
    private void DropCurrent()
    {
        var dropped = _currentDownload!;
        Logger.Log("DownloadManager: DL cancelled! " + dropped._theme);
        _transfer?.Stop();
        dropped._www?.Cancel();
        dropped._www = null;
        dropped._isDownloading = false;
        _downloads.Remove(dropped._filename);
        _currentDownload = null;
    }

    private void DownloadFileEnd()
    {
        _currentDownload = null;
        ProcessQueue();
    }

    private void ProcessQueue()
    {
        // DownloadAgain's routine also ends here, possibly while another transfer runs, and that
        // one must not be replaced.
        if (_currentDownload != null) return;
        if (_queue.TryDequeue(out var next))
        {
            Logger.Log($"DownloadFile: got next item off queue. file({next._filename}) retries({next._retryCount})");
            Begin(next);
            return;
        }
        Logger.LogDetail("DownloadFile: queue is empty.");
        _onEmptyQueue.Raise();
    }

    /// <summary>
    /// An exception counts as a refusal, so it leads to a fresh download instead of ending the
    /// routine.
    /// </summary>
    private static bool AskSuccess(DownloadRequest request, DownloadRequestSource source,
        DownloadRequestCallbackGroup callbacks)
    {
        try
        {
            return callbacks._successCb(request);
        }
        catch (Exception e)
        {
            Logger.LogError($"DownloadManager: exception in success cb of {source}: {e.GetType()}: {e.Message}");
            return false;
        }
    }

    private static void Tell(DownloadRequest request, Action<DownloadRequestCallbackGroup> call)
    {
        // The copy lets a callback add or remove groups during the loop, and the catch inside it
        // lets the remaining groups still be told.
        foreach (var callbacks in request._callbacks.Values.ToArray())
            try
            {
                call(callbacks);
            }
            catch (Exception e)
            {
                Logger.LogException(e);
            }
    }
}
