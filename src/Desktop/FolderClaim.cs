using Quillmarsh.Protocol;

namespace Quillmarsh.Desktop;

/// <summary>Keeps a second game out of a data folder, where each would write over the other's saves.</summary>
internal static class FolderClaim
{
    // "held by another process" of Linux, macOS and Windows
    private static readonly int[] Held = [11, 35, unchecked((int)0x80070020)];

    /// <summary>
    /// Holds the folder until the result is disposed or the process ends,
    /// however it ends; null when another game holds it.
    /// </summary>
    public static IDisposable? Take(string folder)
    {
        if (!Directory.Exists(folder))
            OwnerOnly.CloseToOthers(Directory.CreateDirectory(folder).FullName);
        try
        {
            return new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate,
                FileAccess.Write, FileShare.None);
        }
        catch (IOException e) when (Held.Contains(e.HResult))
        {
            return null;
        }
    }
}
