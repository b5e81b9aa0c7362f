using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Later windows lie on earlier ones, whatever their depth, with a shade between them.
public partial class FullScreenWindow
{
    private const string SHEET = "FSW";

    // Above this lie the things that are lifted over all windows.
    private const int HIGHEST_ORDER = 148;

    private const float SHADE_ALPHA = 0.6f;

    private int _order;
    private Picture? _shade;

    private void LieOnTop()
    {
        var below = _windows.FindLast(window => window is FullScreenWindow) as FullScreenWindow;
        _order = Math.Min(HIGHEST_ORDER, (below?._order ?? 0) + 2);
        var sheet = Node.Require<SortGroup>();
        sheet.SortingLayer = SHEET;
        sheet.Order = _order;
        var backdrop = UiManager.instance._black;
        if (below?._shown != true || !_showBlackLayer || backdrop == null)
            return;
        _shade = backdrop.Node.Clone(backdrop.Node.Parent).Get<Picture>()!;
        _shade.SortingLayer = SHEET;
        _shade.Order = _order - 1;
        _shade.Color = backdrop.Color.WithAlpha(0);
        _shade.FadeTo(SHADE_ALPHA, _showTime).Ease(Ease.Linear);
    }

    private void LiftShade()
    {
        if (_shade.OrNull() is not { } shade)
            return;
        _shade = null;
        shade.FadeTo(0, _hideTime).Ease(Ease.Linear).OnDone(() => shade.Node.Destroy());
    }
}
