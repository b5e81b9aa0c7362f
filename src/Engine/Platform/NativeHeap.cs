using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>Gives the memory of freed pictures back to the system, which an allocator may keep for later.</summary>
public static unsafe class NativeHeap
{
    // M_MMAP_THRESHOLD in the C library's malloc.h.
    private const int MapThreshold = -3;

    /// <summary>Returns blocks of that size and above as soon as they are freed.</summary>
    public static void ReturnBlocksFrom(int kilobytes)
    {
        // The GNU allocator otherwise learns to keep ever larger blocks; others have no such setting and no need of it.
        if (!NativeLibrary.TryLoad("libc.so.6", out var library)
            || !NativeLibrary.TryGetExport(library, "mallopt", out var address))
            return;
        var setOption = (delegate* unmanaged<int, int, int>)address;
        setOption(MapThreshold, kilobytes * 1024);
    }
}
