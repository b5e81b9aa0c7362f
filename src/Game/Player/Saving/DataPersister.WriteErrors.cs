using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    // "no space left" of Linux and macOS, and the two ways in which Windows says it
    private const int ENOSPC = 28;
    private const int ERROR_HANDLE_DISK_FULL = unchecked((int)0x80070027);
    private const int ERROR_DISK_FULL = unchecked((int)0x80070070);

    private void TryWriting(Action write)
    {
        try
        {
            write();
        }
        catch (IOException e) when (e.HResult is ENOSPC or ERROR_HANDLE_DISK_FULL or ERROR_DISK_FULL)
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
            Report("Error: " + Shortened(e.Message, 150), Shortened(e.Message, 200));
        }
    }

    private void Report(string message, string reason)
    {
        Brain.instance.OrNull()?.ShowGenericErrorMessage(message, () => SaveData(), "Retry");
        RemoteSaves.instance?.UploadUserError("saving_data", reason, false);
    }

    private static string Shortened(string text, int length) => text.Length <= length ? text : text[..length];
}
