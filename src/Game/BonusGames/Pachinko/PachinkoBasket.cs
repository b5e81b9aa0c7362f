using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A basket at the foot of the pachinko board, and what a ball in it is worth.</summary>
public sealed class PachinkoBasket : Component
{
    public double _bets;

    /// <summary>The basket's share of all balls, beside the weights of the others.</summary>
    public int _weight = 1;

    /// <summary>Which of the catalogue's basket sounds it makes; the higher, the grander.</summary>
    public int _sound;
    public Label _amount = null!;
    public SpriteHueShift _shimmer = null!;
    public Particles _sparks = null!;

    /// <summary>What a ball in it pays, in whole coins or points.</summary>
    public double Prize(double unit) => Math.Max(Math.Round(_bets * unit), 1);

    /// <summary>Writes the prize on the basket.</summary>
    public void ShowPrize(double unit) => _amount.Text = HelperMethods.ConvertToShortNumberNotation3(Prize(unit));

    /// <summary>A ball has come in.</summary>
    public void Catch()
    {
        Node.LocalScale = new Vector3(1.18f, 0.84f, 1);
        Node.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
        _shimmer.Animate(timePerLoop: 0.5f, loops: 1, curve: null);
        _sparks.Burst(6 * (_sound + 1));
        GlobalSounds.Play(sounds => sounds._pachinkoBasketHit.ElementAtOrDefault(_sound));
    }
}
