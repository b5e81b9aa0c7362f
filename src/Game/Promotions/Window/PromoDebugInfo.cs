using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>For administrators: a corner of a promotion's window that shows its record and marks its buttons.</summary>
public class PromoDebugInfo : Component
{
    private static readonly Color MARK = new(0, 1, 0, 0.5f);

    public Label _text = null!;

    private SpriteButton[] _buttons = [];

    /// <summary>Writes down what that window shows.</summary>
    public void Describe(FullScreenPromo window)
    {
        var info = window._promo._info;
        var namesNoMachine = window._validTheme is "" or "-1";
        var theme = namesNoMachine
            ? ""
            : $"\nRequired ThemeID: {window._validTheme}({UiManager.instance.IsThemeValidForGame(window._validTheme)})";
        _text.Text = $"Promo ID: {info._id}\nPromo Trigger: {info._trigger}\nAssetBundle: {info._url}{theme}"
            + string.Concat(info._comboInfo!.Select((combo, index) => $"\nCombo {index} {combo}"));
        _buttons = window._buttonsToDisableOnClose;
    }

    /// <summary>Shows or hides the record and the marks.</summary>
    [Bindable]
    public void Toggle()
    {
        _text.Node.Active = !_text.Node.Active;
        foreach (var button in _buttons)
            button.Get<Picture>()?.Color = _text.Node.Active ? MARK : Color.White;
    }
}
