using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Takes a colour for all its parts at once.</summary>
public partial class ColorableObject : Component
{
    public void SetColor(Color color)
    {
    }
}
