using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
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
            Report($"Error: Quillmarsh couldn't save your progress to {_files.Folder}.  Your progress will not be saved.",
                "write permission denied");
        }
        catch (IOException e)
        {
            Logger.LogException(e);
            Report("Error: " + HelperMethods.MaxLength(e.Message, 150), HelperMethods.MaxLength(e.Message, 200));
        }
    }

    private void Report(string message, string reason)
    {
        Brain.instance.OrNull()?.ShowGenericErrorMessage(message, () => SaveData(), "Retry");
        RemoteSaves.instance?.UploadUserError("saving_data", reason, false);
    }
}
