using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>
/// Calls its subscribers when it is pressed and let go in place; shows its state by picture, tint or scale.
/// </summary>
public class Button : Control
{
    // How a button without pictures of its own for a state shows it.
    private const float PressedScale = 0.95f;
    private const float DisabledAlpha = 0.5f;

    // A band so wide that it lightens all evenly; a tint can only darken.
    private static readonly Material HoverLight = new()
    {
        Shader = Shader.Band,
        Values = new(0.5f, 100, 0, 0),
        ColorA = Color.White.WithAlpha(0.07f),
    };

    private Sprite? _normal;
    private bool _isLowered;
    private bool _isShrunk;
    private Vector3 _fullScale;
    private bool _isPale;

    public event Action? Clicked;
    public event Action? Pressed;

    /// <summary>
    /// Follows each <see cref="Pressed"/> when the finger goes, wherever that is and even if the button was disabled
    /// meanwhile; only one that is hidden stays silent.
    /// </summary>
    public event Action? Released;

    /// <summary>The picture that shows the state; the one on this node when left empty.</summary>
    public Picture? Picture;

    /// <summary>Further pictures that lighten under the mouse.</summary>
    public Picture[] AlsoLit = [];

    public Sprite? NormalSprite;

    /// <summary>
    /// Shown while pressed. Left empty, it is the sprite with the normal one's name and "-down", if any.
    /// </summary>
    public Sprite? PressedSprite;

    public Sprite? DisabledSprite;

    /// <summary>The label and icon, which move down by <see cref="PressOffset"/> while pressed.</summary>
    public Node? Content;

    public float PressOffset = 3;

    /// <summary>Acts as if the player had clicked, if it accepts input.</summary>
    [Bindable]
    public void Click()
    {
        if (AcceptsInput)
            Clicked.Raise();
    }

    /// <summary>The finger that pressed it is still above it.</summary>
    protected bool IsOver { get; private set; }

    protected internal override void OnPointerDown(in Touch touch)
    {
        SetOver(over: true);
        Pressed.Raise();
    }

    protected internal override void OnPointerDrag(in Touch touch, Vector2 moved) =>
        SetOver(Picking.Hits(Node, touch.Position));

    protected internal override void OnPointerUp(in Touch touch, bool inside)
    {
        Released.Raise();
        if (inside && AcceptsInput)
            Clicked.Raise();
    }

    protected internal override void OnPointerCancelled()
    {
        if (IsLive)
            Released.Raise();
    }

    protected internal override void OnCreated()
    {
        Picture ??= Node.Get<Picture>();
        _normal = NormalSprite ?? Picture?.Sprite;
        if (_normal != null)
            PressedSprite ??= Assets.TryLoad<Sprite>(_normal.Name + "-down");
        base.OnCreated();
    }

    protected override void ShowState()
    {
        var pressed = IsPressed && IsOver && Interactable;
        var hasSprites = (PressedSprite ?? DisabledSprite ?? NormalSprite) != null;
        if (Picture.Exists() && hasSprites)
            Picture.Sprite = SpecialSprite(pressed) ?? NormalSprite ?? _normal;
        Lower(pressed && PressedSprite != null);
        Shrink(pressed && PressedSprite == null);
        Pale(!Interactable);
        var lit = IsHovered && Interactable && !pressed;
        Light(Picture, lit);
        foreach (var picture in AlsoLit)
            Light(picture, lit);
    }

    private Sprite? SpecialSprite(bool pressed)
    {
        if (!Interactable)
            return DisabledSprite;
        return pressed ? PressedSprite : null;
    }

    // A plain area is a backdrop or a catcher of taps.
    private static bool IsPlainArea(Picture picture) => picture.Sprite == null;

    // A material of the picture's own is left alone.
    private static void Light(Picture? picture, bool lit)
    {
        if (!picture.Exists() || IsPlainArea(picture))
            return;
        if (picture.Material == null || picture.Material == HoverLight)
            picture.Material = lit ? HoverLight : null;
    }

    private void SetOver(bool over)
    {
        if (IsOver == over)
            return;
        IsOver = over;
        Refresh();
    }

    private void Lower(bool lower)
    {
        if (_isLowered == lower || !Content.Exists())
            return;
        _isLowered = lower;
        Content.LocalPosition += new Vector3(0, lower ? -PressOffset : PressOffset, 0);
    }

    private void Shrink(bool shrink)
    {
        if (_isShrunk == shrink)
            return;
        _isShrunk = shrink;
        GiveWay(shrink);
    }

    /// <summary>Gives way under the finger, or comes back; for buttons without a drawing of that.</summary>
    protected virtual void GiveWay(bool down)
    {
        if (Picture.Exists() && IsPlainArea(Picture))
            return;
        if (down)
        {
            _fullScale = Node.LocalScale;
            Node.LocalScale = _fullScale * PressedScale;
        }
        // What something else has scaled meanwhile is left alone.
        else if (Node.LocalScale == _fullScale * PressedScale)
            Node.LocalScale = _fullScale;
    }

    private void Pale(bool pale)
    {
        if (_isPale == pale)
            return;
        _isPale = pale;
        if (DisabledSprite == null && Picture.Exists())
            Picture.Tint = Picture.Tint.WithAlpha(pale ? DisabledAlpha : 1);
        if (Content.Exists())
            Content.Require<Group>().Alpha = pale ? DisabledAlpha : 1;
    }
}
