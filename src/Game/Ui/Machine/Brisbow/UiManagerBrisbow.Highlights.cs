using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Frames of light around the balance and the level, while something comes in.
public sealed partial class UiManagerBrisbow
{
    private const float LEAST_HIGHLIGHT_TIME = 2;

    private static readonly Vector2 HighlightMargin = new(30, 22);

    public Picture? _creditsHighlight;
    public Picture? _levelHighlight;

    // The light is that of a short count-up.
    private bool _minTimeAnimation;
    private float _creditsAnimTime;

    /// <summary>Lights the balance or puts the light out; without force, only that of a short count-up.</summary>
    public void AnimateCredits(bool val, bool force)
    {
        if (val)
            _minTimeAnimation = false;
        else if (!_minTimeAnimation)
            _creditsAnimTime = 0;
        if (val || force || _minTimeAnimation)
            Highlight(_creditsHighlight, CreditBalance.instanceTotalCredits, val);
    }

    /// <summary>Lights the balance for a short count-up, or until a longer one is stopped.</summary>
    public void AnimateCreditsFor(float time)
    {
        AnimateCredits(true, force: false);
        _minTimeAnimation = time < LEAST_HIGHLIGHT_TIME;
        _creditsAnimTime = Math.Max(time, LEAST_HIGHLIGHT_TIME);
    }

    public void AnimateLevel(bool val) => Highlight(_levelHighlight, ExpManager.instance, val);

    protected override void OnUpdate()
    {
        if (_creditsAnimTime <= 0)
            return;
        _creditsAnimTime -= Time.Delta;
        if (_creditsAnimTime <= 0)
            AnimateCredits(false, force: false);
    }

    // The bar lays out its displays by the screen, so they are measured each time.
    private static void Highlight(Picture? highlight, Component? display, bool on)
    {
        highlight?.Node.Active = on;
        var around = display.OrNull()?.Node;
        var box = around?.Box;
        if (!on || highlight == null || around == null || box == null)
            return;
        var middle = (new Vector2(0.5f) - box.Pivot) * box.Size;
        highlight.Node.LocalScale *= around.WorldScale / highlight.Node.WorldScale;
        highlight.Node.Position = around.Position + new Vector3(middle, 0) * around.WorldScale;
        highlight.Size = box.Size + HighlightMargin;
    }
}
