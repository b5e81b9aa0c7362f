using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts 3, 2, 1 before something begins.</summary>
public class CountdownAnimator : Component
{
    private const float FADE_TIME = 0.9f;

    public Label[] _countdownLabels = [];

    /// <summary>What the labels fade to while they grow.</summary>
    public Color _countdownLabelColor = Color.White.WithAlpha(0);

    /// <summary>What the lower colour of the labels' gradient turns to meanwhile, if to anything.</summary>
    public Color? _countdownLabelColor2;

    public event Action<CountdownAnimator>? OnCountdownStart;
    public event Action<CountdownAnimator>? OnCountdownStep;
    public event Action<CountdownAnimator>? OnCountdownComplete;

    /// <summary>Counts down once.</summary>
    [Bindable]
    public void Animate() => StartRoutine(Count());

    private IEnumerator Count()
    {
        OnCountdownStart.Raise(this);
        foreach (var label in _countdownLabels)
        {
            var first = label == _countdownLabels[0];
            var color = label.Color;
            var style = label.Style;
            var scale = label.Node.LocalScale;
            label.Node.Active = true;
            if (_countdownLabelColor2 is { } lowerColor)
                TurnLowerColor(label, lowerColor);
            label.ColorTo(_countdownLabelColor, FADE_TIME);
            // The first number takes its time, so that the player can get ready.
            var growth = first ? new Vector3(2, 2, 1) : new Vector3(3, 3, 1);
            yield return label.Node.ScaleTo(growth, first ? 2 : 1).Ease(Ease.OutBack);
            label.Node.Active = false;
            label.Color = color;
            label.Style = style;
            label.Node.LocalScale = scale;
            OnCountdownStep.Raise(this);
        }
        OnCountdownComplete.Raise(this);
    }

    // The style may be shared with every other text of its kind.
    private static void TurnLowerColor(Label label, Color to)
    {
        var style = label.Style.Copy();
        label.Style = style;
        var from = style.Bottom ?? style.Top;
        Tweens.Number(label, 0f, 1, FADE_TIME, share => style.Bottom = Color.Lerp(from, to, share));
    }
}
