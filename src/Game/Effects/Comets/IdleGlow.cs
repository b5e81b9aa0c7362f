using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The base of effects that glow while nothing else happens, and let the glow die down.</summary>
public abstract class IdleGlow : Component
{
    private const float FADE_TIME = 3;

    public Particles? _idle;

    [Bindable]
    public void AnimateIdle()
    {
        StopAllRoutines();
        if (_idle == null)
            return;
        _idle.Emitting = true;
        _idle.Node.Active = true;
        foreach (var particles in _idle.Node.GetAllBelow<Particles>())
            particles.Play();
    }

    /// <summary>Ends the glow at once, or within three seconds.</summary>
    [Bindable]
    public void StopAnimateIdle(bool immediate)
    {
        if (!this.Exists())
            return;
        StopAllRoutines();
        if (immediate)
            Hide();
        else
            StartRoutine(DieDown());
    }

    protected virtual void OnGlowGone()
    {
    }

    private IEnumerator DieDown()
    {
        yield return Wait.Seconds(FADE_TIME * 0.66f);
        _idle?.Emitting = false;
        foreach (var particles in _idle?.Node.GetAllBelow<Particles>() ?? [])
            particles.Stop();
        yield return Wait.Seconds(FADE_TIME * 0.33f);
        Hide();
    }

    // Hidden particles stop and clear themselves.
    private void Hide()
    {
        _idle?.Emitting = false;
        _idle?.Node.Active = false;
        OnGlowGone();
    }
}
