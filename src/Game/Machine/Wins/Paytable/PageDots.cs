using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A dot for each page, the present one lit.</summary>
public sealed class PageDots : Component
{
    public Sprite? _dark;
    public Sprite? _lit;
    public float _pitch = 32;

    /// <summary>Lines the dots up around the middle.</summary>
    public void SetCount(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var x = (i - (count - 1) / 2f) * _pitch;
            new Node("dot", Node) { Layer = Node.Layer, LocalPosition = new(x, 0, 0) }.Add<Picture>();
        }
    }

    /// <summary>Lights one dot and darkens the others.</summary>
    public void Light(int index)
    {
        for (var i = 0; i < Node.ChildCount; i++)
            Node.Child(i).Get<Picture>()!.Sprite = i == index ? _lit : _dark;
    }
}
