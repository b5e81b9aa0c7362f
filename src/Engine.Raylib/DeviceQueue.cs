using Raylib_cs;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Hands triangles to the device in portions, so that it paints the first while it still sorts out the rest.</summary>
internal sealed unsafe class DeviceQueue
{
    private const int Portion = 15_000;

    // The library has no call for it, but keeps the device's own; where it doesn't show that, all goes in one portion.
    private readonly delegate* unmanaged<void> _flush = (delegate* unmanaged<void>)DeviceCalls.Find("glFlush");

    public void Draw(int firstIndex, int count)
    {
        for (; count > Portion && _flush != null; firstIndex += Portion, count -= Portion)
        {
            Rlgl.DrawVertexArrayElements(firstIndex, Portion, null);
            _flush();
        }
        Rlgl.DrawVertexArrayElements(firstIndex, count, null);
    }
}
