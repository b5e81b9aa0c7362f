using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadManager
{
    private const int MAX_RETRIES = 5;
    private const int FRAMES_BETWEEN_REPORTS = 3;

    // a bundle over a slow line takes its time; a dead line is noticed earlier
    private const float TIMEOUT = 900;

    private Routine? _transfer;

    private void Begin(DownloadRequest request)
    {
        _currentDownload = request;
        // an entry whose file was lost must not keep the file from coming back
        _downloads[request._filename] = request;
        _transfer = StartRoutine(Transfer(request));
    }

    private IEnumerator Transfer(DownloadRequest request)
    {
        yield return WaitForAssetBundleUnloaded();
        request._isDownloading = true;
        request._error = null;
        Tell(request, callbacks => callbacks._startedDownloadCb(request));
        var url = request.GetDownloadUrl();
        var started = Time.Now;
        var transfer = request._www = request.Fetch(TIMEOUT);
        Logger.Log("DownloadFile: started download. " + url);
        while (!transfer.IsDone)
        {
            var percent = (int)Math.Round(transfer.Progress * 100);
            Tell(request, callbacks => callbacks._statusCb(percent));
            _globalDownloadStatus.Raise(request, percent);
            yield return Wait.Frames(FRAMES_BETWEEN_REPORTS);
        }
        Tell(request, callbacks => callbacks._statusCb(100));
        request._isDownloading = false;
        request._www = null;

        request._error = transfer.Error;
        if (request._error != null)
        {
            Logger.Log($"DownloadFile: error! file({url}) error({request._error})");
            RemoteSaves.instance?.CheckConnection();
            yield return Fail(request, lineFailed: true);
            yield break;
        }
        var check = Task.Run(() => FaultOf(request, transfer.Bytes));
        while (!check.IsCompleted) yield return null;
        request._error = check.Result;
        if (request._error == null) Keep(request, transfer.Bytes);
        if (request._error == null)
        {
            ReportTime(request, Time.Now - started);
            yield return null;
            request._error = Refusal(request);
        }
        if (request._error != null)
        {
            yield return Fail(request, lineFailed: false);
            yield break;
        }
        End();
    }

    private static string? FaultOf(DownloadRequest request, byte[] bytes)
    {
        if (bytes.Length == 0) return "download bytes is null or 0 length";
        return request.HasFlag(DownloadFlags.AssetBundle) ? AssetBundleUtility.FaultOf(request._filename, bytes) : null;
    }

    private void Keep(DownloadRequest request, byte[] bytes)
    {
        // older versions of a machine lie in the same folder
        if (request.HasFlag(DownloadFlags.Theme)) _disk.DeleteDirectory(Path.GetDirectoryName(request._filename)!);
        request._unsaved = _disk.Add(request._filename, bytes) ? null : bytes;
        request._complete = true;
    }

    // The first part that cannot use the file, or null.
    private static string? Refusal(DownloadRequest request)
    {
        foreach (var (source, callbacks) in request._callbacks.ToArray())
            if (!AskSuccess(request, source, callbacks))
                return "couldn't load downloaded image. " + source;
        return null;
    }

    private IEnumerator Fail(DownloadRequest request, bool lineFailed)
    {
        request._complete = false;
        DeleteFile(request._filename);
        // nobody waits for a background download, so nobody misses it
        if (request._callbacks.Count > 0 && request._retryCount < MAX_RETRIES)
        {
            Logger.LogError($"DownloadManager: retrying. {request._filename}: {request._error}");
            if (!lineFailed && request._retryCount > 0)
                Brain.instance.ShowGenericErrorMessage(
                    "Error: Could not load a downloaded file. Please ensure you have a working internet connection and have free space on your device.", null, "Retry");
            yield return Wait.Seconds(5 + 10 * Random.Shared.NextDouble());
            request._retryCount++;
            _queue.Enqueue(request);
        }
        else
        {
            Logger.LogError($"DownloadManager: failed dl and no more retries. {request._filename}: {request._error}");
            Tell(request, callbacks => callbacks._errorCb(request));
        }
        End();
    }

    /// <summary>Fetches a file anew that was in the cache but could not be opened; it counts as a failed try.</summary>
    internal void DownloadAgain(DownloadRequest request) => StartRoutine(FetchAgain(request));

    private IEnumerator FetchAgain(DownloadRequest request)
    {
        request._error = "the bundle cannot be opened";
        request._complete = false;
        request._unsaved = null;
        DeleteFile(request._filename);
        if (request._retryCount >= MAX_RETRIES)
        {
            Tell(request, callbacks => callbacks._errorCb(request));
            yield break;
        }
        if (request._retryCount > 0)
            Brain.instance.ShowGenericErrorMessage(
                "Error: asset bundle download failed. Please ensure you have a working internet connection, or try clearing the app data cache / local storage.", null, "Retry");
        yield return Wait.Seconds(3);
        request._retryCount++;
        _queue.Enqueue(request);
        if (_currentDownload == null) End();
    }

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

    private void End()
    {
        _currentDownload = null;
        if (_queue.TryDequeue(out var next))
        {
            Logger.Log($"DownloadFile: got next item off queue. file({next._filename}) retries({next._retryCount})");
            Begin(next);
            return;
        }
        Logger.LogDetail("DownloadFile: queue is empty.");
        _onEmptyQueue.Raise();
    }

    private static bool AskSuccess(DownloadRequest request, DownloadRequestSource source, DownloadRequestCallbackGroup callbacks)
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
