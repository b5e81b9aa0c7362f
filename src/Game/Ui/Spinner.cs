using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Turns while the player waits.</summary>
public partial class Spinner : Component
{
    public enum Style
    {
        Dark = 0,
        Light = 1,
    }
}
