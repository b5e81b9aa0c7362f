using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Takes a colour for all its parts at once.</summary>
public class ColorableObject : Component
{
    public ColorableProxy?[] _parts = [];

    /// <summary>The colour that all parts have taken.</summary>
    public Color _color
    {
        get;
        set
        {
            field = value;
            foreach (var part in _parts)
                if (part.Exists())
                    part.color = value;
        }
    } = Color.White;
}
