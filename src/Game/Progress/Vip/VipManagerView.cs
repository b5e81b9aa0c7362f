using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The VIP badge on the top bar, and the look of each VIP level.</summary>
public class VipManagerView : Component
{
    public static VipManagerView? instance;

    public Picture _badge = null!;

    // No number is higher, so the badge does not beat for the points that it begins with.
    private int _pointsShown = int.MaxValue;
    private Tween? _beat;

    private static VipManagerModel? Model => Brain.instance.OrNull()?._vipManagerModel;

    /// <summary>The large badge of a level; none when there is no such level.</summary>
    public static Sprite? GetBigSpriteForVipLevel(int level) => LookOf(level)?._badge;

    /// <summary>The colour of a level's name; white when there is no such level.</summary>
    public static Color GetTextColorForLevel(int level) => LookOf(level)?._textColor ?? Color.White;

    protected override void OnCreated() => instance = this;

    protected override void OnEnabled()
    {
        Model?._onPointsChanged += ShowPoints;
        ShowPoints();
    }

    protected override void OnDisabled() => Model?._onPointsChanged -= ShowPoints;

    private static VipLevelSettings? LookOf(int level) =>
        GameSettings.instance._footprint?._vipLevelSettings.ElementAtOrDefault(level);

    private void ShowPoints()
    {
        var points = Model?._points ?? 0;
        if (points > _pointsShown)
        {
            _beat?.Complete();
            _beat = _badge.Node.PunchScale(new Vector3(0.3f, 0.3f, 0), 0.5f);
        }
        _pointsShown = points;
    }
}
