using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Gives something a size that follows the screen, and tells what size that is.</summary>
public partial class SizedObject : Component
{
    public Vector2 _size;

    /// <summary>Share of the extra screen width and height that is added to the size.</summary>
    public Vector2 _customModifiers;
    public Vector2 _anchor = new(0.5f, 0.5f);
    public Vector2 _dimensions => _size;

    public void UpdateValues()
    {
    }

    public Rect GetRect() => default;
}
