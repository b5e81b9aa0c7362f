using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A flying light with a tail.</summary>
public partial class CometController : Component
{
    public void Animate(float seconds)
    {
    }

    public void Explode()
    {
    }
}
