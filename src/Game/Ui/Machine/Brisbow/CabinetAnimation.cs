using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Something that a cabinet shows over the reels: it fades in, plays once, and fades out.</summary>
public sealed class CabinetAnimation : Component
{
    private const float FADE_TIME = 0.35f;

    /// <summary>The clip to play; when left empty, each animator's default.</summary>
    public string _clip = "";

    private Tween? _fade, _wait;

    /// <summary>Plays the animation once, unless it is shown already.</summary>
    public void Play()
    {
        if (Node.Active)
            return;
        Node.Active = true;
        var seconds = FADE_TIME;
        foreach (var animator in Node.GetAllBelow<Animator>())
        {
            var clip = _clip != "" ? _clip : animator.Set?.Default;
            if (clip == null || !animator.Has(clip))
                continue;
            animator.Play(clip);
            seconds = Math.Max(seconds, animator.Set!.Clips[clip].Length);
        }
        foreach (var particles in Node.GetAllBelow<Particles>())
        {
            particles.Play();
            seconds = Math.Max(seconds, particles.Look.Duration);
        }
        var group = Node.Require<Group>();
        group.Alpha = 0;
        _fade = group.FadeTo(1, FADE_TIME);
        _wait = Tweens.After(this, seconds, End);
    }

    /// <summary>Fades the animation out; this comes by itself once it has played.</summary>
    public void End()
    {
        if (_wait == null)
            return;
        _wait.Kill();
        _fade?.Kill();
        _wait = null;
        _fade = Get<Group>()!.FadeTo(0, FADE_TIME).OnDone(() => Node.Active = false);
    }
}
