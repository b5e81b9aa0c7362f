using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Fills a text's placeholders with a number or a price.</summary>
public class CustomFont : Component
{
    /// <summary>What <see cref="SetActiveRoot"/> hides; its own node when left empty.</summary>
    public Node? _root;
    public TextBoxProxy? _proxy;
    public string? _text;

    private string? _originalText;

    public string text
    {
        get => _text ?? "";
        set
        {
            _text = value;
            _proxy?.text = value;
        }
    }

    protected override void OnCreated()
    {
        _proxy ??= Get<TextBoxProxy>();
        _text ??= _proxy?.text;
        _originalText = _text;
    }

    /// <summary>Shows a number in the template's text.</summary>
    public void SetTextSpecial(double value) => text = ReplaceValues(value);

    /// <summary>The text as the template has it, with the number in its places.</summary>
    public string ReplaceValues(double value)
    {
        _originalText ??= text;
        return HelperMethods.ReplaceValues(_originalText, value);
    }

    /// <summary>Shows a price in the present text.</summary>
    public void SetPriceText(string value) => text = ReplacePriceText(value);

    /// <summary>The present text with a price in its places; the price brings its own currency sign.</summary>
    public string ReplacePriceText(string? price)
    {
        price ??= "";
        var s = text;
        if (s.Contains('%'))
            s = s.Replace("$", "");
        s = s.Replace("%NUM_COMMA%", price).Replace("%NUM%", price);
        var separators = price.Count(letter => letter is '.' or ',');
        var hasCents = separators == 1 && price.Length > 3 && price[^3] is '.' or ',';
        if (hasCents)
            return s.Replace("%NUM_DECIMAL%", price[^2..]).Replace("%NUM_WHOLE%", price[..^3]);
        return s
            .Replace("%NUM_WHOLE%.%NUM_DECIMAL%", price)
            .Replace("%NUM_WHOLE%<sup>%NUM_DECIMAL%", price)
            .Replace("</sup>", "")
            .Replace("%NUM_DECIMAL%", "")
            .Replace("%NUM_WHOLE%", price);
    }

    /// <summary>Hides the text, whatever is asked.</summary>
    public void SetActiveRoot(bool active) => (_root ?? Node).Active = false;
}
