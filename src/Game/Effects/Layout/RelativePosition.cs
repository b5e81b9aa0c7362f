using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Places something by the edges of the screen or of something else.</summary>
public partial class RelativePosition : Component
{
    public void UpdateValues()
    {
    }
}
