using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One level on the VIP ladder: passed, the player's own, or still ahead.</summary>
public class VipLadderPost : Component
{
    private const float OWN_SCALE = 1.28f;

    public Picture _badge = null!;
    public Label _name = null!;
    public Node _halo = null!;

    /// <summary>The sign that points at the player's level.</summary>
    public Node _here = null!;

    /// <summary>Shows a level; the badges spring up one after the other.</summary>
    public void Set(string name, int level, int playersLevel)
    {
        var isOwn = level == playersLevel;
        var isAhead = level > playersLevel;
        _name.Text = name.ToUpperInvariant();
        _name.Color = isAhead ? new Color(0.73f, 0.64f, 0.64f) : Color.White;
        _badge.Sprite = VipManagerView.GetBigSpriteForVipLevel(level);
        _badge.Color = isAhead ? new Color(0.49f, 0.53f, 0.77f) : Color.White;
        _halo.Active = isOwn;
        _here.Active = isOwn;

        var delay = 0.2f + 0.05f * level;
        _badge.Node.LocalScale = Vector3.Zero;
        _halo.LocalScale = Vector3.Zero;
        _here.LocalScale = Vector3.Zero;
        _badge.Node.ScaleTo(isOwn ? OWN_SCALE : 1, 0.3f).Ease(Ease.OutBack).Delay(delay);
        if (!isOwn)
            return;
        _halo.ScaleTo(1, 0.5f).Ease(Ease.OutCubic).Delay(delay);
        _halo.TurnTo(360, 24).Ease(Ease.Linear).Loops(-1);
        _here.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Delay(delay + 0.25f);
        _here.MoveLocalYTo(_here.LocalPosition.Y + 6, 0.7f).Ease(Ease.InOutSine).Loops(-1, backAndForth: true);
    }
}
