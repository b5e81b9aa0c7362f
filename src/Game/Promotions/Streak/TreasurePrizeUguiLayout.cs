using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A prize in a row of prizes: the picture of its kind, and how much of it.</summary>
public class TreasurePrizeUguiLayout : Component
{
    public Picture _picture = null!;
    public Label _amount = null!;

    /// <summary>Shows that prize.</summary>
    public void Init(TreasurePrizeType type, double amount)
    {
        _picture.Sprite = TreasurePrizeDefinitions.Of(type)?._sprite;
        _amount.SetNumber(amount);
    }
}
