using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The player's VIP level and the way to the next, under the store's shelf.</summary>
public class VipStrip : Component
{
    public Picture _badge = null!;
    public Label _name = null!;
    public AnimatedProgressBar _bar = null!;
    public Label _points = null!;
    public Picture _nextBadge = null!;

    protected override void OnStart()
    {
        var vip = Brain.instance._vipManagerModel!;
        var level = vip.GetCurrentLevel();
        var earned = vip._points;
        var needed = vip.NextLevel?.Points ?? 0;
        _badge.Sprite = VipManagerView.GetBigSpriteForVipLevel(level) ?? _badge.Sprite;
        _nextBadge.Sprite = VipManagerView.GetBigSpriteForVipLevel(level + 1) ?? _badge.Sprite;
        _name.Text = vip.GetCurrentVipLevelName().ToUpperInvariant();
        _name.Color = VipManagerView.GetTextColorForLevel(level);
        _points.Text = needed > 0 ? $"{earned:N0} / {needed:N0} VIP POINTS" : $"{earned:N0} VIP POINTS";
        // A gleam runs across the bar when it has reached its value, but not across a full one.
        _bar.AddOnMovingCallbacks(
            startCb: () => { }, stopCb: () => Tweens.Number(_bar, -0.2f, 1.2f, 0.8f, _bar.SetBarAnimation));
        _bar.SetMaxAndMinValues(0, needed > 0 ? needed : 1);
        _bar.SetCurrentValue(needed > 0 ? earned : 1, immediately: false);
    }
}
