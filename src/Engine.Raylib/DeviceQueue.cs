using Raylib_cs;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Hands triangles to the device in portions: it paints the first while it still sorts out the rest.</summary>
internal sealed unsafe class DeviceQueue
{
    private const int Portion = 15_000, PortionsOfASweep = 8, FramesOfASweep = 3;

    // The library has no call for it, but keeps the device's own; where it doesn't show that, all goes in one portion.
    private readonly delegate* unmanaged<void> _flush = (delegate* unmanaged<void>)DeviceCalls.Find("glFlush");

    private int _sweepsDue;

    public void Draw(int firstIndex, int count)
    {
        while (count > Portion && _flush != null)
        {
            Rlgl.DrawVertexArrayElements(firstIndex, Portion, null);
            _flush();
            firstIndex += Portion;
            count -= Portion;
        }
        Rlgl.DrawVertexArrayElements(firstIndex, count, null);
    }

    /// <summary>
    /// Makes the driver let go of destroyed textures. A software driver keeps a portion's textures until it needs that
    /// place in its queue again, and only crowded frames reach the last places.
    /// </summary>
    public void ForgetDestroyedTextures() => _sweepsDue = FramesOfASweep;

    /// <summary>
    /// While the device is busy with the frame, fills the places behind it with portions that show nothing.
    /// </summary>
    public void EndFrame()
    {
        if (_sweepsDue == 0 || _flush == null)
            return;
        _sweepsDue--;
        for (var i = 0; i < PortionsOfASweep; i++)
        {
            _flush();
            Raylib_cs.Raylib.DrawRectangle(0, 0, 1, 1, Raylib_cs.Color.Blank);
            Rlgl.DrawRenderBatchActive();
        }
    }
}
