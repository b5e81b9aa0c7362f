using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One of the things to pick on an <see cref="OptionPickScreen"/>; its node's box takes the touch.</summary>
public sealed class OptionPickScreenButton : Button
{
    private const float Blend = 0.15f;

    /// <summary>Names the option to listeners. With picked multipliers the wild wears the skin of that name.</summary>
    public string _pickOptionId = "";
    public FreeSpinsWithMultipliers.Multipliers _multiplier;

    /// <summary>Each may have the clips "idle", "hover", "picked" and "passed".</summary>
    public Animator[] _animators = [];
    public SoundClip? _hoverSound, _pickSound;

    /// <summary>The free spins' music with this option.</summary>
    public MusicClip? _music;

    private bool _isLit, _isSettled;

    internal void Settle(bool picked)
    {
        _isSettled = true;
        Interactable = false;
        Play(picked ? "picked" : "passed");
        if (!picked)
            return;
        _pickSound.Play();
        if (_music == null || MusicController.instance.OrNull() is not { } music)
            return;
        music.SetFreeSpinsMusic(_music);
        music.PlayFreeSpinsMusic(delay: 0);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var shouldBeLit = IsHovered && Interactable;
        if (_isSettled || _isLit == shouldBeLit)
            return;
        _isLit = shouldBeLit;
        Play(_isLit ? "hover" : "idle");
        if (_isLit)
            _hoverSound.Play();
    }

    private void Play(string clip)
    {
        foreach (var animator in _animators)
            if (animator.Has(clip))
                animator.Play(clip, Blend);
    }
}
