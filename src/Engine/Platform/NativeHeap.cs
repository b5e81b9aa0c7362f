using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>Where pictures are drawn or kept in the process's own memory, what is freed shall go back to the system.</summary>
public static unsafe class NativeHeap
{
    private const int MapThreshold = -3;

    /// <summary>The GNU allocator otherwise learns to keep ever larger blocks; others have no such setting and no need of it.</summary>
    public static void ReturnBlocksFrom(int kilobytes)
    {
        if (NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "mallopt", out var set))
            ((delegate* unmanaged<int, int, int>)set)(MapThreshold, kilobytes * 1024);
    }
}
