using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The player's VIP level and the way to the next, under the store's shelf.</summary>
public class VipStrip : Component
{
    public Picture _badge = null!;
    public Label _name = null!;
    public Picture _fill = null!;
    public Label _points = null!;
    public Picture _nextBadge = null!;

    protected override void OnStart()
    {
        var vip = Brain.instance._vipManagerModel!;
        var level = vip.GetCurrentLevel();
        var (earned, needed) = (vip._points, vip.NextLevel?.Points ?? 0);
        _badge.Sprite = VipManagerView.GetBigSpriteForVipLevel(level) ?? _badge.Sprite;
        _nextBadge.Sprite = VipManagerView.GetBigSpriteForVipLevel(level + 1) ?? _badge.Sprite;
        _name.Text = vip.GetCurrentVipLevelName().ToUpperInvariant();
        _name.Color = VipManagerView.GetTextColorForLevel(level);
        _points.Text = needed > 0 ? $"{earned:N0} / {needed:N0} VIP POINTS" : $"{earned:N0} VIP POINTS";
        _fill.Fill = 0;
        Tweens.Number(this, 0f, needed > 0 ? (float)earned / needed : 1, 0.6f, (float share) => _fill.Fill = share).Ease(Ease.OutCubic).Delay(0.4f);
    }
}
