/*
 * Runs one endless pulse routine per arrow from enabling until FadeOut or disabling, with all
 * fades under one id so that they can be killed together.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A row of arrows that light up one after the other.</summary>
public sealed class TripleArrow : Component
{
    public Picture[] _arrows = [];

    /// <summary>Ends the lighting up.</summary>
    public void FadeOut(float time)
    {
        // Must come first: it kills by id, so it would also end the fades started below.
        StopPulsing();
        foreach (var arrow in _arrows)
            Fade(arrow, 0, time);
    }

    protected override void OnEnabled()
    {
        for (var i = 0; i < _arrows.Length; i++)
        {
            _arrows[i].Color = Color.White.WithAlpha(0);
            // Three arrows start at 0, 0.27 and 0.53 seconds.
            StartRoutine(Pulse(_arrows[i], delay: i * 0.8f / _arrows.Length));
        }
    }

    protected override void OnDisabled() => StopPulsing();

    private void StopPulsing()
    {
        StopAllRoutines();
        Tween.Kill(this);
    }

    private IEnumerator Pulse(Picture arrow, float delay)
    {
        yield return Wait.Seconds(delay);
        while (true)
        {
            Fade(arrow, 1, 0.75f);
            // Counts from the fade's start: 0.75 seconds of brightening, then 0.5 at full light.
            yield return Wait.Seconds(1.25);
            Fade(arrow, 0, 1);
            yield return Wait.Seconds(1.1);
        }
    }

    private void Fade(Picture arrow, float alpha, float seconds) =>
        arrow.FadeTo(alpha, seconds).Ease(Ease.Linear).Id(this);
}
