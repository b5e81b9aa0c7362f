using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A symbol's art: still on the reels, alive when it wins.</summary>
public sealed class SymbolAnimation : Component
{
    /// <summary>False lets a win go on where the last pulse left it.</summary>
    public bool _rewindOnEachPulse = true;
    public SymbolValue _symbolValue;

    /// <summary>The part that moves; shown only while playing.</summary>
    public Node? _animatedObject;

    /// <summary>The part for special moments, which takes the still art's place.</summary>
    public Node? _specialAnimatedObject;

    /// <summary>The still art.</summary>
    public Picture? _staticAnimationSR;
    public Sprite? _normalSprite;
    public Sprite? _highlightSprite;
    public Sprite? _blurredSprite;
    public SymbolArtProvider? _artProvider;

    /// <summary>Keeps what moves inside the symbol's frame.</summary>
    public SymbolMask? _mask;

    /// <summary>The win is a pulse of the still art.</summary>
    public bool _useTweenAnimation;
    public Node? _fx;

    public event Action<SymbolAnimation, ReelSymbol>? OnAttach;
    public event Action<SymbolAnimation, PaylineController.PaylineAnimationState?>? OnPlay;
    public new event Action<SymbolAnimation>? OnPause;
    public event Action<SymbolAnimation>? OnReelStop;

    private readonly List<Particles> _particles = [];
    private readonly List<Animator> _animators = [];
    private Tween? _tweener;
    private bool _isPlaying;
    private Sprite? _sharpSprite;
    private bool _isBlurred;

    public int _maskId { get; private set; }

    /// <summary>The still art's picture whenever it is not blurred.</summary>
    public Sprite? StillSprite
    {
        get => _sharpSprite;
        set
        {
            _sharpSprite = value;
            if (!_isBlurred)
                _staticAnimationSR.OrNull()?.Sprite = value;
        }
    }

    /// <summary>Which pool has made this art.</summary>
    public int _poolIndex { get; set; }

    protected override void OnCreated()
    {
        _sharpSprite = _staticAnimationSR.OrNull()?.Sprite ?? _normalSprite;
        _animatedObject.OrNull()?.CollectBelow(_particles, includeHidden: true);
        _animatedObject.OrNull()?.CollectBelow(_animators, includeHidden: true);
        _fx.OrNull()?.CollectBelow(_particles, includeHidden: true);
    }

    protected override void OnStart()
    {
        var isSpecialShown = _specialAnimatedObject.OrNull()?.Active == true;
        if (!_isPlaying && !isSpecialShown)
            MakeStatic();
    }

    /// <summary>Shows the still art and hides everything that moves.</summary>
    public void MakeStatic()
    {
        if (!_staticAnimationSR.Exists() && _normalSprite != null)
        {
            _staticAnimationSR = new Node("static", Node) { Layer = Node.Layer }.Add<Picture>();
            _staticAnimationSR.Sprite = _normalSprite;
        }
        Show(_staticAnimationSR.OrNull()?.Node, true);
        Show(_animatedObject, false);
        Show(_fx, false);
    }

    /// <summary>Swaps the still art for its blur, or back.</summary>
    public void ShowBlurred(bool blurred)
    {
        _isBlurred = blurred && _blurredSprite != null;
        if (_blurredSprite != null)
            _staticAnimationSR.OrNull()?.Sprite = blurred ? _blurredSprite : _sharpSprite;
    }

    /// <summary>Plays the win.</summary>
    public void Play(PaylineController.PaylineAnimationState? state)
    {
        if (!_staticAnimationSR.Exists())
            MakeStatic();
        Show(_animatedObject, true);
        Show(_fx, true);
        _isPlaying = true;
        if (_useTweenAnimation)
            PlayTweenAnimation(_staticAnimationSR.OrNull()?.Node);
        else
        {
            var hasMovingPart = _animatedObject.Exists();
            Show(_staticAnimationSR.OrNull()?.Node, !hasMovingPart);
            foreach (var animator in _animators)
                Replay(animator);
            foreach (var particles in _particles)
                particles.Play();
        }
        OnPlay.Raise(this, state);
    }

    /// <summary>Shows the part for special moments instead of the still art.</summary>
    public void PlaySpecialAnimation()
    {
        Show(_specialAnimatedObject, true);
        Show(_staticAnimationSR.OrNull()?.Node, false);
    }

    /// <summary>Makes the next win begin at its beginning.</summary>
    public void Rewind()
    {
        foreach (var animator in _animators)
            animator.Enabled = false;
        foreach (var particles in _particles)
        {
            particles.Stop();
            particles.Clear();
        }
    }

    /// <summary>Ends the win and hides what moves.</summary>
    [Bindable]
    public void Pause()
    {
        StopTweenAnimation();
        _isPlaying = false;
        Show(_animatedObject, false);
        Show(_fx, false);
        OnPause.Raise(this);
    }

    /// <summary>One pulse out and back that lasts as long as a payline shows.</summary>
    public void PlayTweenAnimation(Node? target)
    {
        if (!target.Exists())
            return;
        if (_tweener?.IsDone == false)
        {
            _tweener.Restart();
            return;
        }
        _tweener = target.ScaleTo(new Vector3(1.13f), SlotMachine._paylineAnimTime / 2).Ease(Ease.OutBack)
            .Loops(2, backAndForth: true)
            .OnDone(() => _isPlaying = false);
    }

    public void StopTweenAnimation() => _tweener?.Pause();

    /// <summary>Masked art takes the next id of the reel that it enters.</summary>
    public void SetMaskIdToReel(int reelId)
    {
        if (_mask.Exists())
            SetMaskId(SymbolMask.GetMaskIdForReel(reelId));
    }

    public void SetMaskId(int uniqueMaskId)
    {
        _maskId = uniqueMaskId;
        _mask.OrNull()?.SetUniqueId(uniqueMaskId);
    }

    /// <summary>The art has been put into a cell.</summary>
    public void Attached(ReelSymbol symbol) => OnAttach.Raise(this, symbol);

    /// <summary>Tells the art's behaviours that its reel rests.</summary>
    [Bindable]
    public void ReelStopped() => OnReelStop.Raise(this);

    // A win ends in the pose of the still art, so it must take just as long as a payline shows.
    private static void Replay(Animator animator)
    {
        animator.Enabled = true;
        var name = animator.Current != "" ? animator.Current : animator.Set?.Default;
        animator.Play(name ?? "");
        var clip = animator.Set?.Clips.GetValueOrDefault(animator.Current);
        if (clip != null && SlotMachine._paylineAnimTime > 0)
            animator.Speed = clip.Length / SlotMachine._paylineAnimTime;
    }

    private static void Show(Node? node, bool shown)
    {
        if (node.Exists())
            node.Active = shown;
    }
}
