using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts 3, 2, 1 before something begins.</summary>
public class CountdownAnimator : Component
{
    public Label[] _countdownLabels = [];

    /// <summary>What the labels fade to while they grow.</summary>
    public Color _countdownLabelColor = Color.White.WithAlpha(0);

    public event Action<CountdownAnimator>? OnCountdownStart;
    public event Action<CountdownAnimator>? OnCountdownStep;
    public event Action<CountdownAnimator>? OnCountdownComplete;

    /// <summary>Counts down once.</summary>
    public void Animate() => StartRoutine(Count());

    private IEnumerator Count()
    {
        OnCountdownStart.Raise(this);
        foreach (var label in _countdownLabels)
        {
            var first = label == _countdownLabels[0];
            label.Node.Active = true;
            label.ColorTo(_countdownLabelColor, 0.9f);
            yield return label.Node.ScaleTo(first ? new Vector3(2, 2, 1) : new Vector3(3, 3, 1), first ? 2 : 1).Ease(Ease.OutBack);
            label.Node.Active = false;
            OnCountdownStep.Raise(this);
        }
        OnCountdownComplete.Raise(this);
    }
}
