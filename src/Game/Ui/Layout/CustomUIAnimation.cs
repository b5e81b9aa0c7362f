/*
 * Play starts one of two effects, chosen by _useScaleTween: a tween that swells a node, or a swap
 * of _static for _animated. Stop puts the still picture back and hides _vfx. With _autoStop,
 * OnUpdate adds up the time since Play and calls Stop itself; without it, the moving picture stays
 * until Stop is called.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Draws the eye to a button: swaps in a moving picture of it, or lets it swell a few times.</summary>
public class CustomUIAnimation : Component
{
    public Node? _static;
    public Node? _animated;
    public bool _autoStop;
    public float _duration = 1;
    public bool _rewindOnPlay;
    public bool _useScaleTween;
    public Node? _transformToScale;
    public float _additionalScale;
    public int _scaleLoops = 1;
    public Node? _vfx;

    private float _timePlaying;
    private bool _animating;

    protected override void OnCreated()
    {
        if (!_useScaleTween)
            ShowMoving(moving: false);
    }

    /// <summary>Begins to draw the eye.</summary>
    [Bindable]
    public void Play()
    {
        _animating = true;
        // A repeated Play counts from zero again, so the automatic stop comes a full _duration
        // after the latest call.
        _timePlaying = 0;
        if (_useScaleTween)
        {
            // The swells share _duration: 1 with two loops gives 0.5 each.
            _vfx?.Active = true;
            (_transformToScale ?? Node)
                .PunchScale(new Vector3(_additionalScale), _duration / _scaleLoops).Loops(_scaleLoops);
            return;
        }
        if (_rewindOnPlay)
        {
            // Particles begin anew when they come back.
            ShowMoving(moving: false);
            SceneUtils.RewindParticleSystems(_animated);
            SceneUtils.RewindSkeletonAnimations(_animated);
        }
        ShowMoving(moving: true);
    }

    /// <summary>Rests again.</summary>
    [Bindable]
    public void Stop()
    {
        _animating = false;
        if (!_useScaleTween)
            ShowMoving(moving: false);
        _vfx?.Active = false;
    }

    protected override void OnUpdate()
    {
        if (!_autoStop || !_animating)
            return;
        _timePlaying += Time.Delta;
        if (_timePlaying > _duration)
            Stop();
    }

    private void ShowMoving(bool moving)
    {
        _static?.Active = !moving;
        _animated?.Active = moving;
    }
}
