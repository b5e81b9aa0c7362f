namespace Quillmarsh.Protocol;

/// <summary>Closes files to the computer's other users: a guid in them is the key to its account.</summary>
public static class OwnerOnly
{
    private const UnixFileMode ReadAndWrite = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Leaves a file, or a folder with all in it, to its owner.</summary>
    public static void CloseToOthers(string path)
    {
        // Windows keeps each user's folders apart by itself.
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            // Without the right to "execute" it, a folder cannot be entered.
            var mode = Directory.Exists(path) ? ReadAndWrite | UnixFileMode.UserExecute : ReadAndWrite;
            File.SetUnixFileMode(path, mode);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It belongs to somebody else, or its disk knows no owners: that must not keep anybody from playing.
        }
    }
}
