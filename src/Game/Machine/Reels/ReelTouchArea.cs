/*
 * Passes presses to the reel's BeginDrag and both release and cancel to EndDrag, so a lost pointer
 * also ends the pull.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the pointer pull a reel.</summary>
public sealed class ReelTouchArea : Control
{
    public ReelController? _reel;

    protected override void OnPointerDown(in Touch touch) => _reel.OrNull()?.BeginDrag();

    protected override void OnPointerUp(in Touch touch, bool inside) => _reel.OrNull()?.EndDrag();

    protected override void OnPointerCancelled() => _reel.OrNull()?.EndDrag();
}
