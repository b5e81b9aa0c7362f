namespace Quillmarsh.Engine;

/// <summary>What the renderer asks of a graphics device. The window brings a real one; without a window nothing is drawn.</summary>
public interface IGpu
{
    int CreateTexture(int width, int height, ReadOnlySpan<byte> rgba);
    void DestroyTexture(int handle);
}

internal sealed class NoGpu : IGpu
{
    public int CreateTexture(int width, int height, ReadOnlySpan<byte> rgba) => 0;

    public void DestroyTexture(int handle)
    {
    }
}
