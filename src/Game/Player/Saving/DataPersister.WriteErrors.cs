using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    private bool _isRetrying;

    private void TryWriting(Action write)
    {
        try
        {
            write();
        }
        catch (IOException e) when (DiskCache.IsDiskFull(e))
        {
            Report("Error: Your device is out of storage space. Free up some space to save your progress.",
                "device out of storage space");
        }
        catch (UnauthorizedAccessException e)
        {
            Logger.LogException(e);
            Report($"Error: Quillmarsh couldn't save your progress to {_files.Folder}.  "
                + "Your progress will not be saved.", "write permission denied");
        }
        catch (IOException e)
        {
            Logger.LogException(e);
            Report("Error: " + HelperMethods.MaxLength(e.Message, 150), HelperMethods.MaxLength(e.Message, 200));
        }
    }

    private void Report(string message, string reason)
    {
        if (!_isRetrying)
            Brain.instance.OrNull()?.ShowGenericErrorMessage(message, RetryWriting, "Retry");
        RemoteSaves.instance?.UploadUserError("saving_data", reason, alsoSendLogDump: false);
    }

    // The window answers with this whenever it closes. A disk that stays out of reach must not bring it back at once:
    // the next regular save tells again.
    private void RetryWriting()
    {
        _isRetrying = true;
        SaveData();
        _isRetrying = false;
    }
}
