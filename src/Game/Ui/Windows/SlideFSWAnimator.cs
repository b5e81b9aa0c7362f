/*
 * Moves a panel between its hidden place and anchored zero, where it rests, and returns the tween
 * so that the window's routine can wait for it.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Slides a window's panel in from the side where it hides.</summary>
public sealed class SlideFSWAnimator : FullScreenWindowAnimator
{
    public Node? _mainPanel;
    /// <summary>
    /// Apart from the window's own time, which runs afterwards: with both at 0.5, buttons wake
    /// after 0.5 + 0.8 * 0.5 = 0.9 seconds.
    /// </summary>
    public float _showTime = 0.5f;
    public float _hideTime = 0.5f;
    public Vector2 _hiddenPos;
    public Ease _ease = Ease.Linear;
    public bool _initiallyHidden = true;

    protected override void OnCreated()
    {
        if (_initiallyHidden)
            Panel.AnchoredPosition = _hiddenPos;
    }

    public override IWait Show(FullScreenWindow sender, Action? callback)
    {
        Panel.AnchoredPosition = _hiddenPos;
        return Slide(Vector2.Zero, _showTime, callback);
    }

    /// <summary>
    /// Starts from wherever the panel is, whereas Show first puts it at the hidden place.
    /// </summary>
    public override IWait Hide(FullScreenWindow sender, Action? callback) => Slide(_hiddenPos, _hideTime, callback);

    private Box Panel => (_mainPanel ?? Node).AddBox();

    private Tween Slide(Vector2 to, float seconds, Action? callback)
    {
        var tween = (_mainPanel ?? Node).MoveAnchoredTo(to, seconds).Ease(_ease);
        return callback == null ? tween : tween.OnDone(callback);
    }
}
