using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>One package on a shelf: its picture, what it holds, and the button that buys it.</summary>
public class StoreCard : BuyButton
{
    public Picture _frame = null!;
    public Sprite? _bestFrame;
    public Picture _picture = null!;
    public Label _amount = null!;
    public Label? _vipPoints;
    public Node? _bestFlag;
    public Node? _bonusFlag;
    public Label? _bonus;

    /// <summary>Fills the card; the bonus is the text of its flag, or null for none.</summary>
    public void Set(IAPPackageData package, Sprite picture, string amount, bool isBest, string? bonus)
    {
        Package = package;
        _picture.Sprite = picture;
        _amount.Text = amount;
        _price.Text = IAPManager.instance!.GetPriceForSku(package.sku);
        _vipPoints?.SetNumber(Math.Floor(package.GetFinalVIPPointsAmount()), Label.Icon + " +");
        if (isBest)
            _frame.Sprite = _bestFrame;
        _bestFlag?.Active = isBest;
        _bonusFlag?.Active = bonus != null;
        _bonus?.Text = bonus ?? "";
    }

    /// <summary>Fades the card in after a while, and lets it grow to its size.</summary>
    public void Enter(float delay)
    {
        var group = Node.Require<Group>();
        group.Alpha = 0;
        group.FadeTo(1, 0.15f).Delay(delay);
        Node.LocalScale = new Vector3(0.7f);
        Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Delay(delay);
    }
}
