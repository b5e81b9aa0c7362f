using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A label in a promotion's window that follows one changing number.</summary>
public abstract class PromoText : Component
{
    /// <summary>Set by the window.</summary>
    internal Promo? _promo;

    private Label _text = null!;
    private string _originalText = "";
    private double _current = -1;

    /// <summary>The number as it is now.</summary>
    protected abstract double Value(Promo promo);

    /// <summary>The template's text with the number in it.</summary>
    protected abstract string Fill(string text, Promo promo, double value);

    protected override void OnCreated()
    {
        _text = Get<Label>()!;
        _originalText = _text.Text;
    }

    protected override void OnUpdate()
    {
        if (_promo == null)
            return;
        var value = Value(_promo);
        if (value == _current)
            return;
        _current = value;
        _text.Text = Fill(_originalText, _promo, value);
    }
}
