using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The button that buys one package, with its price.</summary>
public class BuyButton : Component
{
    /// <summary>What is pressed; left empty, the button on the same node.</summary>
    public SpriteButton _button = null!;
    public Label _price = null!;
    public Node _spinner = null!;

    public IAPPackageData Package { get; internal set; } = null!;

    /// <summary>Shows which package is being bought, if any: that one waits, the others stand back.</summary>
    public void ShowBuying(BuyButton? bought)
    {
        _spinner.Get<Spinner>()?.SetStyle(GameSettings.instance._spinnerStyle);
        _spinner.Active = bought == this;
        _price.Node.Active = bought != this;
        _button.Interactable = bought == null || bought == this;
    }

    protected override void OnCreated() => _button ??= Get<SpriteButton>()!;
}
