namespace Quillmarsh.Engine;

/// <summary>Calls its subscribers when it is pressed and let go in place; shows its state by picture, tint or scale.</summary>
public class Button : Control
{
    public event Action? Clicked;
    public event Action? Pressed;
    public event Action? Released;

    /// <summary>The picture that shows the state; the one on this node when left empty.</summary>
    public Picture? Picture;

    public Sprite? NormalSprite;
    public Sprite? PressedSprite;
    public Sprite? DisabledSprite;

    /// <summary>Moved down by <see cref="PressOffset"/> while pressed: the label and icon.</summary>
    public Node? Content;

    public float PressOffset = 3;

    /// <summary>Acts as if the player had clicked, if it accepts input.</summary>
    public void Click()
    {
    }

    protected void RaiseClicked() => Clicked.Raise();
    protected void RaisePressed() => Pressed.Raise();
    protected void RaiseReleased() => Released.Raise();
}
