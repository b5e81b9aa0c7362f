using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>
/// One line that the player types into. A click gives it the keyboard, which only one field has at a time.
/// </summary>
public sealed class TextField : Control
{
    private const float Blink = 0.5f, RepeatDelay = 0.4f, RepeatGap = 0.05f;

    private static TextField? _focused;

    private double _lastChange;
    private double _nextRepeat;

    /// <summary>Raised by the enter key.</summary>
    public event Action? Submitted;

    public event Action? Changed;

    /// <summary>Shows the text, aligned to the left; the caret is a child of it.</summary>
    public Label Label = null!;

    public Node Caret = null!;

    /// <summary>Shown while the field has the keyboard.</summary>
    public Node? FocusLook;

    /// <summary>Where the tab key leads.</summary>
    public TextField? Next;

    public int MaxLength = 32;

    /// <summary>Shows a dot for each letter.</summary>
    public bool IsSecret;

    public string Text
    {
        get;
        private set
        {
            field = value.Length > MaxLength ? value[..MaxLength] : value;
            Label?.Text = IsSecret ? new string('•', field.Length) : field;
            _lastChange = Time.Unscaled;
            Changed.Raise();
        }
    } = "";

    public bool HasFocus => _focused == this;

    public void Focus()
    {
        _focused = this;
        _lastChange = Time.Unscaled;
    }

    protected internal override void OnPointerDown(in Touch touch) => Focus();

    protected internal override void OnUpdate()
    {
        if (HasFocus && Interactable)
            Edit();
    }

    protected internal override void OnLateUpdate()
    {
        // The key that brought the keyboard here does not also hand it on.
        var hasJustGotIt = _lastChange >= Time.Unscaled;
        if (HasFocus && !hasJustGotIt && Input.WasPressed(Key.Tab))
            Next?.Focus();
        FocusLook?.Active = HasFocus;
        Caret.Active = HasFocus && Interactable && (Time.Unscaled - _lastChange) % (2 * Blink) < Blink;
        var textWidth = Text.Length == 0 ? 0 : Label.TextSize.X + 4;
        Caret.LocalPosition = new Vector3(Label.Node.Box!.Rect.X + textWidth, 0, 0);
    }

    private void Edit()
    {
        var isFirst = Input.WasPressed(Key.Backspace);
        var repeats = Input.IsDown(Key.Backspace) && Time.Unscaled >= _nextRepeat;
        if (isFirst || repeats)
        {
            _nextRepeat = Time.Unscaled + (isFirst ? RepeatDelay : RepeatGap);
            Text = Text[..Math.Max(0, Text.Length - 1)];
        }
        foreach (var letter in Input.Typed)
            // A label would read "<" as the beginning of a mark.
            if (!char.IsControl(letter) && !char.IsSurrogate(letter) && (IsSecret || letter != '<'))
                Text += letter;
        if (Input.WasPressed(Key.Enter))
            Submitted.Raise();
    }
}
