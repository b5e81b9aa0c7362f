using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The one thing that screens write text to, however many labels their template has for it.</summary>
public partial class TextBoxProxy : Component
{
    public Label[] _texts = [];

    /// <summary>Hands the text on to the proxies below.</summary>
    public bool _useChildTexts;
    public TextBoxProxy[] _childTexts = [];

    // None while the labels show a number that nobody has asked for as a text.
    private string? _value = "";
    private bool _initialized;
    private bool _waitingForTextSet;

    /// <summary>The text; one that is written before the labels are there reaches them later.</summary>
    public string text
    {
        get => _value ?? _texts[0].Text;
        set
        {
            // A copy of a template begins with its empty value, which must not clear the labels.
            if (!_initialized && value == _value)
                return;
            _value = value;
            _waitingForTextSet = !_initialized;
            if (_waitingForTextSet)
                return;
            foreach (var label in _texts)
                label.Text = value;
            if (_useChildTexts)
                foreach (var child in _childTexts)
                    child.text = value;
        }
    }

    // Labels take letters as they are; what has none yet, or hands its text on, needs a string.
    private bool NeedsString => !_initialized || _useChildTexts || _texts.Length == 0;

    /// <summary>Shows a whole number; it makes no string, so a count-up may call it every frame.</summary>
    public void SetNumber(double number, string before)
    {
        if (NeedsString)
        {
            text = before + number.ToString("N0");
            return;
        }
        _value = null;
        foreach (var label in _texts)
            label.SetNumber(number, before);
    }

    /// <summary>Shows letters; it makes no string, so a clock may call it every frame.</summary>
    public void Show(ReadOnlySpan<char> letters)
    {
        if (NeedsString)
        {
            text = new string(letters);
            return;
        }
        _value = null;
        foreach (var label in _texts)
            label.Show(letters);
    }

    public float Size
    {
        get => First?.Size ?? 0;
        set => Array.ForEach(_texts, label => label.Size = value);
    }

    /// <summary>The size that a text has when it need not shrink to fit.</summary>
    public float MaxSize
    {
        get => Size;
        set => Size = value;
    }

    /// <summary>Finds the labels that the template did not name.</summary>
    public void Init()
    {
        if (_texts.Length == 0)
            _texts = [.. Node.GetAllBelow<Label>()];
        if (_useChildTexts && _childTexts.Length == 0)
            _childTexts = [.. Node.GetAllBelow<TextBoxProxy>().Where(child => child != this)];
        _initialized = true;
        if (_waitingForTextSet)
            text = _value ?? "";
        else if (_value == "" && _texts.Length > 0)
            text = _texts[0].Text;
    }

    protected override void OnCreated() => Init();
}
