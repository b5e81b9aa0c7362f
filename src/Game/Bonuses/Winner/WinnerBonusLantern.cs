using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A mark on the winner bonus's meter, which lights up when so much has been won.</summary>
public sealed class WinnerBonusLantern : Component
{
    public Node _lit = null!;
    public Label _amountText = null!;

    /// <summary>Names the coins that light it.</summary>
    public void SetAmount(double coins) => _amountText.Text = HelperMethods.ConvertToShortNumberNotation(coins);

    /// <summary>Lights the lantern or puts it out.</summary>
    public void Light(bool isLit)
    {
        if (isLit && !_lit.Active)
            Node.PunchScale(new Vector3(0.25f), 0.3f);
        _lit.Active = isLit;
    }
}
