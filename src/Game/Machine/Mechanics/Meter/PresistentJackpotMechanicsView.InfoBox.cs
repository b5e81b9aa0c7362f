/*
 * Opens and folds the meter's explanation on a click, and folds it unasked once it has stood for
 * 15 seconds.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class PresistentJackpotMechanicsView
{
    private const double SECONDS_TO_SHOW_BOX = 15;
    private const float BOX_TIME = 0.3f;
    private const float FOLDED = 0.01f;

    /// <summary>Explains the meter; it grows from its own place.</summary>
    public Node? _infoBox;

    private bool _anyBoxShown;
    private double _timeBoxWasShown;

    /// <summary>Shows the explanation, or takes it away.</summary>
    [Bindable]
    public void PopInfoBoxOnClick()
    {
        if (_infoBox is not { } box)
            return;
        // A folding still under way would otherwise switch off the box that is opening again.
        Tween.Kill(box);
        _anyBoxShown = !_anyBoxShown;
        if (!_anyBoxShown)
        {
            box.ScaleTo(FOLDED, BOX_TIME).OnDone(() => box.Active = false);
            return;
        }
        _timeBoxWasShown = Time.Real;
        box.Active = true;
        box.LocalScale = new Vector3(FOLDED);
        box.ScaleTo(1, BOX_TIME).Ease(Ease.OutBack);
    }

    protected override void OnUpdate()
    {
        // The click handler toggles, so it may be called only while the box is shown; here it can
        // only fold it.
        if (_anyBoxShown && Time.Real - _timeBoxWasShown > SECONDS_TO_SHOW_BOX)
            PopInfoBoxOnClick();
    }
}
