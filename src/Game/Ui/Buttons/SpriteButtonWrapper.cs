using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the frame switch, grey out and fade a button of the bars or of a machine.</summary>
public partial class SpriteButtonWrapper : Component
{
    /// <summary>What <see cref="Show"/> shows and hides; its own node when left empty.</summary>
    public Node? _go;

    public SpriteButton? _button;

    public bool _animateAlpha = true;

    /// <summary>False greys the button out, whoever else allows it.</summary>
    public bool Interactable { private get; set; } = true;

    public float Alpha { get; set; } = 1;

    public void Show(bool status, float animationTime)
    {
    }
}
