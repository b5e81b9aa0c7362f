using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A part of a <see cref="ColorableObject"/>: passes the colour on to what its node draws.</summary>
public class ColorableProxy : Component
{
    public Color _color = Color.White;

    // The colour that was found at the start. As soon as another is wanted, it is set in each frame.
    private Color _prevColor = Color.White;
    private Renderer? _spriteRenderer;

    public Color color
    {
        get => _spriteRenderer.OrNull()?.Color ?? Color.White;
        set
        {
            _color = value;
            _spriteRenderer.OrNull()?.Color = value;
        }
    }

    protected override void OnCreated()
    {
        _spriteRenderer = Get<Renderer>();
        _color = color;
        _prevColor = color;
    }

    // An animation may paint the same picture, and would win otherwise.
    protected override void OnUpdate()
    {
        if (_color != _prevColor)
            color = _color;
    }
}
