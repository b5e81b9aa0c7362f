using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Holds a card three times and shows one of them: moving, grey and still, or being unlocked.</summary>
public class ThemeSelectorCardObs : Component
{
    private static readonly Color GRAY = new(0.3f, 0.3f, 0.3f, 0.7f);

    public Template? _animationPrefab;
    public Template? _unlockAnimationPrefab;

    /// <summary>The group that the moving card belongs to.</summary>
    public int _rotatorIndex;

    /// <summary>The three copies of the card; those that the template does not bring are made.</summary>
    public Node? _animation, _grayedAnimation, _unlockAnimation;

    private ThemeSelectorCardRotator? _rotator;

    /// <summary>Shows the moving card.</summary>
    [Bindable]
    public void MakeAnimated() => ShowOnly(_animation);

    /// <summary>Shows the grey, still card.</summary>
    [Bindable]
    public void MakeGrayed() => ShowOnly(_grayedAnimation);

    /// <summary>Shows the card that is being unlocked.</summary>
    [Bindable]
    public void MakeUnlock() => ShowOnly(_unlockAnimation);

    /// <summary>Puts the moving card back into its own group.</summary>
    [Bindable]
    public void ResetRotator() => _rotator?._index = _rotatorIndex;

    protected override void OnCreated()
    {
        if (_animation == null && _animationPrefab != null)
        {
            _animation = _animationPrefab.Spawn(Node);
            _rotator = _animation.Get<ThemeSelectorCard>()?._animationRoot?.Add<ThemeSelectorCardRotator>();
            _rotator?.FillArrays(_animation);
            ResetRotator();
        }
        _unlockAnimation ??= _unlockAnimationPrefab?.Spawn(Node);
        _grayedAnimation ??= CreateGrayed();
        MakeAnimated();
    }

    private Node? CreateGrayed()
    {
        if (_animation?.Clone(Node) is not { } copy)
            return null;
        copy.Name = "grayed";
        copy.GetBelow<ThemeSelectorCardRotator>(includeHidden: true).DestroyNow();
        foreach (var particles in copy.GetAllBelow<Particles>(includeHidden: true))
            particles.DestroyNow();
        foreach (var animator in copy.GetAllBelow<Animator>(includeHidden: true))
            animator.Speed = 0;
        foreach (var renderer in copy.GetAllBelow<Renderer>(includeHidden: true))
            renderer.Tint = GRAY;
        return copy;
    }

    private void ShowOnly(Node? shown)
    {
        foreach (var copy in (Node?[])[_grayedAnimation, _animation, _unlockAnimation])
            copy?.Active = copy == shown;
    }
}
