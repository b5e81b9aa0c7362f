using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays a row of pictures.</summary>
public partial class FrameAnimation : Component
{
    public void Restart()
    {
    }

    public void Stop()
    {
    }
}
