using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A card's border, which can be dimmed and stilled.</summary>
public class ThemeSelectorCardBorder : Component
{
    public BorderPart[] _parts = [];
    public Color _fadedColor = new(98 / 255f, 98 / 255f, 98 / 255f, 136 / 255f);

    private Color[] _ownColors = [];

    /// <summary>Dims and stills the border.</summary>
    [Bindable]
    public void Fade() => Show(faded: true);

    /// <summary>Gives the border back its colours and motion.</summary>
    [Bindable]
    public void Restore() => Show(faded: false);

    protected override void OnCreated() =>
        _ownColors = Array.ConvertAll(_parts, part => part._renderer?.Color ?? default);

    private void Show(bool faded)
    {
        foreach (var (index, part) in _parts.Index())
        {
            part._animator?.Enabled = !faded;
            part._renderer?.Color = faded ? _fadedColor : _ownColors[index];
        }
    }

    public class BorderPart
    {
        public Renderer? _renderer;
        public Animator? _animator;
    }
}
