using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Functions of the graphics device that the library has loaded but does not offer.</summary>
internal static unsafe class DeviceCalls
{
    /// <summary>The function's address once the window is open; null where the library keeps it to itself.</summary>
    public static void* Find(string name)
    {
        if (!NativeLibrary.TryLoad("raylib", typeof(Rlgl).Assembly, null, out var library)
            || !NativeLibrary.TryGetExport(library, "glad_" + name, out var variable))
            return null;
        return *(void**)variable;
    }
}
